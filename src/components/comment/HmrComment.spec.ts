/*
 * Mounts the real comment panel on a fake `fetch` and works it through DOM events: `start` opens
 * it, `press` and `chooseDelete` use the long-press menu, and `write` sends a comment. `answer`
 * plays the server on the `stored` list, which tests also change directly to act as other users.
 * Results are read from the drawn rows and from the comment counts in the global store. Timers are
 * fake, so presses, replies and scrolling move on only as a test advances them.
 */
import type { FeedVideo } from "@api/feed";
import { delay } from "es-toolkit";
import { createPinia, setActivePinia } from "pinia";
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { type App, createApp, h, nextTick, reactive, ref } from "vue";
import { dialogs } from "@/kit/dialogs";
import { Page } from "@/kit/pages";
import { pageKey } from "@/kit/usePage";
import { translate } from "@/locale";
import { setServerClock } from "@/locale/serverClock";
import { settings } from "@/settings";
import { storage } from "@/storage";
import { globalStore } from "@/store/global";
import HmrComment from "./HmrComment.vue";

const me = 101;
const comment = (commentId: number, userId: number, totalReplies = 0) => ({
  commentId,
  userId,
  totalReplies,
  content: `comment ${commentId}`,
  nickName: `user ${userId}`,
  createdAt: "2026-01-01 12:00:00",
});

/** A fake server: newest first, ten per page. */
let stored: ReturnType<typeof comment>[];

function answer(method: string, path: string, query: URLSearchParams) {
  if (method === "DELETE") {
    // The slash keeps a short id from matching the end of a longer one: "/13" doesn't end with
    // "/3".
    stored = stored.filter(({ commentId }) => !path.endsWith(`/${commentId}`));
    return {};
  }
  if (method === "POST") {
    // The sent text is ignored here. A row that reads "Hello" is therefore the panel's local copy,
    // while one loaded from the server would read "comment 99".
    stored.unshift(comment(99, me));
    return { data: { commentId: 99 } };
  }
  // Page 2 starts at index 10 of the list as it is now, so a comment added or deleted between two
  // requests shifts the later pages.
  const start = (Number(query.get("pageNum")) - 1) * 10;
  return { rows: stored.slice(start, start + 10), total: stored.length };
}

let app: App;
/** The components that have been drawn again. */
const redrawn = new Set<string>();
/** The comments on songs 7 and 8 and on video 7. */
const counts = () => globalStore().homeList.map(({ song, video }) => (song ?? video)!.comments);
/**
 * Reactive, so that a test can move the open panel to another song or video without mounting it
 * again.
 */
const subject = reactive<{ type: "song" | "video"; id: number }>({ type: "song", id: 7 });
const panel = ref<InstanceType<typeof HmrComment>>();
const rows = () => [...document.querySelectorAll<HTMLElement>("article")];
const texts = () => rows().map((row) => row.querySelector("p")!.textContent!.trim());
const menu = () => [...document.querySelectorAll<HTMLElement>("[role=menuitem]")].map((entry) => entry.textContent!.trim());
/**
 * Needs at least one row on screen.
 */
const list = () => rows()[0]!.parentElement!;

/**
 * The default of 0 matches no user, so the viewer doesn't count as the song's author.
 */
async function start(songUserId = 0) {
  app = createApp(() =>
    h(HmrComment, {
      ref: panel,
      ...subject,
      songUserId,
      userInfo: { userId: me, nickName: "me" },
    }),
  );
  app.provide(pageKey, new Page({ path: "test" }, {}, {}));
  // Has to be registered before mounting. `updated` doesn't run for a first draw, so only
  // components drawn again are noted.
  app.mixin({
    updated() {
      redrawn.add(this.$options.__name);
    },
  });
  app.mount(document.body.appendChild(document.createElement("div")));
  panel.value!.open();
  // Time for the panel to open and the first page to arrive.
  await vi.advanceTimersByTimeAsync(600);
}

/**
 * Holds for 450 ms by default, which is long enough to open the menu; `move` shifts the finger
 * down by that many pixels first.
 */
