/*
 * Writes song lyrics for points. The form, the words and the login are checked first; then the
 * lyrics are ordered and charged behind a loading mask. `payFor` hands in `charge`, which is
 * called only once there is a text. The result goes into the form, or to `keepTexts` if the form
 * has been filled meanwhile or the user has changed.
 */
import { showToast, withLoading } from "@/kit/dialogs";
import { guardTopPage } from "@/kit/pages";
import { translate } from "@/locale";
import { generateSongLyrics } from "@/request/music-create/songService";
import { isCurrentUser, storage } from "@/storage";
import { musicCreateStore } from "@/store/creation";
import { themes } from "@/store/creation/songChoices";
import { checkForm } from "@/services/checkForm";
import { payFor } from "@/services/creation/points";
import { keepTexts } from "@/services/creation/songTexts";
import { passesWordCheck } from "@/services/creation/wordCheck";
import { ensureLoggedIn } from "@/services/navigation";
import { checkLength } from "../checks";

const lyricsPrice = 2;

/** Has the song service write lyrics into the store, and shows every message itself. */
export async function writeLyrics(inspiration: string) {
  const openIfOnTop = guardTopPage();
  const store = musicCreateStore();
  // Taken before the first wait, so that the lyrics are stored with the name and step they were
  // ordered with.
  const { advancedName: name, advancedState, currentStep } = store;
  // A theme that isn't in the list gives an empty label, which the form check reports as not
  // selected.
  const theme = themes.value.find(({ value }) => value === advancedState.lyrics.theme)?.label ?? "";
  const isComplete =
    checkForm([!name, "music.pleaseEnterSongName"]) &&
    checkLength(inspiration, "music.pleaseEnterInspiration") &&
    checkForm([!theme, "music.pleaseSelectTheme"]);
  if (!isComplete || !(await passesWordCheck(name, inspiration)) || !openIfOnTop(ensureLoggedIn)) return;

  const idea = translate("other.songIdeaTemplate", { name, theme, inspiration });
  const userId = storage.get("user-id");
  const lyrics = await payFor(lyricsPrice, (charge) =>
    withLoading(translate("music.generating"), async (isWanted) => {
      const reply = await generateSongLyrics(idea);
      // Stands before `charge`, so lyrics that are no longer wanted cost nothing.
      if (!isWanted()) return undefined;
      const text = reply?.code === 200 && reply.data?.lyric;
      if (!text) showToast(translate("music.generationFailed"));
      // Only an outright `false` from `charge` withholds the lyrics. An empty text ends as
      // undefined without a charge.
      return text && (await charge("音乐创作-高级-生成歌词")) !== false ? text : undefined;
    }),
  );
  // The name is locked from here on, so it must be the one that passed the word check.
  if (!lyrics) return;
  const texts = { advancedName: name, advancedGeneratedLyrics: lyrics, advancedHasGenerated: true };
  // Another page may have ordered others meanwhile.
  if (isCurrentUser(userId) && !store.advancedHasGenerated) Object.assign(store, texts);
  else keepTexts(userId, { currentStep, advancedState, advancedInspiration: inspiration, ...texts });
}
