/*
 * Lists the presets a speaker can use, and adds or deletes its custom wallpapers. White noises,
 * lyric backgrounds and clock styles come from tables shared by all speakers, while a custom
 * wallpaper belongs to one speaker by its deviceId. Listing takes the caller's own speaker through
 * ownSpeaker; adding and deleting go through onlineSpeaker.
 */
import { BackType, type speakerApi } from "@api/speaker";
import type { PresetLists, PresetType } from "@api/speakerModules";
import type { CallOf } from "../core/implement";
import { type Call, address, localized, refuse, text } from "../core/operation";
import { clockStyles } from "./presets/clockStyles";
import { lyricBackgrounds } from "./presets/lyricBackgrounds";
import { whiteNoises } from "./presets/whiteNoises";
import { customWallpapers, onlineSpeaker, ownSpeaker, wallpapersOf } from "./records";
import type { Preset, Speaker } from "./types";

type Api = typeof speakerApi;
type Reader = Pick<Call, "locale">;

/**
 * The id is just the place in the list, starting at 1, so reordering a table changes it. Commands
 * use presetKey instead.
 */
const toRow = ({ key, name, url, coverUrl }: Preset, index: number, call: Reader) => ({
  id: index + 1,
  presetKey: key,
  name: localized(...name, call),
  url,
  coverUrl: coverUrl ?? url,
});

/**
 * Each function returns an object with a property of its own, which lets getDevicePresets merge
 * the results without one replacing another.
 */
const lists: Record<PresetType, (call: Reader, speaker: Speaker) => PresetLists> = {
  white_noise: (call) => ({
    whiteNoises: whiteNoises.map((noise, index) => ({
      ...toRow(noise, index, call),
      artist: noise.artist && localized(...noise.artist, call),
      badge: noise.badge,
    })),
  }),
  lyric_background: (call) => ({ lyricBackgrounds: lyricBackgrounds.map((preset, index) => toRow(preset, index, call)) }),
  clock: (call) => ({ clockStyles: clockStyles.map((preset, index) => toRow(preset, index, call)) }),
  // A custom wallpaper's own id comes after toRow's and so replaces the place in the list;
  // deleteCustomPreset needs that id to find it.
  wallpaper: (call, speaker) => ({
    wallpapers: wallpapersOf(speaker).map((wallpaper, index) => ({
      ...toRow(wallpaper, index, call),
      mediaType: wallpaper.mediaType,
      ...(wallpaper.customId && { id: wallpaper.customId, custom: true }),
    })),
  }),
};

/** Without a type, the lists of all types. */
export function getDevicePresets(call: CallOf<Api["getDevicePresets"]>): { data: PresetLists } {
  const speaker = ownSpeaker(call, call.params.deviceId);
  // An empty type counts as none. An unknown type matches no list and gives an empty object, not a
  // refusal.
  const asked = Object.entries(lists).filter(([type]) => !call.query.type || type === call.query.type);
  return { data: Object.assign({}, ...asked.map(([, list]) => list(call, speaker))) };
}

export function addCustomPreset(call: CallOf<Api["addCustomPreset"]>) {
  const { deviceId } = onlineSpeaker(call, call.body.deviceId);
  const { resourceType, url, backType, name, coverUrl } = call.body;
  if (resourceType !== "wallpaper" || !address(url)) refuse("A picture or a video is required", "请提供图片或视频", call);
  // Any backType other than video, or none, makes it an image.
  const mediaType = backType === BackType.video ? "video" : "image";
  // A film added without a cover is listed with an empty coverUrl, not with the film's own
  // address.
  customWallpapers.add({ deviceId, mediaType, name: text(name, 100), url: address(url), coverUrl: address(coverUrl) });
}

export function deleteCustomPreset(call: CallOf<Api["deleteCustomPreset"]>) {
  const { deviceId } = onlineSpeaker(call, call.query.deviceId);
  const { type, resourceId } = call.params;
  // An unknown id gives undefined, which never equals the deviceId, so it gets the same refusal as
  // another speaker's item.
  const isOwn = type === "wallpaper" && customWallpapers.get(resourceId)?.deviceId === deviceId;
  if (!isOwn) refuse("Only your own items can be deleted", "只能删除自定义内容", call);
  customWallpapers.remove(resourceId);
}
