export interface CatalogueSong {
  title: string;
  /** The author's name. */
  by: string;
  /** Values of the dictionaries, joined with ",". */
  styles: string;
  moods: string;
  /** One line for each different line of the recording, in the order in which they are first sung. */
  words?: string;
}

/** Songs by the name of their recording. */
export type Catalogue = Record<string, CatalogueSong[]>;
