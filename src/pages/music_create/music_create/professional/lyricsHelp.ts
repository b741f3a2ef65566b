/*
 * Polishes or translates the lyrics of the professional mode in place. Both go through
 * `rewriteLyrics`, which takes the lyrics from the store, waits for the new text and writes it
 * back if the same user is still there. Only polishing checks the form here and costs points, and
 * the boolean from `rewriteLyrics` tells `payFor` how it went.
 */
import { showToast, unlessDismissed } from "@/kit/dialogs";
import { guardTopPage } from "@/kit/pages";
import { translate } from "@/locale";
import { translateText } from "@/request/creation";
import { polishLyrics } from "@/request/deepseek/songWriting";
import { isCurrentUser, storage } from "@/storage";
import { musicCreateStore } from "@/store/creation";
import { checkForm } from "@/services/checkForm";
import { payFor } from "@/services/creation/points";
import { passesWordCheck } from "@/services/creation/wordCheck";
import { ensureLoggedIn } from "@/services/navigation";
import { checkLength } from "../checks";
import type { Translation } from "./lyricsLanguage";

const polishingPrice = 2;

export async function validateInputs(): Promise<boolean> {
  const { professionalName: name, professionalGeneratedLyrics: lyrics } = musicCreateStore();
  // Stops at the first failure, so the word check runs only on a name and lyrics that are
  // complete.
  return (
    checkForm([!name.trim(), "music.pleaseEnterSongName"]) &&
    checkLength(lyrics, "music.pleaseEnterLyrics") &&
    passesWordCheck(name, lyrics)
  );
}

/** Replaces the lyrics in the store behind the loading mask. Returns whether it did. */
async function rewriteLyrics(rewrite: (lyrics: string) => Promise<string | undefined>): Promise<boolean> {
  const store = musicCreateStore();
  const userId = storage.get("user-id");
  const lyrics = await unlessDismissed(translate("music.generating"), async () => {
    // A failed request and a missing text both end as an empty string, because undefined stands
    // for a dismissed wait below.
    const rewritten = await rewrite(store.professionalGeneratedLyrics).catch(() => undefined);
    return rewritten ?? "";
  });
  // Ends without a message: whoever dismissed the wait, or logged in since, didn't ask for this
  // result.
  if (lyrics === undefined || !isCurrentUser(userId)) return false;
  if (lyrics) store.professionalGeneratedLyrics = lyrics;
  else showToast(translate("music.generationFailed"));
  return Boolean(lyrics);
}

export const translateLyrics = (translation: Translation) =>
  rewriteLyrics(async (sourceText) => (await translateText({ sourceText, ...translation })).data?.translatedText);

/** Its points leave the cached balance only; the server isn't charged. */
export async function handlePolish() {
  const openIfOnTop = guardTopPage();
  if (!(await validateInputs()) || !openIfOnTop(ensureLoggedIn)) return;
  // A dismissed or failed rewrite gives false, so it neither costs points nor announces success.
  if (await payFor(polishingPrice, () => rewriteLyrics(polishLyrics))) showToast(translate("music.intelligentPolishingComplete"));
}
