import type { MvDraft } from "@api/mvDrafts";
import { urlsInJsonText } from "../core/addresses";
import { type Call, refuse } from "../core/operation";
import { collection } from "../core/records";
import { seededDrafts } from "./seed";
import type { Draft } from "./types";

export const drafts = collection<Draft>("mvDrafts", "id", seededDrafts);

/** The caller's draft with this id; refuses the call if there is none. */
export function ownDraft(call: Call, id: unknown): Draft {
  const { userId } = call.requireUser();
  const draft = drafts.get(id);
  return draft?.userId === userId ? draft : refuse("This draft is no longer there", "草稿已不存在", call);
}

export const draftRow = ({ id, songId, content, updateTime }: Draft, { origin }: Call): MvDraft => ({
  id,
  songId,
  content: urlsInJsonText(content, origin),
  updateTime,
});