async function press(row: HTMLElement, { time = 450, move = 0 } = {}) {
  const touch = (type: string, clientY: number) =>
    row.dispatchEvent(Object.assign(new Event(type, { bubbles: true, cancelable: true }), { touches: [{ clientX: 50, clientY }] }));
  touch("touchstart", 100);
  if (move) touch("touchmove", 100 + move);
  await vi.advanceTimersByTimeAsync(time);
  touch("touchend", 100 + move);
}

/**
 * Only for a comment that the viewer may delete, since otherwise the last entry is Copy. It leaves
 * the confirmation open, for the test to answer through `dialogs`.
 */
async function chooseDelete(row: HTMLElement) {
  await press(row);
  [...document.querySelectorAll<HTMLElement>("[role=menuitem]")].at(-1)!.click();
}

function write(text: string) {
  const field = document.querySelector("textarea")!;
  field.value = text;
  // Setting `value` from code fires no event, so the field's model learns of the text only through
  // this one.
  field.dispatchEvent(new Event("input"));
  document.querySelector("form")!.dispatchEvent(new Event("submit", { cancelable: true }));
}

beforeEach(() => {
  Object.assign(subject, { type: "song", id: 7 });
  vi.useFakeTimers();
  // The tests compare menu entries and the placeholder with English text.
  storage.set("locale", "en");
  storage.set("user-id", me);
  setActivePinia(createPinia());
  // The video has the same id as the first song, so a count that goes by id alone would change the
  // wrong entry.
  const video = { mvId: 7, comments: 20 } as FeedVideo;
  globalStore().homeList = [{ song: { songId: 7, comments: 20 } }, { song: { songId: 8, comments: 20 } }, { video }];
  stored = [comment(3, me, 2), comment(2, 102), comment(1, me)];
  // Replaces only `fetch`, so the app's own request code runs in these tests.
  vi.stubGlobal("fetch", async (address: string, { method = "GET" }: RequestInit) => {
    const { pathname, searchParams } = new URL(address, "http://app.test");
    return new Response(JSON.stringify({ code: 200, ...answer(method.toUpperCase(), pathname, searchParams) }));
  });
});

