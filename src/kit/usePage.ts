import { type InjectionKey, inject, onBeforeUnmount, watch } from "vue";
import { catchSecondTap } from "./doubleTap";
import type { PageEnd, QueryOf, Route } from "./pageTypes";
import { type OpenIfOnTop, type Page, type PageScroll, closeIfOnTop, isOnTop, isStaying } from "./pages";

export const pageKey: InjectionKey<Page> = Symbol("page");

function currentPage(): Page {
  const page = inject(pageKey);
  if (!page) throw new Error("Only a page, or a component inside a page, can ask for it");
  return page;
}

/** The page that the component belongs to. A page's setup is its load: the query is there already. */
export function usePage<Path extends Route = never>() {
  const page = currentPage();
  return {
    route: page.route.path,
    query: page.query as QueryOf<Path>,
    /** The event channel to the page that opened this one. */
    channel: page.channel as PageEnd<Path>,
    /** No other page lies over it, and it hasn't been closed. Reactive. */
    isOnTop: () => isOnTop(page),
    /** The page has slid in, and can be touched. For what isn't seen before and would hold the opening up. Reactive. */
    hasOpened: () => page.phase.value !== "entering",
    /**
     * Opens something after a wait (a page, the player, a sheet, a question), and only if the user is still on this page then:
     * `openIfOnTop(() => jump(…))`. Returns what `open` does, or undefined.
     */
    openIfOnTop: ((open) => (isStaying(page) ? open() : undefined)) as OpenIfOnTop,
    /** Goes back after a reply or a delay in ms, and only if this page is on top then. */
    backIfOnTop: ({ delay = 0, count = 1 } = {}) => void setTimeout(() => closeIfOnTop(page, count), delay),
    /** Only pages with a title bar of the kit show it. */
    setTitle: (title: string) => {
      page.title.value = title;
    },
    /** The page's own scroll area, once the page is mounted. */
    scroller: () => page.scroller,
    scrollTo: (top: number, behavior: ScrollBehavior = "smooth") => page.scroller?.scrollTo({ top, behavior }),
  };
}

function hook<Name extends keyof Page["hooks"]>(name: Name) {
  return (handler: Page["hooks"][Name] extends Set<infer Handler> ? Handler : never) => {
    const handlers = currentPage().hooks[name] as Set<unknown>;
    handlers.add(handler);
    // A component can unmount before its page does. When the page closes, "unload" runs before this.
    onBeforeUnmount(() => handlers.delete(handler));
  };
}

/** Runs once after the page has opened, and every time the user returns to it or to the app. */
export const onPageShow = hook("show");
/** Runs every time the user returns to the page or to the app: at each show but the first. */
export function onPageReturn(handler: () => void) {
  let isReturn = false;
  onPageShow(() => {
    if (isReturn) handler();
    isReturn = true;
  });
}
/** Runs once, when the page is drawn and can be measured. */
export const onPageReady = hook("ready");
/** Runs when another page covers this one or the app goes to the back, not when the page closes. */
export const onPageHide = hook("hide");
/** Runs when the user goes from this tab page, or from a page above it, to another tab. */
export const onTabLeave = hook("tabLeave");
export const onPageUnload = hook("unload");
/** The system's back press; return true to take it. The newest handler is asked first. */
export const onBackPress = hook("backPress");
export const onReachBottom = hook("reachBottom");
export const onPageScroll = hook("scroll") as (handler: (scroll: PageScroll) => void) => void;

/** The back press closes what lies over the page, while it is open, and leaves the page where it is. */
export function closeOnBackPress(isOpen: () => boolean, close: () => void) {
  onBackPress(() => {
    const taken = isOpen();
    if (taken) close();
    return taken;
  });
}

/**
 * For what lies over its page: a sheet, popup, menu or preview. The back press closes it, and it closes at once when a late
 * answer opens it on a page that is covered by then. The second half of a double tap doesn't go through it, nor to what it has hidden.
 */
export function useOverlay(isOpen: () => boolean, close: () => void) {
  const page = currentPage();
  closeOnBackPress(isOpen, close);
  watch(
    isOpen,
    (open, wasOpen) => {
      if (open || wasOpen) catchSecondTap();
      if (open && !isStaying(page)) close();
    },
    { immediate: true },
  );
  onBeforeUnmount(() => {
    if (isOpen()) catchSecondTap();
  });
}
