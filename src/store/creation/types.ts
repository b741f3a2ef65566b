import type { Id } from "@api/operation";
import type { SongClip } from "@api/songService";

/** Dictionary values, in the order chosen. */
export type TagSelection = Partial<Record<"style" | "mood" | "rhythm", string[]>>;

/** A song generation in flight. It holds all that is needed to finish it after a restart. */
export interface SongTaskBatch {
  taskBatchId: string;
  /** As the last poll reported them. */
  items: SongClip[];
  title: string;
  /** Taken from the cached balance at the submit, and charged under `description` on success. */
  points: number;
  description: string;
  makeInstrumental: boolean;
  /** 0 simple, 1 advanced, 2 professional. */
  songType: 0 | 1 | 2;
  selectedTags?: TagSelection;
  /** Saves the lyrics also when they got no timeline. */
  keepsUntimedLyrics?: boolean;
  /** Who ordered it. */
  userId?: Id;
  /** Set just before the charge is sent: the server can't tell a repeat. */
  isCharged?: boolean;
  savedClipIds?: string[];
  /** One entry each time that the server has refused a clip's song. */
  refusedClipIds?: string[];
}

/** What was written by hand or for points, with what it takes to show it again. It outlasts a restart. */
export interface SongTexts {
  /** The advanced mode's step: 0 theme, 1 lyrics. */
  currentStep: number;
  /** `theme` is a `value` of `themes`. */
  advancedState: { lyrics: { theme: number | null } };
  advancedName: string;
  advancedInspiration: string;
  advancedGeneratedLyrics: string;
  /** Whether the lyrics step shows lyrics, and no longer asks for an idea. */
  advancedHasGenerated: boolean;
  professionalName: string;
  professionalGeneratedLyrics: string;
}

/** The user's own recording. */
export interface AudioInfo {
  title: string;
  filePath: string;
  /** The length, in whole seconds. */
  endTime: number;
}

/** A music-video job in production. */
export interface MvTaskEntry {
  id: string;
  /** "storyboard" while its pictures are drawn, "clip" while an export renders. */
  type: "storyboard" | "clip";
  title: string;
  desc: string;
  /** 0 to 100, for exports only. */
  progress?: number;
}

/** A running job on one scene of a music video. */
export interface SceneJobEntry {
  /** The draft's id. */
  id: Id;
  /** The scene's position. */
  index: number;
  progress: number;
  title: string;
}
