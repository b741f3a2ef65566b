import { defineStore } from "pinia";
import { reactive, ref, toRefs } from "vue";
import type { Id } from "@api/operation";
import type { ControlInfo, DeviceState } from "@api/speaker";
import { getDeviceBindings, getDeviceInfo, requestDeviceState } from "@/request/speaker";
import { isCurrentUser } from "@/storage";
import { normalizeVolumePercent } from "@/utils/speakerValues";
import { onUserChange } from "./session";

/** The current speaker, with the choices that module pages merge in. An empty `deviceId` means that none is known. */
export interface SpeakerInfo extends Partial<DeviceState> {
  deviceId: string;
  lyricBackground?: string;
  currentFont?: Id;
  currentColor?: string;
  currentFontSize?: Id;
  clockId?: Id;
}

export interface FloatingLyrics {
  open?: boolean;
  fontColor?: string;
  fontSelect?: Id;
  textEffects?: Id;
  textSize?: Id;
}

export interface SpeakerTimezone {
  value: string;
  label: string;
  utc?: string;
}

export interface SpeakerLanguage {
  label: string;
  value: string;
}

const screenSwitches = ["albumSwitch", "noiseSwitch", "clockSwitch", "lyricskSwitch"] as const;

export const noSpeaker: SpeakerInfo = { deviceName: "", deviceId: "" };

const defaults = () => ({
  deviceInfo: { ...noSpeaker },
  lyric: { fontColor: "#FFFFFF", fontSelect: "1", open: false, textEffects: "1", textSize: "10" } as FloatingLyrics,
  /** `type` is the theme's key, "0" for none. */
  whiteNoise: { open: false, type: "0" } as { open?: boolean; type?: string },
  /** The key of the white noise that was last chosen in the app. */
  noiseValue: 1 as Id,
  /** A whole percentage. A reported volume is normalised on its way in. */
  volume: 0,
  backlight: 0,
  /** The key of the sound effect. */
  eq: "1",
  isEqEnable: false,
  albumSwitch: 0,
  noiseSwitch: 0,
  clockSwitch: 0,
  lyricskSwitch: 0,
  timezone: { value: "Asia/Shanghai", label: "中国标准时间（北京/上海）", utc: "GMT+08:00" } as SpeakerTimezone,
  language: { label: "简体中文", value: "zh-Hans" } as SpeakerLanguage,
});

function withOpenFlag<Reported extends { open?: string }>(record: Reported) {
  const { open } = record;
  return { ...record, open: typeof open === "string" ? open.toLowerCase() === "true" : open };
}

/** The speaker that the speaker pages act on, and its state as last reported. In memory only. */
export const audioStore = defineStore("audioStore", () => {
  const state = reactive(defaults());
  /** True until the first `loadBindDevice` has ended. */
  const loading = ref(true);

  /** Somebody whose session only expired returns to the open pages, which still need their speaker. */
  let lastSession: { userId: Id; speaker: SpeakerInfo } | undefined;

  /** Counts the changes of the user, and of the current speaker by the user. */
  let selection = 0;

  onUserChange((previous) => {
    selection += 1;
    if (previous) lastSession = { userId: previous, speaker: state.deviceInfo };
    Object.assign(state, defaults());
    if (lastSession && isCurrentUser(lastSession.userId)) setDeviceInfo(lastSession.speaker);
  });

  function setDeviceInfo(record: SpeakerInfo) {
    if (record.deviceId !== state.deviceInfo.deviceId) selection += 1;
    state.deviceInfo = { ...record };
  }

  /** Makes a speaker the current one. Without a name, the known name stays. */
  function selectSpeaker(deviceId: string, deviceName?: string) {
    setDeviceInfo({ ...state.deviceInfo, deviceId, deviceName: deviceName || state.deviceInfo.deviceName || "" });
  }

  /** Rejects when the user or the current speaker has changed before the reply, which would undo that. */
  async function unlessOutdated<Reply>(request: Promise<Reply>) {
    const before = selection;
    const reply = await request;
    if (before !== selection) throw new Error("The user or the speaker has changed");
    return reply;
  }

  /** Never rejects: after a failure the store keeps its record. */
  async function loadDeviceDetail(deviceId: string) {
    const reply = await unlessOutdated(getDeviceInfo(deviceId)).catch(() => undefined);
    if (reply?.data) setDeviceInfo(reply.data);
  }

  /** Makes the user's first bound speaker the current one. Rejects when a request fails. */
  async function loadFirstBinding(): Promise<"none" | "idOnly" | "loaded"> {
    const deviceId = (await unlessOutdated(getDeviceBindings())).data?.[0]?.deviceId;
    if (!deviceId) return "none";
    const { data: detail } = await unlessOutdated(getDeviceInfo(deviceId));
    // No choice of the user: a load that runs beside this one goes on.
    state.deviceInfo = detail?.deviceId ? detail : { ...state.deviceInfo, deviceId };
    return detail?.deviceId ? "loaded" : "idOnly";
  }

  function takeSnapshot({ lyric, whiteNoise, volume, backlight, EQ }: ControlInfo["content"] = {}) {
    if (lyric) state.lyric = withOpenFlag(lyric);
    if (whiteNoise) state.whiteNoise = withOpenFlag(whiteNoise);
    if (volume) state.volume = normalizeVolumePercent(volume.value, 0);
    if (Number(backlight?.value)) state.backlight = 255 - Number(backlight?.value);
    if (EQ?.current) state.eq = String(EQ.current);
  }

  /** Reads the first bound speaker with its state. Never rejects: what was written before a failure stays. */
  async function loadBindDevice() {
    try {
      if ((await loadFirstBinding()) === "none") return setDeviceInfo(noSpeaker);
      loading.value = false;
      const { data } = await unlessOutdated(requestDeviceState({ deviceId: state.deviceInfo.deviceId }));
      if (!data?.deviceId) return;
      setDeviceInfo(data);
      takeSnapshot(data.ControlInfo?.content);
    } catch (error) {
      console.warn("[audioStore] the bound speaker could not be read", error);
    } finally {
      loading.value = false;
    }
  }

  return {
    ...toRefs(state),
    loading,
    setDeviceInfo,
    selectSpeaker,
    loadDeviceDetail,
    loadFirstBinding,
    loadBindDevice,
    setTimezone: (timezone: SpeakerTimezone) => void (state.timezone = { ...timezone }),
    setLanguage: (language: SpeakerLanguage) => void (state.language = { ...language }),
    /** Marks the screen mode that was last cast. */
    setExclusiveSwitch(name: (typeof screenSwitches)[number]) {
      for (const each of screenSwitches) state[each] = Number(each === name);
    },
  };
});
