/*
 * Builds the full description of one song order: the request body, the name, the price, the label
 * of its charge, and the patches to the store that belong to it. songOrderOf picks a builder by
 * the variant's kind, copies what it returns, and adds what depends on the chosen model. The
 * builders only read the store. They return reset and inputs as plain data, so whoever takes the
 * order must apply them.
 */
import { cloneDeep, pick } from "es-toolkit";
import type { DictEntry } from "@api/songs";
import type { GenerateBody } from "@api/songService";
import { emptyAdvancedTexts, musicCreateStore } from "@/store/creation";
import { modelList, rhythmList, themes } from "@/store/creation/songChoices";
import type { SongTaskBatch, SongTexts, TagSelection } from "@/store/creation/types";
import type { FinishOptions } from "./finishBatch";

/** The simple mode brings its inputs along. Those of the others are in the store. */
export type SongVariant =
  | { kind: "simple"; content: string; selectedTags: { style: string[]; mood: string[] } }
  | { kind: "advanced" | "professional" | "instrumental" | "cover" };

type Store = ReturnType<typeof musicCreateStore>;

/** All that differs between the ways of ordering a song. */
interface SongOrder extends Pick<SongTaskBatch, "songType" | "selectedTags" | "keepsUntimedLyrics"> {
  name: string;
  /**
   * A position in modelList, not a model's value; songOrderOf looks it up.
   */
  modelIndex: number;
  /**
   * The version is left out because songOrderOf fills it in from the model at modelIndex.
   */
  body: Omit<GenerateBody, "mvVersion">;
  options: FinishOptions;
  /** What an accepted order clears in the store. */
  reset?: Partial<Store["$state"]>;
  /** What goes back there when the song fails. */
  inputs?: Partial<SongTexts>;
}

function simpleOrder({ content, selectedTags }: Extract<SongVariant, { kind: "simple" }>): SongOrder {
  // Content "海" with style "民谣" and mood "安静" gives "海歌曲风格是：民谣,歌曲情绪是：安静". Without tags, both
  // phrases stay and end at their colon.
  const gptDescriptionPrompt = `${content}歌曲风格是：${selectedTags.style.join(",")},歌曲情绪是：${selectedTags.mood.join(",")}`;
  return {
    songType: 0,
    name: content,
    modelIndex: 0,
    selectedTags,
    body: { inputType: 10, gptDescriptionPrompt, makeInstrumental: false, mode: 1 },
    options: { describesCover: true },
  };
}

function advancedOrder(store: Store): SongOrder {
  // Without a matching theme, selectedTags and the body's tags are undefined, and the order is
  // built all the same.
  const theme = themes.value.find(({ value }) => value === store.advancedState.lyrics.theme);
  return {
    songType: 1,
    name: store.advancedName,
    modelIndex: store.advancedTempSelectedModel,
    selectedTags: theme && { style: [theme.style], mood: [theme.mood] },
    body: { inputType: 20, title: store.advancedName, prompt: store.advancedGeneratedLyrics, makeInstrumental: false, tags: theme?.style },
    keepsUntimedLyrics: true,
    options: {},
    reset: { advancedName: "", advancedInspiration: "", advancedGeneratedLyrics: "", advancedHasGenerated: false, currentStep: 1 },
    inputs: pick(store, Object.keys(emptyAdvancedTexts()) as (keyof SongTexts)[]),
  };
}

/** The labels of the chosen tags of a group, in the order of its dictionary. */
function chosenLabels(store: Store, group: keyof TagSelection): string[] {
  // A group that has no entry in instrumentalTags takes its labels from rhythmList.
  const entries: DictEntry[] = store.instrumentalTags.find(({ value }) => value === group)?.list ?? rhythmList.value;
  // Filtering the dictionary, not the selection, gives the dictionary's order and drops chosen
  // values it doesn't know. A group with no selection gives an empty list.
  return entries.filter(({ dictValue }) => store.selectedTags[group]?.includes(dictValue)).map(({ dictLabel }) => dictLabel);
}

