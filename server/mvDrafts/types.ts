/*
 * Adds the owner, which the API's draft doesn't carry.
 */
import type { MvDraft } from "@api/mvDrafts";

export interface Draft extends MvDraft {
  userId: number;
}
