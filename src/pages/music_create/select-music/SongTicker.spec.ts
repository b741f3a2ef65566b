/*
 * Mounts the song picker on a page of its own and works it through the DOM, with the song requests
 * replaced by short fixed lists. The page's `openerChannel` plays the opener: it hands in the
 * ticked songs and receives the final choice. The one test follows a single visit from the first
 * list to the button in the header.
 */
import { createPinia } from "pinia";
import { expect, onTestFinished, test, vi } from "vitest";
import { createApp, nextTick } from "vue";
import type { SongRow } from "@api/songs";
import { toast } from "@/kit/dialogs";
import { Page } from "@/kit/pages";
import { pageKey } from "@/kit/usePage";
import { translate } from "@/locale";
import SongTicker from "./SongTicker.vue";

vi.mock("@/request/songs", () => {
  const page = async (...ids: number[]) => ({ rows: ids.map((songId) => ({ songId, title: `song ${songId}` })), total: ids.length });
  return { getSongs: () => page(1, 2, 3), searchSongs: () => page(8, 9) };
});

const rows = () => [...document.querySelectorAll<HTMLElement>("[role=checkbox]")];

test("three ticks at most, the opener's among them, outlast a search and go back to the opener", async () => {
  const page = new Page({ path: "pages/music_create/select-music" }, {}, SongTicker);
  const sent: number[] = [];
  page.openerChannel.emit("commentData", [2]);
  page.openerChannel.on("selectSongs", (songs: SongRow[]) => sent.push(...songs.map(({ songId }) => songId)));
  const app = createApp(SongTicker).use(createPinia()).provide(pageKey, page);
  app.mount(document.body);
  onTestFinished(() => app.unmount());

  await vi.waitFor(() => expect(rows()).toHaveLength(3));
  // Song 1 joins the opener's song 2.
  rows()[0]!.click();
  Object.assign(document.querySelector("input")!, { value: "song" }).dispatchEvent(new Event("input"));
  await nextTick();
  document.querySelector("form")!.dispatchEvent(new Event("submit"));
  await vi.waitFor(() => expect(rows()).toHaveLength(2));
  // Song 8 is the third tick, so 9 is refused with the toast.
  for (const row of rows()) row.click();
  expect(toast.value?.text).toBe(translate("other.maxSelectedSongs"));

  document.querySelector<HTMLElement>("header .action")!.click();
  expect(sent).toEqual([1, 2, 8]);
});
