/** The wire forms of the outside song service. */

export const songServicePrefix = "/apiuser/_open/suno/music";

export interface GenerateBody {
  /** 10: from a description. 20: from lyrics. */
  inputType: 10 | 20;
  mvVersion: string;
  makeInstrumental: boolean;
  gptDescriptionPrompt?: string;
  mode?: 1;
  title?: string;
  /** The lyrics. */
  prompt?: string;
  tags?: string;
  /** The user's own recording goes by either name. */
  url?: string;
  continueClipUrl?: string;
  /** The clip to cover. */
  coverCliId?: string;
  callbackUrl?: string;
}

/** The `status` of a clip that was generated. */
export const clipSucceeded = 30;

/** One generated version of a song. */
export interface SongClip {
  clipId: string;
  status: number;
  /** 0 to 100. */
  progress: number;
  title: string;
  /** The lyrics. */
  prompt: string;
  cld2AudioUrl: string;
  cld2ImageUrl: string;
  /** In seconds. */
  duration: number;
}

export interface BatchState {
  taskBatchId: string;
  /** "finished" once the batch has ended, whatever its outcome. */
  taskStatus: string;
  items: SongClip[];
}

/** One sung word; a line break in `word` ends its line. */
export interface AlignedWord {
  word: string;
  /** In seconds. */
  start_s: number;
  end_s: number;
}

export interface SongServiceReply<Data> {
  code?: number;
  msg?: string;
  data?: Partial<Data> | null;
}
