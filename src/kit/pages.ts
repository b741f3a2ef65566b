import { throttle } from "es-toolkit";
import { type Component, markRaw, nextTick, shallowReactive, shallowRef, watch } from "vue";
import { appInFront, moveApp } from "./appLife";
import { type PageChannel, createChannel } from "./channel";
import { catchSecondTap } from "./doubleTap";
import type { OpenerEnd, PageUrl } from "./pageTypes";
import { type Query, parseUrl } from "./url";

/**
 * The pages of the app live on a stack, not behind a URL router: the same route may lie on it
 * twice, and a covered page stays alive. Tab pages are loaded once and kept when another tab shows.
 */

export type OpeningAnimation = "pop-in" | "slide-in-bottom" | "none";
export type ClosingAnimation = "pop-out" | "slide-out-bottom" | "none";

export interface PageRoute {
  /** The path without a leading slash. */
  path: string;
  /** Back leaves the app instead of returning to an earlier page. */
  isQuit?: boolean;
  isTab?: boolean;
  /** Back opens the home tab when this page is alone on the stack. From any other lone page, back leaves the app. */
  backToHomeTab?: boolean;
  /** The kit draws a title bar with a back button. */
  titleBar?: boolean;
}

export interface PageScroll {
  scrollTop: number;
}

interface PageHooks {
  show: () => void;
  ready: () => void;
  hide: () => void;
  tabLeave: () => void;
  unload: () => void;
  /** A handler that returns true has taken the system back press. */
  backPress: () => boolean | void;
  reachBottom: () => void;
  scroll: (scroll: PageScroll) => void;
}

export class Page {
  private static count = 0;
  readonly id = ++Page.count;
  readonly hooks: { [Name in keyof PageHooks]: Set<PageHooks[Name]> } = {
    show: new Set(),
    ready: new Set(),
    hide: new Set(),
    tabLeave: new Set(),
    unload: new Set(),
    backPress: new Set(),
    reachBottom: new Set(),
    scroll: new Set(),
  };
  readonly title = shallowRef("");
  readonly phase = shallowRef<"entering" | "resting" | "leaving">("entering");
  readonly animation = shallowRef<OpeningAnimation | ClosingAnimation>("none");
  scroller: HTMLElement | null = null;
  mounted = false;
  readonly channel: PageChannel;
  /** The opener's end of the channel. */
  readonly openerChannel: PageChannel;

  constructor(
    readonly route: PageRoute,
    readonly query: Query,
    readonly component: Component,
  ) {
    const { opener, page } = createChannel();
    this.channel = page;
    this.openerChannel = opener;
  }

  run(hook: "show" | "ready" | "hide" | "tabLeave" | "unload" | "reachBottom") {
    for (const handler of [...this.hooks[hook]]) runHook(handler);
  }
}

/** A hook that throws must not abort the navigation that called it. */
function runHook<Result>(handler: () => Result): Result | undefined {
  try {
    return handler();
  } catch (error) {
    console.error("[pages] a page hook failed", error);
    return undefined;
  }
}

interface PageSetup {
  routes: readonly PageRoute[];
  load(path: string): Promise<Component>;
  /** Where `backToHomeTab` leads. */
  homeTab: string;
  /** Asked before every page opens or a tab shows. A refused navigation leaves everything as it is. */
  mayOpen?(path: string): boolean;
}

let setup: PageSetup;
const routes = new Map<string, PageRoute>();

/** What lies on the stack, the shown page last. */
const stack = shallowReactive<Page[]>([]);
const tabs = new Map<string, Page>();
/** Every page in the document: the stack, the other tabs, and closing pages. */
export const pagesInDocument = shallowReactive<Page[]>([]);

let shown: Page | undefined;
let pending: Promise<unknown> = Promise.resolve();
let busy = 0;
/** The page from which the newest navigation leads. */
let departure: Page | undefined;

export function installPages(pages: PageSetup) {
  setup = pages;
  for (const route of pages.routes) routes.set(route.path, route);
  watch(appInFront, settleShown, { flush: "sync" });
}

/** Queues navigations, since loading a page is asynchronous. */
function navigate<Result>(step: () => Promise<Result> | Result): Promise<Result> {
  busy += 1;
  departure = stack.at(-1);
  const result = (busy === 1 ? Promise.resolve(step()) : pending.then(step)).finally(() => (busy -= 1));
  pending = result.catch(() => undefined);
  return result;
}

