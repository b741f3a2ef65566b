import type { MvStoryboard } from "@api/mvDrafts";
import type { Id } from "@api/operation";
import { look } from "@/request/calls";
import { getMvDraftsByUser, saveMvDraft } from "@/request/mvDrafts";
import { isCurrentUser } from "@/storage";

/** Where a job saves to. */
export interface DraftTarget {
  /** Missing for a new draft: its first successful save sets it. */
  id?: number;
  /** The content that a new draft was last sent with. */
  firstContent?: string;
  songId: Id;
  /** Who started the job. */
  userId?: Id;
}

/** The newest save of each draft, by its id. A new draft has no id yet, so its target is the key until its queue has emptied. */
const newestSaves = new Map<DraftTarget | number, Promise<boolean>>();

/**
 * Sends a draft's saves one at a time, since each replaces the whole content. `storyboard` is read when the save's turn has come.
 * Resolves with whether it was saved, and never rejects; the request layer shows a failure. Nothing is sent once the user has
 * changed, nor for a save that `mayGiveWay` when a newer one waits.
 */
export function saveDraft(target: DraftTarget, storyboard: () => MvStoryboard, { mayGiveWay = false } = {}): Promise<boolean> {
  const key = newestSaves.has(target) ? target : (target.id ?? target);
  const isNewest = () => newestSaves.get(key) === save;
  const save: Promise<boolean> = Promise.resolve(newestSaves.get(key))
    .then(() => isCurrentUser(target.userId) && (!mayGiveWay || isNewest()) && send(target, storyboard()))
    .catch(() => false)
    .finally(() => {
      if (isNewest()) newestSaves.delete(key);
    });
  newestSaves.set(key, save);
  return save;
}

/** The new draft, if the server has created it and only its reply was lost. */
async function findCreated({ firstContent }: DraftTarget) {
  const { data } = await getMvDraftsByUser({}, look);
  return data?.find(({ content }) => content === firstContent);
}

async function send(target: DraftTarget, storyboard: MvStoryboard) {
  if (!target.id && target.firstContent) {
    const created = await findCreated(target).catch(() => undefined);
    if (!isCurrentUser(target.userId)) return false;
    target.id = created?.id;
  }
  const { id, songId } = target;
  const content = JSON.stringify(storyboard);
  if (!id) target.firstContent = content;
  const findOut = async () => {
    const created = await findCreated(target);
    return created && { data: created };
  };
  const { data } = await saveMvDraft({ id, songId, content }, { findOut });
  target.id ??= data.id;
  return true;
}
