import { hideLoading, showLoading, showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { generateSongLyrics } from "@/request/music-create/songService";
import { musicCreateStore } from "@/store/creation";
import { themes } from "@/store/creation/songChoices";
import { checkForm } from "@/services/checkForm";
import { chargePoints, givePointsBack, takePoints } from "@/services/creation/points";
import { passesWordCheck } from "@/services/creation/wordCheck";
import { ensureLoggedIn } from "@/services/navigation";
import { checkLength } from "../checks";

const lyricsPrice = 2;

/** Has the song service write lyrics into the store. Returns whether they were written and paid for; it shows every message itself. */
export async function writeLyrics(inspiration: string): Promise<boolean> {
  const store = musicCreateStore();
  const name = store.advancedName;
  const theme = themes.value.find(({ value }) => value === store.advancedState.lyrics.theme)?.label ?? "";
  const isComplete =
    checkForm([!name, "music.pleaseEnterSongName"]) &&
    checkLength(inspiration, "music.pleaseEnterInspiration") &&
    checkForm([!theme, "music.pleaseSelectTheme"]);
  if (!isComplete || !(await passesWordCheck(name, inspiration)) || !ensureLoggedIn()) return false;
  const taken = takePoints(lyricsPrice);
  if (!taken) return false;

  showLoading(translate("music.generating"));
  const reply = await generateSongLyrics(translate("other.songIdeaTemplate", { name, theme, inspiration }));
  const lyrics = reply?.code === 200 && reply.data?.lyric;
  const isCharged = lyrics && (await chargePoints(taken, "音乐创作-高级-生成歌词"));
  hideLoading();
  if (!lyrics) showToast(translate("music.generationFailed"));
  if (!lyrics || isCharged === false) {
    givePointsBack(taken);
    return false;
  }
  // The name is locked from here on, so it must be the one that passed the word check.
  store.advancedName = name;
  store.advancedGeneratedLyrics = lyrics;
  return true;
}