/** Runs the hide hook of the previously shown page and the show hook of the current one. */
function settleShown() {
  const top = stack.at(-1);
  const next = appInFront.value && top?.mounted ? top : undefined;
  if (next === shown) return;
  const previous = shown;
  shown = next;
  catchSecondTap();
  previous?.run("hide");
  next?.run("show");
}

function isRefused(path: string): boolean {
  const refused = setup.mayOpen?.(path) === false;
  if (refused) console.info(`[pages] "${path}" may not open now`);
  return refused;
}

async function createPage(url: string, animation: OpeningAnimation): Promise<Page | undefined> {
  const { route: path, query } = parseUrl(url);
  const route = routes.get(path);
  if (!route) {
    console.warn(`[pages] no page "${path}"`);
    return undefined;
  }
  if (isRefused(path)) return undefined;
  try {
    const page = new Page(route, query, markRaw(await setup.load(path)));
    page.animation.value = animation;
    return page;
  } catch (error) {
    console.error(`[pages] "${path}" could not be loaded`, error);
    return undefined;
  }
}

/** A little longer than the longest animation of a page's frame. */
const animationTime = 340;

/** Puts a page into the document and waits until it is there. */
async function enter(page: Page) {
  pagesInDocument.push(page);
  settleShown();
  const rest = () => {
    if (page.phase.value === "entering") page.phase.value = "resting";
  };
  if (page.animation.value === "none") rest();
  else setTimeout(rest, animationTime);
  await nextTick();
  page.mounted = true;
  settleShown();
  page.run("ready");
}

function removeFromDocument(page: Page) {
  const index = pagesInDocument.indexOf(page);
  if (index >= 0) pagesInDocument.splice(index, 1);
}

function unload(page: Page, animation: ClosingAnimation = "none") {
  if (shown === page) shown = undefined;
  tabs.delete(page.route.path);
  page.phase.value = "leaving";
  page.run("unload");
  page.animation.value = animation;
  if (animation === "none") removeFromDocument(page);
  else setTimeout(() => removeFromDocument(page), animationTime);
}

/** Opens a page on top of the others. Returns the channel to it, once it is mounted. */
export function openPage<Path>(url: PageUrl<Path>, animation: OpeningAnimation = "pop-in"): Promise<OpenerEnd<Path> | undefined> {
  return navigate(async () => {
    if (routes.get(parseUrl(url).route)?.isTab) {
      console.warn(`[pages] "${url}" is a tab page and can only be switched to`);
      return undefined;
    }
    const page = await createPage(url, animation);
    if (!page) return undefined;
    stack.push(page);
    await enter(page);
    return page.openerChannel as OpenerEnd<Path>;
  });
}

/** Opens a page in place of the current one, or the same one anew. */
export function replacePage(url: string): Promise<void> {
  return navigate(async () => {
    const page = await createPage(url, "none");
    if (!page) return;
    const previous = stack.pop();
    stack.push(page);
    if (previous) unload(previous);
    if (page.route.isTab) tabs.set(page.route.path, page);
    await enter(page);
  });
}

async function showTab(url: string) {
  const { route: path } = parseUrl(url);
  if (!routes.get(path)?.isTab) {
    console.warn(`[pages] "${path}" is no tab page`);
    return;
  }
  if (isRefused(path)) return;
  const known = tabs.get(path);
  const page = known ?? (await createPage(url, "none"));
  if (!page) return;
  const left = stack.filter((other) => other !== page);
  stack.splice(0, stack.length, page);
  for (const other of left.reverse()) {
    if (other.route.isTab) other.run("tabLeave");
    else unload(other);
  }
  if (known) {
    settleShown();
    return;
  }
  tabs.set(path, page);
  await enter(page);
}

/** Shows a tab page and closes every page above the tabs. */
export function switchTab(url: string): Promise<void> {
  return navigate(() => showTab(url));
}

/** Unloads the tab pages that aren't on the stack, except the home tab. Each loads anew when it is next shown. */
export function unloadHiddenTabs() {
  const home = parseUrl(setup.homeTab).route;
  for (const page of [...tabs.values()]) if (!stack.includes(page) && page.route.path !== home) unload(page);
}

/** Closes every page and opens this one alone, so that back leads nowhere. Only the home tab stays loaded, hidden. */
export function relaunch(url: string): Promise<void> {
  return navigate(async () => {
    const page = await createPage(url, "none");
    if (!page) return;
    const closed = stack.splice(0, stack.length, page);
    for (const other of closed.reverse()) if (!other.route.isTab) unload(other);
    unloadHiddenTabs();
    await enter(page);
  });
}

