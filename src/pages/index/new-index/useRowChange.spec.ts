/*
 * Drives the feed's row logic through a real pager, with a fake player that records what it loads
 * and a fake server that records which pages are asked for. Tests move rows either by a simulated
 * swipe or by setting the store's index, which the pager reports back as a change. Then they
 * advance the fake clock past the 200 ms debounce and the 200 or 800 ms wait before the next page.
 * Every test has to open the feed first, as the cleanup unmounts its app.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { type App, createApp, h } from "vue";
import RowPager from "@/components/row-pager/RowPager.vue";
import { loading } from "@/kit/dialogs";
import { Page } from "@/kit/pages";
import { pageKey } from "@/kit/usePage";
import { startTrack } from "@/services/player/controls";
import { prepareFirstRow } from "@/services/player/feed";
import { openSingleSongInPlayer } from "@/services/player/openSong";
import { startOn } from "@/services/player/testing";
import { apiRequest } from "@/request";
import { storage } from "@/storage";
import type { HomeFeedItem } from "@/store/global/feed";
import { seekSong } from "./feedPlayer";
import { useRowChange } from "./useRowChange";

/**
 * The file's name carries the id, so a list of loaded files tells which songs were started.
 */
const song = (songId: number): HomeFeedItem => ({ song: { songId, title: `Song ${songId}`, fileUrl: `/${songId}.mp3` } });
const songs = (from: number, count: number) => Array.from({ length: count }, (_, index) => song(from + index));
const advance = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

/** What was asked of the feed: "mode:page". A mode's songs are numbered from a hundred times its tag. */
const asked: string[] = [];
vi.mock("@/request", () => ({
  apiRequest: vi.fn(async ({ data }: { data: { tagId: number | ""; pageNum: number } }) => {
    // The default mode has an empty tag, which Number turns into 0 and the log shows as "default".
    const [tag, page] = [Number(data.tagId), data.pageNum];
    asked.push(`${tag || "default"}:${page}`);
    // Page 1 of the default mode gives songs 1 to 10, and page 2 of mode 5 gives 511 to 520, so no
    // page repeats another's ids.
    return { code: 200, rows: songs(tag * 100 + page * 10 - 9, 10) };
  }),
}));

let app: App;
/**
 * Set while the app's setup runs, because the composable registers watchers and cleanup that need
 * a component's scope.
 */
let feed: ReturnType<typeof useRowChange>;

/** The feed's pager on a phone whose player works, with songs 1 to 10. */
async function openFeed() {
  const phone = startOn("android");
  phone.store.isHomePlay = true;
  await phone.store.loadHomeData();
  await advance(1000);
  app = createApp({
    setup() {
      feed = useRowChange();
      const slot = ({ row }: { row: HomeFeedItem }) => h("p", row.song!.title);
      return () =>
        h(RowPager, { rows: phone.store.homeList, current: phone.store.swiperCurrent, onChange: feed.swiperChange }, { default: slot });
    },
  });
  app.provide(pageKey, new Page({ path: "test" }, {}, {}));
  app.mount(document.body.appendChild(document.createElement("div")));
  // Drops the request for the first page, so tests list only what they cause themselves. The array
  // is emptied in place since the mock keeps pushing to it.
  asked.length = 0;
  return phone;
}

/**
 * Compares the whole text, so "Song 7" doesn't match "Song 75". Gives undefined when the pager
 * hasn't rendered the row.
 */
const shown = (title: string) => [...document.querySelectorAll("p")].find((row) => row.textContent === title);

/** A finger flicks the next row onto the screen. */
function swipe() {
  const pager = document.querySelector(".row-pager")!;
  const steps = [
    ["touchstart", 600],
    ["touchmove", 580],
    ["touchmove", 400],
    ["touchend", 400],
  ] as const;
  // The finger moves up 200 pixels within 48 ms. The touches are added to a plain event, while
  // timeStamp is read-only and has to be redefined; without it the gesture's speed would not
  // follow these steps.
  steps.forEach(([type, clientY], step) => {
    const event = Object.assign(new Event(type, { cancelable: true }), { touches: [{ clientX: 0, clientY }] });
    pager.dispatchEvent(Object.defineProperty(event, "timeStamp", { value: step * 16 }));
  });
}

