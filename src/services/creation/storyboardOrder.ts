import { showToast } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";
import { emptyMvForm, mvCreateStore } from "@/store/creation";
import { characterData, ratioList, styleData } from "@/store/creation/mvChoices";
import { ensureLoggedIn } from "../navigation";
import { takePoints } from "./points";
import { type StoryboardOrder, generateMV } from "./storyboardJob";

/** The price of one storyboard. */
export const costPoint = 60;

/** The order that the user's choices make, or what is wrong with them. */
function readChoices(): StoryboardOrder | MessageKey {
  const { selectSong, characterId, styleId, ratioId } = mvCreateStore();
  if (!selectSong.songId) return "other.selectMusicVideoSong";
  if (!characterId) return "other.selectMusicVideoAvatar";
  if (!styleId) return "other.chosenStyle";
  if (!ratioId) return "other.chosenRatio";

  const character = characterData.find(({ id }) => id === characterId);
  const style = styleData.value.find(({ id }) => id === styleId);
  const ratio = ratioList.find(({ id }) => id === ratioId);
  if (!character) return "other.musicVideoAvatarInvalid";
  if (!style) return "other.styleInvalid";
  if (!ratio) return "other.ratioInvalid";

  return {
    selectSong: { ...selectSong, songId: selectSong.songId },
    title: selectSong.title ?? "",
    duration: selectSong.clipDuration ?? 0,
    lyrics: selectSong.lyricsTimeline ?? "[]",
    style: { title: style.title, desc: style.tag },
    character,
    aspectRatio: ratio.label,
  };
}

/** Orders a storyboard from the choices in the store, and shows every message itself. Returns whether its job has started. */
export function orderStoryboard(): boolean {
  const order = readChoices();
  if (typeof order === "string") {
    showToast(translate(order));
    return false;
  }
  const taken = ensureLoggedIn() && takePoints(costPoint);
  if (!taken) return false;

  showToast(translate("other.generatingStoryboard"));
  void generateMV(order, taken);
  // Without a song, a second tap orders nothing.
  Object.assign(mvCreateStore(), emptyMvForm());
  return true;
}
