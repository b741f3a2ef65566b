/*
 * Covers the filter for scanned songs and the way the list outlives a restart. Short lists stay
 * under one storage key, long ones go to a file on a fake disk, and `restart` builds a new store
 * that reads both again.
 */
import { createPinia } from "pinia";
import { expect, test, vi } from "vitest";
import { storage } from "@/storage";
import { localMusicStore } from ".";
import { type LocalMusicItem, filterLocalMusicList } from "./items";

vi.mock("@/kit/disk", () => {
  // Shared by all stores in these tests, so a file written before a restart can be read after it.
  const disk = new Map<string, File>();
  return {
    readFromDisk: async (path: string) => disk.get(path),
    writeToDisk: async (path: string, file: File) => disk.set(path, file),
    removeFromDisk: async (path: string) => disk.delete(path),
  };
});

const song = (fields: Partial<LocalMusicItem> = {}): LocalMusicItem => ({
  path: "/storage/a.mp3",
  name: "a.mp3",
  format: "MP3",
  ...fields,
});

const restart = () => localMusicStore(createPinia());

test.each<[Partial<LocalMusicItem>, boolean]>([
  [{}, true],
  [{ path: "" }, false],
  [{ path: "file:///%53ystem/Media/Audio/a.ogg" }, false],
  [{ path: "/%53ystem/a.ogg" }, true],
  [{ path: "file:///storage/100%.mp3" }, true],
  [{ path: "/data/app/files/a.mp3" }, false],
  [{ path: "/storage/data/Notifications/a.mp3" }, true],
  [{ path: "/storage/media/audio/notifications/a.mp3" }, false],
  [{ uri: "content://media/INTERNAL/audio/1" }, false],
  [{ uri: "content://media/external/audio/1" }, true],
  [{ size: 102_399 }, false],
  [{ duration: 2999 }, false],
  [{ size: 102_400, duration: 3000 }, true],
])("the filter keeps %j: %s", (fields, isKept) => {
  expect(filterLocalMusicList([song(fields)])).toHaveLength(isKept ? 1 : 0);
});

// "Unknown Artist" is chosen before cleaning empties it, so the author "Mira" isn't used instead.
test("the first of the three artist fields is cleaned and fills all of them", () => {
  expect(filterLocalMusicList([song({ singer: " Mira " }), song({ artist: "Unknown Artist", author: "Mira" })])).toMatchObject([
    { artist: "Mira", author: "Mira", singer: "Mira" },
    { artist: "", author: "", singer: "" },
  ]);
});

test("a stored ringtone is dropped from the stored list too", () => {
  storage.set("locaMusic", [song(), song({ path: "/system/media/audio/ring.ogg" })]);
  expect(restart().list).toHaveLength(1);
  expect(storage.get("locaMusic")).toHaveLength(1);
});

test("a long list survives restarts outside the key-value store, with changes made before it was read", async () => {
  await restart().replaceWithScan(Array.from({ length: 5000 }, (_, index) => song({ path: `/storage/${index}.mp3` })));
  expect(JSON.stringify(storage.get("locaMusic")).length).toBeLessThan(10_000);

  const first = restart();
  // Only 40 rows may be loaded here. Both edits wait for the other 4960, or saving would cut the
  // list short.
  await Promise.all([first.remove([first.list[0]!]), first.markUnavailable(first.list[1]!)]);

  const second = restart();
  await expect.poll(() => second.list.length).toBe(4999);
  expect(second.list[0]).toMatchObject({ path: "/storage/1.mp3", unavailable: true });
});