afterEach(() => {
  app.unmount();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test("a long press opens the menu, with Delete only where the user may delete", async () => {
  await start();
  await press(rows()[0]!);
  expect(menu()).toEqual(["Reply", "Copy", "Delete"]);
  list().dispatchEvent(new Event("scroll"));
  // A press right after scrolling opens no menu, as a later test shows, so the next one has to
  // wait.
  await vi.advanceTimersByTimeAsync(500);
  expect(menu()).toEqual([]);
  await press(rows()[1]!);
  expect(menu()).toEqual(["Reply", "Copy"]);
});

test("a letter, the menu and the choice of a comment to answer draw no row again", async () => {
  await start();
  // Loading has drawn the rows; only what happens from here on counts.
  redrawn.clear();
  const field = document.querySelector("textarea")!;
  field.value = "H";
  field.dispatchEvent(new Event("input"));
  await press(rows()[0]!);
  document.querySelector<HTMLElement>("[role=menuitem]")!.click();
  await nextTick();
  // Shows that the choice has taken effect, so the check below doesn't pass just because nothing
  // happened.
  expect(field.placeholder).toBe("Reply @user 101");
  expect([...redrawn]).toEqual(expect.not.arrayContaining(["CommentRow"]));
});

test("the author of the song may delete every comment", async () => {
  await start(me);
  await press(rows()[1]!);
  expect(menu()).toContain("Delete");
});

test.each([
  ["a tap", () => press(rows()[0]!, { time: 200 })],
  ["a finger that moves", () => press(rows()[0]!, { move: 20 })],
  [
    "a finger that stops the scrolling list",
    () => {
      list().dispatchEvent(new Event("scroll"));
      return press(rows()[0]!);
    },
  ],
  [
    "a press while writing",
    () => {
      document.querySelector("textarea")!.dispatchEvent(new Event("focus"));
      return press(rows()[0]!);
    },
  ],
])("%s opens no menu", async (_, gesture) => {
  await start();
  await gesture();
  expect(menu()).toEqual([]);
});

test("deleting removes the chosen comment and its replies, even if new comments were added meanwhile", async () => {
  await start();
  await chooseDelete(rows()[0]!);
  write("Hello");
  await vi.advanceTimersByTimeAsync(100);
  // The chosen comment has moved from the first row to the second, so deleting by position would
  // now hit "Hello".
  expect(texts()).toEqual(["Hello", "comment 3", "comment 2", "comment 1"]);

  dialogs[0]!.answer(true as never);
  await vi.advanceTimersByTimeAsync(100);
  expect(texts()).toEqual(["Hello", "comment 2", "comment 1"]);
  // 20, plus 1 for "Hello", minus 3 for the comment and its two replies.
  expect(counts()).toEqual([18, 20, 20]);
});

test.each([
  ["song", { id: 8 }],
  ["video, whose id is the same,", { type: "video" }],
] as const)("a comment that is sent slowly doesn't land on the next %s", async (_, next) => {
  await start();
  // Keeps the stub from `beforeEach`, to which the slower one below passes its requests.
  const server = fetch;
  vi.stubGlobal("fetch", async (...request: Parameters<typeof fetch>) => {
    const reply = await server(...request);
    if (request[1]?.method?.toUpperCase() === "POST") await delay(1000);
    return reply;
  });
  write("Hello");
  await vi.advanceTimersByTimeAsync(100);
  // From here on the server holds the list of the next subject.
  stored = [comment(5, 102)];
  Object.assign(subject, next);
  await vi.advanceTimersByTimeAsync(1500);
  // The new list stays as loaded, while the late comment still counts for song 7, where it was
  // written.
  expect([texts(), counts()]).toEqual([["comment 5"], [21, 20, 20]]);
});

test("a comment that arrives after the panel has closed counts; what is typed meanwhile stays", async () => {
  await start();
  const server = fetch;
  vi.stubGlobal("fetch", async (...request: Parameters<typeof fetch>) => {
    // The text is sent before this delay, so what is typed below comes after it.
    if (request[1]?.method?.toUpperCase() === "POST") await delay(1000);
    return server(...request);
  });
  write("Hello");
  const field = document.querySelector("textarea")!;
  field.value = "Hello, and more";
  field.dispatchEvent(new Event("input"));
  await vi.advanceTimersByTimeAsync(1500);
  // Only the sent "Hello" is taken off the front of the field.
  expect([counts()[0], field.value]).toEqual([21, ", and more"]);
  write("Bye");
  await vi.advanceTimersByTimeAsync(100);
  // The reply is still some 900 ms away, so the count has to change without the panel.
  app.unmount();
  await vi.advanceTimersByTimeAsync(1500);
  expect(counts()[0]).toBe(22);
});

test("no comment shows twice when the list shifts between pages", async () => {
  stored = Array.from({ length: 34 }, (_, index) => comment(40 - index, me));
  await start();
  const scroll = async () => {
    list().dispatchEvent(new Event("scroll"));
    await vi.advanceTimersByTimeAsync(1000);
  };
  const somebodyElses = comment(50, 102);
  // Page 1 held comments 40 to 31. Now page 2 begins with 31 again, which must not show twice.
  stored.unshift(somebodyElses);
  await scroll();
  // Deletes comment 38, which moves the rest up by one. Comment 21, next after the 22 that ended
  // page 2, now lies on page 2 itself, so going straight on to page 3 would miss it.
  await chooseDelete(rows()[2]!);
  dialogs[0]!.answer(true as never);
  await vi.advanceTimersByTimeAsync(100);
  for (let page = 2; page < 6; page += 1) await scroll();
  // The other user's comment came in above the first page after that had loaded, so it isn't
  // expected here.
  expect(texts()).toEqual(stored.filter((one) => one !== somebodyElses).map(({ content }) => content));
});

test("a comment is from just now when it is sent, also to a server whose time zone and clock are far ahead", async () => {
  const { serverTimeZone } = settings;
  // `settings` is shared by the tests, so the old time zone has to come back even if this one
  // fails.
  onTestFinished(() => void Object.assign(settings, { serverTimeZone }));
  Object.assign(settings, { serverTimeZone: "Pacific/Kiritimati" });
  // One hour ahead of the device. Reading the new comment's time in the server's zone, or against
  // the device's clock, would not give "just now".
  setServerClock(new Date(Date.now() + 3_600_000).toUTCString());
  await start();
  write("Lovely");
  await vi.advanceTimersByTimeAsync(100);
  expect(rows()[0]!.querySelector("time")!.textContent).toBe(translate("other.justNow"));
});
