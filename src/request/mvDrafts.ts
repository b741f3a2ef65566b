import { mvDraftsApi } from "@api/mvDrafts";
import type { Id } from "@api/operation";
import { callsOf } from "./calls";

const calls = callsOf(mvDraftsApi);

export const { saveMvDraft, getMvDraftsByUser, deleteMvDraft } = calls;
export const getMvDraft = (id: Id) => calls.getMvDraft({ id });
