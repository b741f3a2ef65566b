/*
 * Holds the drafts and the two helpers their operations share: one finds a draft that belongs to
 * the caller, the other turns a stored draft into the API's row.
 */
import type { MvDraft } from "@api/mvDrafts";
import { urlsInJsonText } from "../core/addresses";
import { type Call, requireOwn } from "../core/operation";
import { collection } from "../core/records";
import { seededDrafts } from "./seed";
import type { Draft } from "./types";

export const drafts = collection<Draft>("mvDrafts", "id", seededDrafts);

export const ownDraft = (call: Call, id: unknown) => requireOwn(drafts.get(id), "This draft is no longer there", "草稿已不存在", call);

/**
 * Leaves out userId, and fits the addresses in the content to the origin of this request.
 */
export const draftRow = ({ id, songId, content, updateTime }: Draft, { origin }: Call): MvDraft => ({
  id,
  songId,
  content: urlsInJsonText(content, origin),
  updateTime,
});
