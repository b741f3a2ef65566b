import { type Call, type Operations, refuse } from "../core/operation";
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

/** Storyboards of music videos, saved while they grow. */
export const mvDraftOperations: Operations = {
  "POST /system/song/saveMvHistory": (call) => {
    const { userId } = call.requireUser();
    const { id, songId, content } = call.body;
    if (typeof content !== "string" || !(Number(songId) > 0)) refuse("The storyboard is incomplete", "分镜内容不完整", call);
    const change = { songId: Number(songId), content, updateTime: timeText() };
    const saved = id ? drafts.update(ownDraft(call, id).id, change) : drafts.add({ ...change, userId });
    return { data: row(saved!) };
  },
  "GET /system/song/getMvHistory/:id": (call) => ({ data: row(ownDraft(call, call.params.id)) }),
  "GET /system/song/getMvHistoryByUserId": (call) => {
    const { userId } = call.requireUser();
    const own = drafts.filter((draft) => draft.userId === userId);
    return { data: own.reverse().map(row) };
  },
  "POST /system/song/deleteMvHistory": (call) => {
    drafts.remove(ownDraft(call, call.body.id).id);
  },
};
