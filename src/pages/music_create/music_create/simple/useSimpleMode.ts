/*
 * Drives the simple song form, whose one text field holds first the user's idea and later the
 * description made from it. `generatStatus` decides what `handleGenerate` does with that text: at
 * 0 it goes to `think`, which asks a chat service for the description and then for its tags, and
 * at 2 it goes to `submitSong`. A failed `think` puts the status back to 0, and so does `rethink`,
 * which also empties the field.
 */
import { sample } from "es-toolkit";
import { reactive, ref } from "vue";
import { showToast } from "@/kit/dialogs";
import { guardTopPage } from "@/kit/pages";
import { translate } from "@/locale";
import { getInspirationWords } from "@/request/creation";
import { describeSongIdea, suggestSongTags } from "@/request/deepseek/songWriting";
import { isCurrentUser, storage } from "@/storage";
import { musicCreateStore } from "@/store/creation";
import { checkForm } from "@/services/checkForm";
import { payFor } from "@/services/creation/points";
import { ensureMayOrder, submitSong } from "@/services/creation/submitSong";
import { passesWordCheck } from "@/services/creation/wordCheck";
import { checkLength } from "../checks";
import { tagChips, toggled } from "../tags";

const descriptionPrice = 2;

/** The chat service doesn't always keep to the form that it was asked for. */
function suggestedTags(answer: string): Record<string, unknown> {
  try {
    return JSON.parse(answer).tags ?? {};
  } catch (error) {
    console.warn("[creation] the suggested tags could not be read", error);
    return {};
  }
}

/** A first tap turns an idea into a description with tags, a second one orders the song. */
export function useSimpleMode() {
  const store = musicCreateStore();
  const content = ref("");
  /** 0 idea entry, 1 thinking, 2 ready to generate. */
  const generatStatus = ref<0 | 1 | 2>(0);
  const selectTags = reactive({ mood: [] as string[], style: [] as string[] });

  async function loadInspirationTags() {
    const reply = await getInspirationWords({ count: 50 }).catch(() => undefined);
    // An empty or failed answer leaves the store's words as they are.
    if (reply?.data?.length) store.inspirationTags = reply.data;
  }

  function refreshContent() {
    // With no words to draw from, `sample` gives undefined and the text stays.
    content.value = sample(store.inspirationTags)?.wordsText || content.value;
  }

  function changeTags(group: "mood" | "style", value: string) {
    selectTags[group] = toggled(selectTags[group], value);
  }

  function rethink() {
    content.value = "";
    generatStatus.value = 0;
  }

  const valuesOf = (group: "mood" | "style") => tagChips(group).map(({ value }) => value);

  /** Turns the idea into a description with tags. Returns whether it did; if not, the idea stays. */
  async function think(idea: string): Promise<boolean> {
    // Read before the requests, so that a failure is reported only to the user who started them.
    const userId = storage.get("user-id");
    generatStatus.value = 1;
    const description = await describeSongIdea(idea);
    const answer = description && (await suggestSongTags(description, valuesOf("mood"), valuesOf("style")));
    if (!description || !answer) {
      generatStatus.value = 0;
      if (isCurrentUser(userId)) showToast(translate("music.generationFailed"));
      return false;
    }
    const tags = suggestedTags(answer);
    for (const group of ["mood", "style"] as const) {
      // The answer is free text from a chat, so just a value among the group's own chips counts;
      // an unknown tag, or a list in place of one, matches none.
      const value = valuesOf(group).find((known) => known === tags[group]);
      if (value) changeTags(group, value);
    }
    content.value = description;
    generatStatus.value = 2;
    return true;
  }

  async function handleGenerate() {
    const openIfOnTop = guardTopPage();
    // Kept in a constant: the text that passes the checks is the one that is used, even if the
    // field changes during a wait.
    const text = content.value;
    // Applies to both taps, so the description is checked too before it is ordered.
    if (!checkLength(text, "music.enterCreationInspiration") || !(await passesWordCheck(text)) || !openIfOnTop(ensureMayOrder)) return;
    if (generatStatus.value === 0) {
      // These points leave the cached balance only; the server isn't charged.
      await payFor(descriptionPrice, () => think(text));
      return;
    }
    if (!checkForm([!selectTags.mood.length, "other.musicMoodNotSelected"], [!selectTags.style.length, "other.musicStyleNotSelected"]))
      return;
    await openIfOnTop(() => submitSong({ kind: "simple", content: text, selectedTags: selectTags }));
  }

  return { content, generatStatus, selectTags, loadInspirationTags, refreshContent, changeTags, rethink, handleGenerate };
}