/** What the three orders of the professional mode share. */
function professionalBase(store: Store) {
  // A builder that spreads this and sets its own reset or inputs replaces these whole, so it has
  // to repeat what it still needs from them.
  return {
    songType: 2 as const,
    name: store.professionalName,
    modelIndex: store.professionalTempSelectedModel,
    selectedTags: store.selectedTags,
    inputs: pick(store, ["professionalName"]),
    reset: {
      selectedTags: {},
      professionalName: "",
      professionalMakeInstrumental: false,
      professionalCoverSelect: {},
      continueClipUrl: "",
      audioInfo: null,
    },
  };
}

/**
 * Its reset spreads the shared one first; otherwise the tags, the name and the clip would stay in
 * the store after an accepted order.
 */
function professionalOrder(store: Store): SongOrder {
  const base = professionalBase(store);
  // One flat list: style labels first, then mood, then rhythm.
  const labels = (["style", "mood", "rhythm"] as const).flatMap((group) => chosenLabels(store, group));
  return {
    ...base,
    body: {
      inputType: 20,
      tags: [...labels, store.professionalSelectedVoice, store.professionalSelectedLanguage].filter(Boolean).join(","),
      title: base.name,
      prompt: store.professionalGeneratedLyrics,
      makeInstrumental: false,
      url: store.continueClipUrl || undefined,
    },
    keepsUntimedLyrics: true,
    options: {},
    inputs: pick(store, ["professionalName", "professionalGeneratedLyrics"]),
    reset: { ...base.reset, professionalGeneratedLyrics: "", professionalSelectedLanguage: null, professionalCurrentStep: 0 },
  };
}

function instrumentalOrder(store: Store): SongOrder {
  // Each group becomes one string, empty when nothing is chosen. An empty rhythm removes its whole
  // clause from the prompt below, while the style and mood clauses stay.
  const [style, mood, rhythm] = (["style", "mood", "rhythm"] as const).map((group) => chosenLabels(store, group).join("、"));
  return {
    ...professionalBase(store),
    body: {
      inputType: 10,
      makeInstrumental: true,
      gptDescriptionPrompt: `歌曲名是${store.professionalName}，音乐风格是${style}，情绪是${mood}${rhythm && `，节奏是${rhythm}`}`,
      continueClipUrl: store.continueClipUrl || undefined,
    },
    options: { skipsModeration: true },
  };
}

/**
 * The lyrics and the clip come from professionalCoverSelect, which the shared reset empties.
 */
function coverOrder(store: Store): SongOrder {
  return {
    ...professionalBase(store),
    body: {
      inputType: 20,
      makeInstrumental: false,
      tags: Object.values(store.selectedTags).flat().join("、"),
      title: store.professionalName,
      prompt: store.professionalCoverSelect.lyric,
      coverCliId: store.professionalCoverSelect.clipId,
      callbackUrl: "",
      continueClipUrl: store.continueClipUrl || undefined,
    },
    options: {},
  };
}

/**
 * The simple mode isn't here because its builder takes the variant and not the store. A new kind
 * in SongVariant needs an entry, or the lookup in songOrderOf doesn't type-check.
 */
const fromStore = { advanced: advancedOrder, professional: professionalOrder, instrumental: instrumentalOrder, cover: coverOrder };

/** The order as the inputs stand now; what the user changes later doesn't reach it. */
export function songOrderOf(variant: SongVariant) {
  // The builders pass on nested objects of the store, such as selectedTags, so the copy is deep.
  const order = cloneDeep(variant.kind === "simple" ? simpleOrder(variant) : fromStore[variant.kind](musicCreateStore()));
  // The index must lie within modelList at this moment, or reading the model's value below throws.
  const model = modelList.value[order.modelIndex]!;
  // The songType picks the word in the description: 1 gives "音乐创作-高级-生成歌曲". Instrumental and cover
  // orders have songType 2, so they are described as professional ones.
  return {
    ...order,
    body: { ...order.body, mvVersion: model.value },
    credits: model.credits,
    description: `音乐创作-${["极简", "高级", "专业"][order.songType]}-生成歌曲`,
  };
}
