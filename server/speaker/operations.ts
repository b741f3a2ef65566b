/*
 * Connects the speaker API's operations to their handlers. Plain reads find the speaker with
 * ownSpeaker, while commands and module echoes go through onlineSpeaker. For most commands relay()
 * finds the speaker, lets the command work out the changes and then stores them. The shared
 * controls can delay an echo or mark the Bluetooth status as not updated.
 */
import { delay, union } from "es-toolkit";
import { speakerApi } from "@api/speaker";
import type { ModuleEcho, ModuleType } from "@api/speakerModules";
import { slowEchoDelay } from "@api/standInSpeaker";
import { implement } from "../core/implement";
import { type Call, address, refuse, text } from "../core/operation";
import { controls } from "../standIn/controls";
import { bindDevice, getDeviceBindings, unbindDevice } from "./binding";
import * as commands from "./commands";
import { detailOf, echoes, stateOf } from "./echoes";
import { addCustomPreset, deleteCustomPreset, getDevicePresets } from "./presetOperations";
import { onlineSpeaker, ownSpeaker, speakers, speakersOf } from "./records";
import type { Speaker, SpeakerState } from "./types";

/** The handler that passes a command on to the caller's speaker. */
function relay<CommandCall extends Pick<Call, "locale" | "requireUser"> & { body: { deviceId?: unknown } }>(
  command: (speaker: Speaker, call: CommandCall) => Partial<SpeakerState>,
) {
  return (call: CommandCall) => {
    const speaker = onlineSpeaker(call, call.body.deviceId);
    // The command runs to its end before update() is called, so a refusal inside it stores
    // nothing.
    speakers.update(speaker.deviceId, command(speaker, call));
  };
}

export const speakerOperations = implement(speakerApi, {
  getDeviceBindings,
  bindDevice,
  unbindDevice,
  getDeviceInfo: (call) => ({ data: detailOf(ownSpeaker(call, call.params.deviceId)) }),
  requestDeviceState: (call) => ({ data: stateOf(ownSpeaker(call, call.body.deviceId)) }),
  // playing is the stored state; updated turns false while controls has the speaker offline.
  getBluetoothStatus: (call) => ({ data: { playing: ownSpeaker(call, call.params.deviceId).playing, updated: !controls.speakerOffline } }),

  getDevicePresets,
  addCustomPreset,
  deleteCustomPreset,

  requestModuleEcho: async (call): Promise<{ data: ModuleEcho }> => {
    // The wait comes before the speaker is read, so the echo includes changes made in the
    // meantime.
    if (controls.slowEcho) await delay(slowEchoDelay);
    const speaker = onlineSpeaker(call, call.body.deviceId);
    const type = text(call.body.type);
    // Object.hasOwn ignores inherited names such as "toString", which the in operator would
    // accept. The cast below relies on this check.
    if (!Object.hasOwn(echoes, type)) refuse("The speaker has no such module", "设备没有该模块", call);
    return { data: [{ model: type, data: echoes[type as ModuleType](speaker, call) }] };
  },

  changeDevicePassword: relay(commands.password),
  postSystemSetting: relay(commands.systemSetting),
  postLyric: relay(commands.lyric),
  postWhiteNoise: relay(commands.whiteNoise),
  postBluetoothSetting: relay(commands.bluetooth),
  postWifiNetwork: relay(commands.wifi),
  postMediaControl: relay(commands.media),
  postClockStyle: relay(commands.clockStyle),
  switchDeviceSong: relay(commands.switchSong),
  postDeviceWeather: relay(commands.weather),
  postAlbumBackground: relay(commands.albumBackground),
  uploadAudio: (call) => {
    // No device id is read from the body, so the file goes to the first of the user's speakers.
    const { deviceId, audioFiles } = onlineSpeaker(call, speakersOf(call.requireUser().userId)[0]?.deviceId);
    const file = address(call.body.cosUrl) || refuse("An audio file is required", "请提供音频文件", call);
    // union leaves a file that is already listed in its old place. slice keeps the last 100, so
    // file 101 pushes out the oldest.
    speakers.update(deviceId, { audioFiles: union(audioFiles, [file]).slice(-100) });
  },
});
