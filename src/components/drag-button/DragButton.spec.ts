/*
 * Taps the floating button with a given track in a fresh store and checks what follows: a paused
 * song resumes and its page opens, a playing file only gets its page, and an empty track brings a
 * toast. Each test goes through `tap`, which returns the store and the topmost page. What the
 * button sends to the player is collected from the event bus in `commands`.
 */
import { createPinia } from "pinia";
import { beforeEach, expect, it } from "vitest";
import { type App, createApp, h } from "vue";
import { events } from "@/events";
import { toast } from "@/kit/dialogs";
import { Page, currentPages, installPages } from "@/kit/pages";
import { pageKey } from "@/kit/usePage";
import { storage } from "@/storage";
import { globalStore } from "@/store/global";
import type { MusicInfo } from "@api/songs";
import DragButton from "./DragButton.vue";

const player = "pages/music-detail-page/music-detail-page";
let commands: string[];
let app: App | undefined;

/** Taps the button with this track in the store. */
async function tap(track: MusicInfo, isPlaying: boolean) {
  // Removes the button of the previous test, since no hook does so after each one.
  app?.unmount();
  const pinia = createPinia();
  const store = globalStore(pinia);
  store.setMusicInfo(track);
  store.setPlayState(isPlaying);
  app = createApp(() => h(DragButton, { isDock: true })).use(pinia);
  app.provide(pageKey, new Page({ path: "test" }, {}, {}));
  const root = document.createElement("div");
  app.mount(root);
  root.querySelector("button")!.click();
  // Waits in real time, so that what the tap sets off has 320 ms to happen before the top page is
  // read.
  await new Promise((resolve) => setTimeout(resolve, 320));
  return { store, opened: currentPages().at(-1) };
}

beforeEach(() => {
  commands = [];
  for (const name of ["progressChanged", "toPlay"] as const) {
    // Listeners of earlier tests would push into the new array too, because they look up
    // `commands` when they run; each command would then be logged more than once.
    events.off(name);
    events.on(name, () => commands.push(name));
  }
  installPages({ routes: [{ path: player }], load: async () => ({}), homeTab: "" });
  storage.set("eqList", [125, 0, 0, 0, 0, 0, 0, 0, 0, 0]);
});

it("resumes a paused song and opens the player page", async () => {
  const { store, opened } = await tap({ songId: 5, fileUrl: "/a.mp3" }, false);
  expect(commands).toEqual(["progressChanged", "toPlay"]);
  expect([store.playState, store.playType, store.musicUrl]).toEqual([true, 0, "/a.mp3"]);
  expect(opened).toEqual({ route: player, query: { rid: "5" } });
});

// Without a `songId` the page is addressed by `albumid`, and the number 3 arrives in the query as
// the text "3".
it("opens the page of a file that plays without touching the player", async () => {
  const { opened } = await tap({ albumid: 3, musicUrl: "/b.mp3" }, true);
  expect(commands).toEqual([]);
  expect(opened).toEqual({ route: player, query: { albumid: "3" } });
});

it("shows a toast when there is nothing to play", async () => {
  // Counted before the tap, so the result doesn't depend on pages that are open already.
  const before = currentPages().length;
  await tap({}, false);
  expect(toast.value?.text).toBeTruthy();
  expect([commands.length, currentPages().length]).toEqual([0, before]);
});
