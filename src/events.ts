import { createEventBus } from "./kit/bus";
import type { PageScroll } from "./kit/pages";
import type { SongTexts } from "./store/creation/types";

/** A command to the player: load this address, and start it unless it is only prepared. */
export interface InitPlay {
  url: string;
  playStart: boolean;
}

/** Ten gains at once on Android; one band at a time on iOS. */
export type PlayerGains = number[] | { value: number; index: number };

/** Every event of the app's bus with its payload. */
interface AppEvents {
  initPlay: InitPlay;
  toPlay: undefined;
  toPause: undefined;
  stop: undefined;
  /** Milliseconds on Android, seconds on iOS. */
  seekTo: number;
  /** Sets equaliser gains. Despite its name, it has nothing to do with progress. */
  progressChanged: PlayerGains;
  getCurrentPosition: (answer: unknown) => void;

  /** Carries the family's code, one of `DISCONNECT_CODES`. */
  deviceDisconnected: number;
  mossaneConnectSuccess: undefined;
  pendrelFulmixConnectSuccess: undefined;
  tiravoConnectSuccess: undefined;

  qv5EqPresetsChanged: undefined;
  qv50EqPresetsChanged: undefined;
  qv5FactoryReset: undefined;

  /** For the stores that load later than `forgetCreations`, so that it needn't import them. */
  creationsForgotten: undefined;
  /** Song texts that another browser tab has stored, and this one is about to replace. */
  songTextsReplaced: SongTexts;
  drawingMasterTabChange: { index: number };
  /** A drawing has been saved or deleted. */
  refreshMakingImageList: undefined;

  /** A change got no answer, and nobody can tell whether it was made: whatever shows the server's state reads it again. */
  outcomeUnknown: undefined;

  themeChanged: boolean;
  pageScroll: PageScroll;
}

export const events = createEventBus<AppEvents>();
