/*
 * Mounts a small Vue app around the real page stack, with one logging component behind every
 * route, and compares the order of hooks and what remains on the stack. The stack, the tabs and
 * `log` outlive each test. So each test starts by switching to the home tab, which clears away the
 * pages of the previous one, and only then empties the log.
 */
import { type Ref, createApp, defineComponent, h, nextTick, ref } from "vue";
import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import PageFrame from "./PageFrame.vue";
import { launchApp, moveApp } from "./appLife";
import { closePages, currentPages, installPages, openPage, pagesInDocument, relaunch, replacePage, switchTab, systemBack } from "./pages";
import { pageUrl } from "./pageTypes";
import { onBackPress, onPageHide, onPageReady, onPageShow, onPageUnload, onTabLeave, useOverlay, usePage } from "./usePage";

/**
 * Declares the page for the type checker: `n` is a number when an address is built, but reaches
 * the page as text.
 */
declare module "./pageTypes" {
  interface PageTypes {
    song: { query: { n?: number; fails?: string }; receives: { question: string }; sends: { answer: string } };
  }
}

const log: string[] = [];
/** Of every page that has loaded: its `usePage()`, and a sheet that is open while true. */
const loaded: (ReturnType<typeof usePage> & { sheet: Ref<boolean> })[] = [];
/**
 * What the back handler of every page returns; true means that the page has taken the press.
 */
let takesBack = false;
const screen = document.createElement("div");

function fail(): never {
  throw new Error("planted");
}

/** A page that logs its hooks. */
const page = defineComponent(() => {
  const use = usePage<"song">();
  const { route, query, channel } = use;
  const sheet = ref(false);
  useOverlay(
    () => sheet.value,
    () => (sheet.value = false),
  );
  loaded.push({ ...use, sheet });
  const name = route + (query.n ?? "");
  log.push(`${name} load`);
  onPageShow(() => log.push(`${name} show`));
  onPageReady(() => log.push(`${name} ready`));
  onPageHide(() => log.push(`${name} hide`));
  onTabLeave(() => log.push(`${name} left`));
  onPageUnload(() => log.push(`${name} unload`));
  onBackPress(() => takesBack);
  channel.on("question", (text) => channel.emit("answer", `${text}!`));
  // Fails only after the hooks are registered, so a broken page still has a back handler that
  // could swallow the press.
  if (query.fails === "setup") fail();
  if (query.fails === "show") onPageShow(fail);
  return () => (query.fails === "render" ? fail() : h("p", name));
});

const routes = [
  { path: "entry", isQuit: true },
  { path: "home", isTab: true, isQuit: true },
  { path: "shop", isTab: true, isQuit: true },
  { path: "song" },
  { path: "login", backToHomeTab: true },
];

beforeAll(async () => {
  installPages({ routes, load: async () => page, homeTab: "/home" });
  launchApp();
  // Keyed by id, not by route, because the same route may be open twice.
  const app = createApp(() => pagesInDocument.map((open) => h(PageFrame, { key: open.id, page: open, backLabel: "Back" })));
  app.config.errorHandler = () => undefined;
  app.mount(screen);
});

beforeEach(async () => {
  await switchTab("/home");
  takesBack = false;
  log.length = 0;
});

const stack = () => currentPages().map(({ route, query }) => route + (query.n ?? ""));

test("a page loads, shows once and is ready; the page below hides, and shows again when it closes", async () => {
  await openPage("/song?n=1");
  expect(log).toEqual(["home hide", "song1 load", "song1 show", "song1 ready"]);
  await closePages();
  // Skips the four lines logged while opening. The closed page gets no hide, since `unload` clears
  // `shown` before the page below is settled.
  expect(log.slice(4)).toEqual(["song1 unload", "home show"]);
});

test("the same route lies on the stack twice, and several pages close at once", async () => {
  await openPage("/song?n=1");
  await openPage("/song?n=2");
  expect(stack()).toEqual(["home", "song1", "song2"]);
  // Asking for more than there is stops at the lowest page: with three on the stack, the splice
  // starts at max(1, 3 - 5) = 1. The top page unloads first.
  await closePages(5);
  expect(stack()).toEqual(["home"]);
  expect(log.filter((line) => line.endsWith("unload"))).toEqual(["song2 unload", "song1 unload"]);
});

test("tab pages load once and stay; switching closes what lies above them", async () => {
  await openPage("/song");
  await switchTab("/shop");
  await switchTab("/home");
  await switchTab("/shop");
  // Shop logs its load once although it is shown twice. It is told that its tab is left before it
  // hides, because `showTab` runs that hook before `settleShown`.
  expect(log.filter((line) => /shop|unload/.test(line))).toEqual([
    "song unload",
    "shop load",
    "shop show",
    "shop ready",
    "shop left",
    "shop hide",
    "shop show",
  ]);
});

test("a replaced page unloads, a tab page too", async () => {
  await replacePage("/song");
  expect(stack()).toEqual(["song"]);
  expect(log).toEqual(["home unload", "song load", "song show", "song ready"]);
});

test("a relaunch leaves its page alone on the stack, and unloads every other but the home tab", async () => {
  await switchTab("/shop");
  await openPage("/song?n=1");
  await relaunch("/song?n=2");
  expect(stack()).toEqual(["song2"]);
  // Shop is a tab page, so the first pass over the closed pages spares it; `unloadHiddenTabs` then
  // unloads it after song1. Home stays loaded.
  expect(log.filter((line) => line.endsWith("unload"))).toEqual(["song1 unload", "shop unload"]);
});

