import type { Component } from "vue";
import { showToast } from "./kit/dialogs";
import { guardTopPage } from "./kit/pages";
import { translate } from "./locale";
import { askToConfirm } from "./locale/modals";
import entryPage from "./pages/guide/guide.vue";
import landingTab from "./pages/pure_music/pure_music.vue";

/** Every start shows these, so they come with the app's script and cost no round trip. */
const firstPages: Record<string, Component> = { "pages/guide/guide": entryPage, "pages/pure_music/pure_music": landingTab };

// Files that start with a capital are parts of a page, not pages; only the DAC page is written so.
const files = import.meta.glob<Component>(["./pages/**/*.vue", "!./pages/**/[A-Z]*.vue", "!**/guide/guide.vue", "!**/pure_music.vue"], {
  import: "default",
});
const capitalised = import.meta.glob<Component>("./pages/index/device/adjust/DAC/DAC.vue", { import: "default" });

const loaders = { ...files, ...capitalised };

const load = async (path: string): Promise<Component> => firstPages[path] ?? loaders[`./${path}.vue`]!();

/** The pages whose scripts the network has lost. */
const lost = new Set<string>();

let isAsking = false;

/** Offers to restart the app, if the server is in reach and the user hasn't gone on to something else by then. */
async function offerRestart() {
  const openIfOnTop = guardTopPage();
  const isOnline = await fetch(location.href, { cache: "no-store", signal: AbortSignal.timeout(2000) }).then(
    ({ ok }) => ok,
    () => false,
  );
  if (!isOnline || isAsking) return;
  isAsking = true;
  if (await openIfOnTop(() => askToConfirm({ content: translate("other.pageNeedsRestart") }))) location.reload();
  isAsking = false;
}

export async function loadPage(path: string): Promise<Component> {
  try {
    return await load(path);
  } catch (error) {
    showToast(translate("other.networkUnstable"));
    // Until the app restarts, Firefox and Safari never ask again for a script that was lost.
    if (lost.has(path)) void offerRestart();
    lost.add(path);
    throw error;
  }
}

/** Where users go next from the landing tab. */
const likelyPages = [
  "pages/index/new-index",
  "pages/music-detail-page/music-detail-page",
  "pages/front/login",
  "pages/search-music/search-music",
  "pages/ostrel/musicList",
  "pages/shop/shop",
  "pages/shop/detail",
];

const idle = () =>
  new Promise<unknown>((resolve) => ("requestIdleCallback" in globalThis ? requestIdleCallback(resolve) : setTimeout(resolve, 200)));

/** Fetches the likely pages one by one in idle time, so that the first tap on each opens at once. */
export async function preloadLikelyPages() {
  for (const path of likelyPages) {
    await idle();
    await load(path).catch(() => lost.add(path));
  }
}