/** Closes those of the pages that lie between the lowest page and the top one. */
export function closeCoveredPages(pages: Page[]): Promise<void> {
  return navigate(() => {
    for (const page of stack.slice(1, -1).reverse()) {
      if (!pages.includes(page)) continue;
      stack.splice(stack.indexOf(page), 1);
      unload(page);
    }
  });
}

function goBack(count: number, animation?: ClosingAnimation) {
  if (stack.length === 1 && stack[0]!.route.backToHomeTab) return showTab(setup.homeTab);
  const closing = stack.splice(Math.max(1, stack.length - count));
  for (const page of closing.reverse()) {
    const isTop = page === shown || (!shown && page === closing[0]);
    const mirrored = page.animation.value === "slide-in-bottom" ? "slide-out-bottom" : "pop-out";
    unload(page, isTop ? (animation ?? mirrored) : "none");
  }
  settleShown();
  return undefined;
}

/** Goes back by one or more pages. The lowest page stays, unless its route has `backToHomeTab`. */
export function closePages(count = 1, animation?: ClosingAnimation): Promise<void> {
  return navigate(() => goBack(count, animation));
}

/** Goes back from this page, unless the user has left or covered it by the time this navigation runs. */
export function closeIfOnTop(page: Page, count = 1): Promise<void> {
  return navigate(() => (isOnTop(page) ? goBack(count) : undefined));
}

/** Goes back at a tap on an arrow. The second half of a double tap, which meets the arrow of the page below, is dropped. */
export const backAtTap = throttle(() => void closePages(), 300, { edges: ["leading"] });

export function currentPages(): { route: string; query: Query }[] {
  return stack.map((page) => ({ route: page.route.path, query: page.query }));
}

/** The route on top of the stack, without a leading slash. Reactive. */
export function topRoute(): string {
  return stack.at(-1)?.route.path ?? "";
}

/** For work without a page of its own, which later asks `closeIfOnTop`. */
export const topPage = () => stack.at(-1);

/** True without a stack too, as in a component's unit test. */
export const isOnTop = (page: Page) => stack.length === 0 || stack.at(-1) === page;

/** On top, and not about to be left: the next page may still be loading. */
export const isStaying = (page: Page) => isOnTop(page) && !(busy > 0 && departure === page);

/** Runs `open` and returns its result, or does nothing when the user has left the page. */
export type OpenIfOnTop = <Result>(open: () => Result) => Result | undefined;

/** The `openIfOnTop` of the page on top, for a service that a tap calls. Take it before the first `await`. */
export function guardTopPage(): OpenIfOnTop {
  const page = stack.at(-1);
  return (open) => (!page || isStaying(page) ? open() : undefined);
}

export function isCovered(page: Page): boolean {
  const index = stack.indexOf(page);
  if (index < 0) return page.phase.value !== "leaving";
  return stack.slice(index + 1).some((above) => above.phase.value === "resting");
}

export function depthOf(page: Page): number {
  return stack.indexOf(page) + 1;
}

/** Back-press handlers of root overlays such as dialogs. They run before the page's own. */
const overlayHandlers: (() => boolean)[] = [];

export function onBackPressFirst(handler: () => boolean) {
  overlayHandlers.push(handler);
}

let delayedBack = false;

/** A back press while a page is opening applies to that page. */
function backAfterOpening() {
  if (delayedBack) return;
  delayedBack = true;
  void pending.then(() => {
    delayedBack = false;
    if (!stack.at(-1)?.route.isQuit) systemBack();
  });
}

export function systemBack() {
  if (overlayHandlers.some((handler) => handler())) return;
  if (busy > 0) return backAfterOpening();
  const page = stack.at(-1);
  for (const handler of [...(page?.hooks.backPress ?? [])].reverse()) {
    if (runHook(handler) === true) return;
  }
  leave(page);
}

function leave(page: Page | undefined) {
  if (page?.route.isQuit || (stack.length === 1 && !page?.route.backToHomeTab)) moveApp(false);
  else void closePages();
}

/** The way back from a page that failed to render. It skips the page's own back handlers. */
export function leaveFailedPage(page: Page) {
  if (page.route.isTab) void switchTab(setup.homeTab);
  else if (isOnTop(page)) leave(page);
}
