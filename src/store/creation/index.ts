import { cloneDeep, isEqual, pick } from "es-toolkit";
import { defineStore } from "pinia";
import { computed, reactive, ref, shallowRef, toRefs, watch } from "vue";
import type { InspirationWord } from "@api/creation";
import type { Playlist } from "@api/playlists";
import type { DictEntry, MusicInfo } from "@api/songs";
import { events } from "@/events";
import type { MessageKey } from "@/locale";
import { getMoodDict, getStyleDict } from "@/request/songs";
import { storage } from "@/storage";
import { onUserChange } from "../session";
import type { AudioInfo, MvTaskEntry, SceneJobEntry, SongTaskBatch, SongTexts, TagSelection } from "./types";

export const emptyAdvancedTexts = () => ({
  currentStep: 0,
  advancedState: { lyrics: { theme: null as number | null } },
  advancedName: "",
  advancedInspiration: "",
  advancedGeneratedLyrics: "",
  advancedHasGenerated: false,
});
const emptyProfessionalTexts = () => ({ professionalName: "", professionalGeneratedLyrics: "" });

/** By mode. */
export const emptyTextForms = () => [emptyAdvancedTexts(), emptyProfessionalTexts()];
const emptySongTexts = (): SongTexts => ({ ...emptyAdvancedTexts(), ...emptyProfessionalTexts() });

/** Whether there are words, or some that `others` lack. */
export const hasWords = (texts: object, others: Record<string, unknown> = {}) =>
  Object.entries(texts).some(([name, text]) => typeof text === "string" && text && text !== others[name]);

/** What else the user has entered in the creation modes. It outlives their page, and the texts outlive the app. */
const emptySongForms = () => ({
  /** The creation page's tab: 0 simple, 1 advanced, 2 professional. */
  currentMode: 0,

  /** An index into `modelList`. */
  advancedTempSelectedModel: 0,

  /** 0 style, 1 creation. */
  professionalCurrentStep: 0,
  selectedTags: {} as TagSelection,
  professionalTempSelectedModel: 0,
  professionalMakeInstrumental: false,
  professionalCover: false,
  /** The own song to cover; an empty record while none is chosen. */
  professionalCoverSelect: {} as MusicInfo,
  professionalSelectedVoice: null as string | null,
  professionalSelectedLanguage: null as string | null,
  /** The address of the uploaded recording. */
  continueClipUrl: "",
  audioInfo: null as AudioInfo | null,
});

/** Song creation. The fixed choices are in `songChoices.ts`, which the first screen doesn't load. */
export const musicCreateStore = defineStore("musicCreate", () => {
  /** The song generations that this browser tab runs. `services/creation/batches.ts` changes and stores them. */
  const taskBatch = ref<SongTaskBatch[]>([]);
  /** The generate call that is pending. */
  const generateCall = shallowRef<Promise<unknown>>();
  /** The points of the short jobs that are running, such as lyrics being written. */
  const pointsInUse = shallowRef<readonly object[]>([]);
  const playList = ref<Playlist[]>([]);
  const inspirationTags = ref<InspirationWord[]>([]);
  const instrumentalTags = ref<{ title: MessageKey; value: "style" | "mood"; list: DictEntry[] }[]>([
    { list: [], title: "other.musicStyle", value: "style" },
    { list: [], title: "music.mood", value: "mood" },
  ]);
  const isLoadingTags = ref(false);
  const forms = reactive({ ...emptySongForms(), ...emptySongTexts(), ...(storage.get("song-texts") || undefined) });
  const emptyTexts = emptySongTexts();
  watch(
    () => cloneDeep(pick(forms, Object.keys(emptyTexts) as (keyof SongTexts)[])),
    (texts, before) => {
      const stored = { ...emptyTexts, ...(storage.get("song-texts") || undefined) };
      if (!isEqual(stored, before)) {
        // They are another browser tab's, and only new words replace them.
        if (!hasWords(texts, before)) return;
        events.emit("songTextsReplaced", stored);
      }
      if (isEqual(texts, emptyTexts)) storage.remove("song-texts");
      else storage.set("song-texts", texts);
    },
    // At once: the end of a session keeps what is stored.
    { flush: "sync" },
  );

  onUserChange(() => {
    playList.value = [];
    generateCall.value = undefined;
    pointsInUse.value = [];
  });

  /** Fills the mood and style words, one request after the other. */
  async function loadTags() {
    isLoadingTags.value = true;
    try {
      instrumentalTags.value[1]!.list = (await getMoodDict()).data ?? [];
      instrumentalTags.value[0]!.list = (await getStyleDict()).data ?? [];
    } catch (error) {
      console.warn("[creation] the style and mood words could not be loaded", error);
    }
    isLoadingTags.value = false;
  }

  /** Moves the step of the current mode; the simple mode has none. */
  function setStep(step: number) {
    if (step < 0 || step > 2) console.warn(`[creation] there is no step ${step}`);
    else if (forms.currentMode === 1) forms.currentStep = step;
    else if (forms.currentMode === 2) forms.professionalCurrentStep = step;
  }

  return {
    taskBatch,
    generateCall,
    pointsInUse,
    generating: computed(() => Boolean(generateCall.value)),
    playList,
    inspirationTags,
    instrumentalTags,
    isLoadingTags,
    ...toRefs(forms),
    loadTags,
    setStep,
    setMode: (mode: number) => void (forms.currentMode = mode),
    setAdvancedLyrics: (change: Partial<typeof forms.advancedState.lyrics>) => void Object.assign(forms.advancedState.lyrics, change),
  };
});

/** The ids are those of `mvChoices.ts`. */
export const emptyMvForm = () => ({ selectSong: {} as MusicInfo, characterId: 1, styleId: 1, ratioId: 1 });

/** The music-video studio: its running jobs, and the choices for the next video. */
export const mvCreateStore = defineStore("mvCreate", () => {
  const mvTaskList = ref<MvTaskEntry[]>([]);
  const loadingData = ref<SceneJobEntry[]>([]);
  /** A storyboard's job runs on long after its card has left `mvTaskList`, and ends when it is taken out of here. */
  const storyboardJobs = ref<{ id: string; draftId?: number }[]>([]);
  return { mvTaskList, loadingData, storyboardJobs, ...toRefs(reactive(emptyMvForm())) };
});

/** Drops the unfinished songs, videos, scenes and drawings, also those that are only stored, and empties the forms but for the song texts. */
export function forgetCreations() {
  const songs = Object.assign(musicCreateStore(), emptySongForms());
  const videos = Object.assign(mvCreateStore(), emptyMvForm());
  for (const jobs of [songs.taskBatch, videos.mvTaskList, videos.loadingData, videos.storyboardJobs]) jobs.splice(0);
  storage.remove("task-batch", "mv-task-list", "loadingData");
  events.emit("creationsForgotten");
}
