import { pick } from "es-toolkit";
import type { Id } from "@api/operation";
import { isCurrentUser, storage } from "@/storage";
import { emptyTextForms, musicCreateStore } from "@/store/creation";

/** The texts of the song forms may be paid for, so nobody but their user finds them, and no end of a session loses them. */

const hasWords = (texts: object) => Object.values(texts).some((text) => typeof text === "string" && text);

/** Puts the user's waiting texts back into the form, where it is still empty. The others go on waiting. */
export function showWaitingTexts() {
  const store = musicCreateStore();
  const waiting = storage.get("waiting-texts") || [];
  const left = waiting.filter(({ userId, texts }) => {
    const isShown = isCurrentUser(userId) && !hasWords(pick(store, Object.keys(texts) as (keyof typeof store)[]));
    if (isShown) Object.assign(store, texts);
    return !isShown;
  });
  if (left.length < waiting.length) storage.set("waiting-texts", left);
}

/** Gives a user texts of theirs back: at once, or when they are here and have room for them. */
export function returnTexts(userId: Id | undefined, texts: object = {}) {
  if (!hasWords(texts)) return;
  storage.set("waiting-texts", [{ userId, texts }, ...(storage.get("waiting-texts") || [])]);
  showWaitingTexts();
}

/** Empties the form of a user who has left. */
export function putTextsAway(userId: Id) {
  const store = musicCreateStore();
  for (const empty of emptyTextForms()) {
    const texts = pick(store, Object.keys(empty) as (keyof typeof store)[]);
    Object.assign(store, empty);
    returnTexts(userId, texts);
  }
}
