/*
 * Tests, through API calls, how a speaker's custom wallpapers are added, shown and deleted.
 * speakerWithFilm prepares a user with a speaker and one added video, and returns helpers for
 * listing and deleting. Each speaker gets its own phone number, so the tests don't share users.
 */
import { expect, test } from "vitest";
import { BackType } from "@api/speaker";
import type { WallpaperPreset } from "@api/speakerModules";
import { userWithSpeaker } from "./testing";

async function speakerWithFilm(phone: string) {
  const { user, deviceId, view } = await userWithSpeaker(phone);
  const list = async (): Promise<WallpaperPreset[]> => (await user.call(`GET /device/presets/${deviceId}?type=wallpaper`)).data.wallpapers;
  // Gives the reply's code, so a test can compare a refusal as a plain value.
  const remove = async (id: unknown) => (await user.call(`DELETE /device/preset/custom/wallpaper/${id}?deviceId=${deviceId}`)).code;
  await user.call("POST /device/preset/custom", {
    deviceId,
    resourceType: "wallpaper",
    url: "/media/uploads/a.mp4",
    backType: BackType.video,
  });
  // Taking the last item relies on custom wallpapers being listed after the official ones.
  return { user, deviceId, view, list, remove, film: (await list()).at(-1)! };
}

test("an added film can be shown; once it is deleted, the screen returns to the first official one", async () => {
  const { user, deviceId, view, remove, film } = await speakerWithFilm("13900019301");
  expect(film).toMatchObject({ custom: true, mediaType: "video", coverUrl: "" });
  await user.call("POST /device/media", { deviceId, type: "video", activeKey: film.presetKey });
  expect((await view()).video.key).toBe(film.presetKey);
  await remove(film.id);
  expect((await view()).video.key).toBe("video-1");
});

test("neither an official item nor one of another speaker can be deleted", async () => {
  const [own, other] = [await speakerWithFilm("13900019302"), await speakerWithFilm("13900019303")];
  const before = [await own.list(), await other.list()];
  // The first row of the list is an official wallpaper; the other id belongs to a film on the
  // second speaker.
  expect([await own.remove(before[0]![0]!.id), await own.remove(other.film.id)]).toEqual([500, 500]);
  // Comparing the lists too catches a deletion that reports 500 but still removes something.
  expect([await own.list(), await other.list()]).toEqual(before);
});