beforeEach(() => {
  vi.useFakeTimers();
  // Whatever transform is passed in, the stub reports a vertical offset of 0, as for a pager at
  // rest.
  vi.stubGlobal(
    "DOMMatrixReadOnly",
    class {
      f = 0;
    },
  );
  localStorage.clear();
});
// Unmounting ends the composable's scope, which cancels its debounce and timers before the next
// test.
afterEach(() => app.unmount());

test("row changes are debounced: only the row where swiping stops plays", async () => {
  const { player, store } = await openFeed();
  swipe();
  // Shorter than the 200 ms debounce, so the second swipe restarts the wait. It ends 200 ms after
  // that swipe, which is why nothing is loaded at 190 ms.
  await advance(150);
  swipe();
  await advance(190);
  expect(player.loads).toEqual([]);
  await advance(1000);
  expect(player.loads).toEqual(["/3.mp3"]);
  expect([store.swiperCurrent, store.isPlay, store.playState]).toEqual([2, true, true]);
});

// A single swipe loads after 200 + 200 = 400 ms, within the 450 allowed. The third swipe of a
// burst makes it 200 + 800 = 1000 ms, which the waits of 950 and 1050 enclose.
test.each([
  { name: "before the last row nothing is loaded", from: 7, swipes: 1, wait: 5000, pages: [] },
  { name: "on the last row the next page comes at once", from: 8, swipes: 1, wait: 450, pages: ["default:2"] },
  { name: "after a burst it waits a little", from: 6, swipes: 3, wait: 950, pages: [] },
  { name: "after a burst it loads within a second", from: 6, swipes: 3, wait: 1050, pages: ["default:2"] },
])("$name", async ({ from, swipes, wait, pages }) => {
  const { store } = await openFeed();
  store.swiperCurrent = from;
  // Setting the index counts as a row change too. A pause longer than a second keeps it out of the
  // burst that follows.
  await advance(2000);
  for (let count = 1; count <= swipes; count += 1) {
    swipe();
    // Longer than the debounce, so each swipe is counted, and shorter than a second, so the count
    // goes on.
    if (count < swipes) await advance(250);
  }
  await advance(wait);
  expect(asked).toEqual(pages);
});

test("resuming by the slider sends the stored equaliser first", async () => {
  const { player, store } = await openFeed();
  prepareFirstRow();
  await advance(300);
  // Stored only after the row was prepared, so the gains have to be read when playback resumes.
  storage.set("eqList", [125, 250]);
  seekSong(store.musicInfo, 0.5);
  expect(player.commands.slice(-3)).toEqual(["seek 100", "gains 125,250", "play"]);
});

test("a trimmed feed goes on with the row that is on screen", async () => {
  const { player, store } = await openFeed();
  // Ten rows and 65 more make 75, so index 74 is Song 75, the last row.
  store.homeList.push(...songs(11, 65));
  store.swiperCurrent = 74;
  await advance(300);
  const row = shown("Song 75");
  expect(row).toBeDefined();
  // The next page makes the feed too long.
  await advance(3000);
  // Ten rows before the current one, the row itself and ten new ones are left: 10 + 1 + 10 = 21.
  expect([store.homeList.length, store.swiperCurrent]).toEqual([21, 10]);
  // The same element, not just the same title: trimming must not build the visible row anew, nor
  // load its track again.
  expect(shown("Song 75")).toBe(row);
  expect(player.loads).toEqual(["/75.mp3"]);
});

