/*
 * Keeps a speaker's picture or video carousel in step with what the speaker reports, and sends the
 * user's changes back. Presets and echoes arrive through the callbacks given to useSpeakerModule,
 * and both end in showPresets, which settles the position. The commit functions send one field at
 * a time and skip a value that is already committed. A difference between currentIndex and
 * settledIndex marks a move that hasn't been sent, so code that settles a position must set both.
 */
import { computed, ref, shallowRef } from "vue";
import type { MediaControlBody } from "@api/speaker";
import type { CarouselEcho, WallpaperPreset } from "@api/speakerModules";
import { useSpeakerModule } from "@/composables/useSpeakerModule";
import type { MediaKind } from "@/kit/media";
import { translate } from "@/locale";
import { postMediaControl, postSystemSetting } from "@/request/speaker";
import { committedValue } from "@/utils/committedValue";
import { applyThemeList } from "@/utils/speakerThemes";
import { clampBrightnessPercent, isBlank, keyText } from "@/utils/speakerValues";
import { mediaKindOf } from "../parts/frameMedia";

type Settings = Required<Omit<MediaControlBody, "deviceId" | "type">>;

function carouselItem(preset: WallpaperPreset) {
  // A cover wins over the preset's own url. A video without a cover gets an empty string, since
  // its url is no picture.
  const url = preset.coverUrl || (mediaKindOf(preset) === "image" && preset.url) || "";
  return { id: preset.id, presetKey: keyText(preset.presetKey), image: url, url };
}

/** The picture or video carousel of a speaker's frame: what the speaker reports, and one command for each change. */
export function useCarousel(kind: MediaKind) {
  let presetSourceList: WallpaperPreset[] = [];
  let moduleActiveKey = "";
  const imageList = shallowRef<ReturnType<typeof carouselItem>[]>([]);
  const currentIndex = ref(0);
  /** Another position is the user's own move, which hasn't been sent yet. */
  let settledIndex = 0;
  const playAnimation = ref("fade");
  const animationListRaw = shallowRef<NonNullable<CarouselEcho["animationList"]>>([]);
  /** In seconds, ascending. */
  const intervalList = shallowRef([30, 60, 120]);
  const intervalIndex = ref(1);
  const brightnessPercent = ref(50);

  const committed: { [Field in keyof Settings]: ReturnType<typeof committedValue<Settings[Field]>> } = {
    activeKey: committedValue(""),
    activeAnimation: committedValue(playAnimation.value),
    carouselInterval: committedValue(0),
  };

  const animationList = computed(() => {
    // Until the speaker has reported animations, this single entry matches the initial
    // playAnimation.
    if (animationListRaw.value.length === 0) return [{ value: "fade", label: translate("other.fadeInOut") }];
    return animationListRaw.value
      .map(({ key, value, name, label }) => ({ value: keyText(key) || keyText(value), label: name || label || keyText(key) }))
      .filter(({ value }) => value);
  });

  function showPresets(presets: WallpaperPreset[] | undefined) {
    if (presets) imageList.value = presets.map(carouselItem);
    // An unknown or missing active key keeps the present position, clamped to the list: position 5
    // with three items becomes 2. An empty list gives -1 at first, which is raised to 0.
    const active = moduleActiveKey ? imageList.value.findIndex(({ presetKey }) => presetKey === moduleActiveKey) : -1;
    settledIndex = active >= 0 ? active : Math.max(Math.min(currentIndex.value, imageList.value.length - 1), 0);
    currentIndex.value = settledIndex;
  }

  function applyPresetsList(presets: WallpaperPreset[]) {
    const ofKind = presets.filter((preset) => mediaKindOf(preset) === kind);
    // If no preset is of this kind, all of them are shown.
    presetSourceList = ofKind.length > 0 ? ofKind : presets;
    showPresets(presetSourceList);
  }

  function applyWallpaperEcho({ listKey, animationList: animations, activeAnimation, carouselInterval, activeKey }: CarouselEcho) {
    // An unsent move outranks the key in this echo. It must be read before showPresets runs, which
    // replaces the list and makes both positions equal.
    const chosenKey = currentIndex.value === settledIndex ? undefined : imageList.value[currentIndex.value]?.presetKey;
    moduleActiveKey = chosenKey || keyText(activeKey);
    committed.activeKey.report(keyText(activeKey));
    showPresets(applyThemeList(presetSourceList, listKey));
    // Empty entries go here because animationList destructures each one and would throw on null.
    if (Array.isArray(animations) && animations.length > 0) animationListRaw.value = animations.filter(Boolean);
    if (!isBlank(activeAnimation)) {
      playAnimation.value = String(activeAnimation);
      committed.activeAnimation.report(playAnimation.value);
    }
    // A missing interval becomes NaN or 0 and fails the test below, so the former choice stays.
    const seconds = Number(carouselInterval);
    if (seconds > 0) {
      // An interval that isn't offered yet is inserted in order: 90 gives 30, 60, 90, 120 and
      // index 2. The index is looked up afterwards because an insertion shifts the positions.
      intervalList.value = [...new Set([...intervalList.value, seconds])].toSorted((a, b) => a - b);
      intervalIndex.value = intervalList.value.indexOf(seconds);
      committed.carouselInterval.report(seconds);
    }
  }

  const speaker = useSpeakerModule({
    tag: "local-wallpaper",
    module: `wallpaper_${kind}` as const,
    queryOnly: true,
    presets: { type: "wallpaper", apply: applyPresetsList },
    applyEcho: applyWallpaperEcho,
    applySystemSetting({ brightness }) {
      if (!isBlank(brightness)) brightnessPercent.value = clampBrightnessPercent(brightness);
    },
  });
  const sendMediaControl = speaker.commandSender("media control");
  const sendBrightness = speaker.commandSender("brightness");

  /** Sends a value unless it is the committed one. After a failure it can be sent again. */
  async function commit<Field extends keyof Settings>(field: Field, value: Settings[Field] | undefined) {
    // This also stops an empty key, and the undefined that an index outside the list gives.
    if (!value || value === committed[field].get()) return;
    const command = sendMediaControl((deviceId) => postMediaControl({ deviceId, type: kind, [field]: value }));
    await committed[field].track(value, command);
  }

  return {
    speaker,
    imageList,
    currentIndex,
    animationList,
    playAnimation,
    intervalList,
    intervalIndex,
    brightnessPercent,
    commitActiveKey() {
      const key = imageList.value[currentIndex.value]?.presetKey;
      // With an empty list there is no key: the former one stays, and commit returns without
      // sending.
      moduleActiveKey = key || moduleActiveKey;
      // From here on the position no longer counts as an unsent move, so the key in the next echo
      // decides again.
      settledIndex = currentIndex.value;
      return commit("activeKey", key);
    },
    setPlayAnimation: (value: string) => commit("activeAnimation", (playAnimation.value = value)),
    commitInterval: (index: number) => commit("carouselInterval", intervalList.value[index]),
    applyBrightness: (brightness: number) => sendBrightness((deviceId) => postSystemSetting({ deviceId, brightness })),
  };
}