test("unknown pages and pushed tab pages leave everything as it is", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => undefined);
  expect(await openPage("/nowhere")).toBeUndefined();
  await openPage("/shop");
  expect(stack()).toEqual(["home"]);
});

test("opener and page talk over their channel, however late one of them listens", async () => {
  const channel = await openPage(pageUrl("song"));
  channel!.emit("question", "here");
  // The opener starts listening only after it has asked, so the channel has to hold the answer
  // until then.
  const answer = vi.fn();
  channel!.on("answer", answer);
  expect(answer).toHaveBeenCalledExactlyOnceWith("here!");
});

test("a back press while a page is opening closes that page, and no other", async () => {
  await openPage("/song?n=1");
  // Not awaited, so both presses arrive while the navigation is busy. They merge into one delayed
  // press, which closes song2 and leaves song1.
  const opening = openPage("/song?n=2");
  systemBack();
  systemBack();
  await opening;
  await vi.waitFor(() => expect(stack()).toEqual(["home", "song1"]));
  expect(log).toContain("song2 unload");
});

test("the system's back press asks the page, goes back, opens the home tab, or leaves the app", async () => {
  await openPage("/song");
  takesBack = true;
  systemBack();
  expect(stack()).toEqual(["home", "song"]);
  takesBack = false;
  // With no navigation queued, `navigate` runs its step at once, so the stack has already changed
  // when `systemBack` returns.
  systemBack();
  expect(stack()).toEqual(["home"]);
  await replacePage("/login");
  systemBack();
  // Replacing home unloaded it, so going back from login has to load it anew, which takes time.
  await vi.waitFor(() => expect(stack()).toEqual(["home"]));
  log.length = 0;
  systemBack();
  expect(log).toEqual(["home hide"]);
  moveApp(true);
  expect(log).toEqual(["home hide", "home show"]);
});

test("back from any other lone page, such as maintenance, leaves the app instead of entering it", async () => {
  await replacePage("/song");
  await closePages();
  systemBack();
  expect([stack(), log.at(-1)]).toEqual([["song"], "song hide"]);
  // Brings the app to the front again; in the background no page would get its show hook in later
  // tests.
  moveApp(true);
});

test.each(["setup", "render"])("a page that throws in %s still shows a way back", async (fails) => {
  await openPage(`/song?fails=${fails}`);
  // The page's own handler would take the press, yet the arrow must still close the page.
  takesBack = true;
  // A page closed with an animation stays in the document for 340 ms, so its arrow has to be ruled
  // out.
  const arrow = await vi.waitUntil(() => screen.querySelector<HTMLElement>(".page:not(.leaving) [aria-label=Back]"));
  arrow.click();
  expect(stack()).toEqual(["home"]);
});

test("a hook that throws doesn't abort the navigation", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  expect(await openPage("/song?fails=show")).toBeDefined();
  expect(log.at(-1)).toBe("song ready");
});

test("backIfOnTop closes its own page only, and only once", async () => {
  await openPage("/song?n=1");
  await openPage("/song?n=2");
  const [first, second] = loaded.slice(-2).map(({ backIfOnTop }) => backIfOnTop);
  vi.useFakeTimers();
  // Song1 is covered, so its call closes nothing. Song2 asks twice: nothing may happen by 999 ms,
  // and by 1999 ms one page has gone, not two.
  first!();
  second!({ delay: 1000 });
  second!({ delay: 1000 });
  await vi.advanceTimersByTimeAsync(999);
  expect(stack()).toEqual(["home", "song1", "song2"]);
  await vi.advanceTimersByTimeAsync(1000);
  expect(stack()).toEqual(["home", "song1"]);
  vi.useRealTimers();
});

test("what a page opens after a wait opens only while the user stays on it", async () => {
  await openPage("/song?n=1");
  const { openIfOnTop, sheet } = loaded.at(-1)!;
  // Tells whether the page may open something, and whether a sheet set to open is still open one
  // tick later.
  async function isAllowed() {
    sheet.value = true;
    await nextTick();
    const isShown = sheet.value;
    sheet.value = false;
    return [openIfOnTop(() => true) ?? false, isShown];
  }
  expect(await isAllowed()).toEqual([true, true]);
  const opening = openPage("/song?n=2");
  // Song1 is still on top while song2 loads, but it is the departure of a running navigation and
  // so no longer counts as staying.
  expect(openIfOnTop(() => true)).toBeUndefined();
  await opening;
  expect(await isAllowed()).toEqual([false, false]);
  await closePages();
  expect(await isAllowed()).toEqual([true, true]);
  await closePages();
  expect(openIfOnTop(() => true)).toBeUndefined();
});

test("pageUrl carries any text to the page, and leaves out missing values", async () => {
  // Mixes characters that have a meaning in an address with text that already looks escaped: `%20`
  // must arrive as three characters, not as a space.
  const fails = "a&b=c?#+%20 雾";
  await openPage(pageUrl("song", { fails, n: undefined }));
  expect(currentPages().at(-1)).toEqual({ route: "song", query: { fails } });
  // @ts-expect-error -- the page declares no such parameter
  pageUrl("song", { misspelt: 1 });
});
