/*
 * Saves, reads, lists and deletes a user's storyboards. Content passes through pathsInJsonText on
 * its way in and through draftRow on its way out, so both directions must stay paired. Access to a
 * single draft goes through ownDraft first.
 */
import { mvDraftsApi } from "@api/mvDrafts";
import { pathsInJsonText } from "../core/addresses";
import { implement } from "../core/implement";
import { refuse } from "../core/operation";
import { timeText } from "../core/times";
import { draftRow, drafts, ownDraft } from "./records";

/** Storyboards of music videos, saved while they are edited. */
export const mvDraftOperations = implement(mvDraftsApi, {
  saveMvDraft: (call) => {
    const { userId } = call.requireUser();
    const { id, songId, content } = call.body;
    // Written as a negated comparison because NaN > 0 is false, so a missing or non-numeric songId
    // is refused as well.
    if (typeof content !== "string" || !(Number(songId) > 0)) refuse("The storyboard is incomplete", "分镜内容不完整", call);
    const change = { songId: Number(songId), content: pathsInJsonText(content, call.origin), updateTime: timeText() };
    // With an id, ownership is checked before the update; without one, a new draft gets the caller
    // as its owner.
    const saved = id ? drafts.update(ownDraft(call, id).id, change) : drafts.add({ ...change, userId });
    return { data: draftRow(saved!, call) };
  },
  getMvDraft: (call) => ({ data: draftRow(ownDraft(call, call.params.id), call) }),
  getMvDraftsByUser: (call) => {
    const { userId } = call.requireUser();
    const own = drafts.filter((draft) => draft.userId === userId);
    // Turns the stored order round; the seeds are stored oldest first.
    return { data: own.reverse().map((draft) => draftRow(draft, call)) };
  },
  deleteMvDraft: (call) => {
    drafts.remove(ownDraft(call, call.body.id).id);
  },
});
