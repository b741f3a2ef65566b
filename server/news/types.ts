import type { Wording } from "../core/operation";

/** A topic or a project, as the editors wrote it. */
export interface Article {
  title: Wording;
  description: Wording;
  paragraphs: Wording[];
  /** The number of a drawn scene, or a path below the media folder without its ending. */
  picture: number | string;
  /** Counted from today: when it was published, and when it ends. */
  days: [published: number, ends?: number];
  /** A tender's bids from before the seeding, and how many it takes. */
  bids?: [count: number, target: number];
}
