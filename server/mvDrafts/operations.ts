import { mvDraftsApi } from "@api/mvDrafts";
import { implement } from "../core/implement";
import { type Call, refuse } from "../core/operation";
import { collection } from "../core/records";
import { timeText } from "../core/times";

interface Draft {
  id: number;
  userId: number;
  songId: number;
  /** JSON text of the storyboard. */
  content: string;
  updateTime: string;
}

const drafts = collection<Draft>("mvDrafts", "id");

function ownDraft(call: Call, id: unknown): Draft {
  const { userId } = call.requireUser();
  const draft = drafts.get(id);
  return draft?.userId === userId ? draft : refuse("This draft is no longer there", "草稿已不存在", call);
}

const row = ({ userId: _owner, ...draft }: Draft) => draft;

/** Storyboards of music videos, saved while they are edited. */
export const mvDraftOperations = implement(mvDraftsApi, {
  saveMvDraft: (call) => {
    const { userId } = call.requireUser();
    const { id, songId, content } = call.body;
    if (typeof content !== "string" || !(Number(songId) > 0)) refuse("The storyboard is incomplete", "分镜内容不完整", call);
    const change = { songId: Number(songId), content, updateTime: timeText() };
    const saved = id ? drafts.update(ownDraft(call, id).id, change) : drafts.add({ ...change, userId });
    return { data: row(saved!) };
  },
  getMvDraft: (call) => ({ data: row(ownDraft(call, call.params.id)) }),
  getMvDraftsByUser: (call) => {
    const { userId } = call.requireUser();
    const own = drafts.filter((draft) => draft.userId === userId);
    return { data: own.reverse().map(row) };
  },
  deleteMvDraft: (call) => {
    drafts.remove(ownDraft(call, call.body.id).id);
  },
});