test("another listening mode starts from its first row, and pages on from there", async () => {
  const { player, store } = await openFeed();
  store.swiperCurrent = 9;
  await advance(500);
  const change = feed.changeListenMode(5);
  // The loading display appears at once, before the request has been answered.
  expect(loading.value).not.toBeNull();
  await change;
  expect(loading.value).toBeNull();
  await advance(1300);
  expect([store.swiperCurrent, player.loads.at(-1)]).toEqual([0, "/501.mp3"]);
  // The mode is compared as a string, so "5" equals the 5 already set and asks for nothing.
  await feed.changeListenMode("5");
  store.swiperCurrent = 9;
  await advance(500);
  expect(asked).toEqual(["default:2", "5:1", "5:2"]);
});

test("the next user's feed pages on from its own first page", async () => {
  const { store } = await openFeed();
  storage.set("user-id", 7);
  // Brings the first user to page 2. If that number outlived the user, the last check would see
  // page 3.
  store.swiperCurrent = 9;
  await advance(1500);
  storage.remove("user-id");
  await store.loadHomeData();
  await advance(1000);
  asked.length = 0;
  store.swiperCurrent = 9;
  await advance(500);
  expect(asked).toEqual(["default:2"]);
});

test("a mode whose request fails keeps the rows, and plays from the first", async () => {
  const { player, store } = await openFeed();
  store.swiperCurrent = 3;
  await advance(300);
  vi.mocked(apiRequest).mockRejectedValueOnce(new Error("offline"));
  vi.spyOn(console, "warn").mockReturnValue();
  await feed.changeListenMode(5);
  await advance(300);
  // The new mode stays selected though its request failed. The old rows remain, so the index goes
  // back to 0 and Song 1 plays.
  expect([store.listeningMode, store.swiperCurrent, player.loads.at(-1), loading.value]).toEqual([5, 0, "/1.mp3", null]);
});

test("a mode that loads late doesn't replace a song that was started on another page meanwhile", async () => {
  const { player, store } = await openFeed();
  store.swiperCurrent = 3;
  await advance(300);
  const change = feed.changeListenMode(5);
  // Another song takes over the player while the mode is being changed. The feed still returns to
  // its first row, but must not start it.
  await openSingleSongInPlayer({ songId: 77, fileUrl: "/77.mp3" });
  startTrack();
  await change;
  await advance(1000);
  expect([store.swiperCurrent, player.loads.at(-1), store.playState]).toEqual([0, "/77.mp3", true]);
});

// Removing index 4 moves Song 6 into its place. Index 9 is the last, so the index drops to 8 and
// Song 9 plays.
test.each([
  [4, "/6.mp3", 4],
  [9, "/9.mp3", 8],
])("removing the current row plays its neighbour: row %i", async (index, url, current) => {
  const { player, store } = await openFeed();
  store.swiperCurrent = index;
  // Enough for the debounce, but short of the 400 ms after which page 2 would arrive and row 9
  // would no longer be the last.
  await advance(300);
  feed.removeCurrentRow();
  await advance(300);
  expect([player.loads.at(-1), store.swiperCurrent, store.isPlay]).toEqual([url, current, true]);
});

test("blocking an author leaves the row on screen, and loads more when no other follows", async () => {
  const { player, store } = await openFeed();
  store.swiperCurrent = 5;
  await advance(1500);
  // Songs 5 to 10 get the blocked author, including Song 6, which is on screen.
  for (const [index, { song: work }] of store.homeList.entries()) work!.userId = index > 3 ? 102 : 101;
  store.removeAuthor("102");
  await advance(1500);
  expect(store.homeList.map(({ song: work }) => work!.songId)).toEqual([
    1,
    2,
    3,
    4,
    6,
    ...songs(11, 10).map(({ song: work }) => work!.songId),
  ]);
  // Song 6 is now the fifth and last row, so page 2 follows it. A single load shows that its
  // playback wasn't restarted.
  expect([store.swiperCurrent, player.loads]).toEqual([4, ["/6.mp3"]]);
});
