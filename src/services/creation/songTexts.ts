import { pick } from "es-toolkit";
import type { Id } from "@api/operation";
import { isCurrentUser, storage } from "@/storage";
import { emptyTextForms, hasWords, musicCreateStore } from "@/store/creation";
import type { SongTexts } from "@/store/creation/types";
import { storedBatches } from "./batches";

/**
 * The texts of the song forms may be paid for, so nobody but their user finds them, and no end of a session loses them.
 * Those of an ordered song wait until it is saved, and come back if it never is.
 */

/** Another version of the app may have stored something else. */
function waitingTexts() {
  const stored = storage.get("waiting-texts");
  return Array.isArray(stored) ? stored.filter((entry) => entry?.texts) : [];
}

const keysOf = (texts: object) => Object.keys(texts) as (keyof SongTexts)[];

/** Puts the user's waiting texts back into the form, where it is still empty. The others go on waiting. */
export function showWaitingTexts() {
  const waiting = waitingTexts();
  const inProduction = storedBatches().map((batch) => batch.taskBatchId);
  const shown: Partial<SongTexts> = {};
  const left = waiting.filter(({ userId, texts, taskBatchId }) => {
    if (!isCurrentUser(userId) || (taskBatchId && inProduction.includes(taskBatchId))) return true;
    const isShown = !hasWords(pick({ ...musicCreateStore(), ...shown }, keysOf(texts)));
    if (isShown) Object.assign(shown, texts);
    return !isShown;
  });
  if (left.length === waiting.length) return;
  storage.set("waiting-texts", left);
  // Last, since a full phone has no room for a second copy.
  Object.assign(musicCreateStore(), shown);
}

function addWaiting(userId: Id | undefined, texts: Partial<SongTexts>, taskBatchId?: string) {
  if (!hasWords(texts)) return;
  // Such as the form from which these lyrics were written, which was put away meanwhile.
  const others = waitingTexts().filter((entry) => entry.userId !== userId || hasWords(entry.texts, texts));
  storage.set("waiting-texts", [{ userId, texts, taskBatchId }, ...others]);
}

/** Keeps texts for their user: in the form, or until they are here, have room for them, and no song is made of them. */
export function keepTexts(userId: Id | undefined, texts: Partial<SongTexts> = {}, taskBatchId?: string) {
  addWaiting(userId, texts, taskBatchId);
  showWaitingTexts();
}

/** Forgets the texts of a song that is saved. */
export function dropTexts(taskBatchId: string) {
  const others = waitingTexts().filter((entry) => entry.taskBatchId !== taskBatchId);
  storage.set("waiting-texts", others);
}

/** Lets the stored texts of a user's form wait for them, each mode's by itself. */
export function keepStored(userId: Id, stored: Partial<SongTexts>) {
  for (const empty of emptyTextForms()) addWaiting(userId, pick(stored, keysOf(empty)));
}

/** Empties the form of a user who has left, and keeps what is stored of it: after a start the store may not exist yet. */
export function putTextsAway(userId: Id) {
  const stored = storage.get("song-texts") || {};
  // A full phone has no room for a second copy.
  storage.remove("song-texts");
  keepStored(userId, stored);
  Object.assign(musicCreateStore(), ...emptyTextForms());
}
