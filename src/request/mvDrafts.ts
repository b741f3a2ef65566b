/*
 * Sends the calls for music video drafts.
 */
import { mvDraftsApi } from "@api/mvDrafts";
import type { Id } from "@api/operation";
import { callsOf, look } from "./calls";

const calls = callsOf(mvDraftsApi);

export const { saveMvDraft, getMvDraftsByUser } = calls;
export const getMvDraft = (id: Id) => calls.getMvDraft({ id });

/**
 * If the answer is lost, the deletion counts as done once the user's list no longer holds the
 * draft's id.
 */
export const deleteMvDraft = (id: number) =>
  calls.deleteMvDraft({ id }, { findOut: async () => !(await getMvDraftsByUser({}, look)).data?.some((draft) => draft.id === id) });
