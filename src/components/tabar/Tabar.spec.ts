/*
 * Mounts the tab bar alone, on a page object for the shop, and checks which buttons it shows and
 * where a tap on the last one leads. Before each test the pages are installed again, the shop tab
 * is opened and a new pinia and app are made. The root element is shared, so the app has to be
 * unmounted after each test.
 */
import { createPinia } from "pinia";
import { afterEach, beforeEach, expect, it } from "vitest";
import { type App, createApp, h, nextTick } from "vue";
import { Page, currentPages, installPages, switchTab } from "@/kit/pages";
import { pageKey } from "@/kit/usePage";
import { routes } from "@/routes";
import { storage } from "@/storage";
import { userStore } from "@/store/user";
import Tabar from "./Tabar.vue";

const shop = "pages/shop/shop";
const mine = "pages/personal-info/personal-info";
const login = "pages/front/login";
const root = document.createElement("div");
let app: App;
let user: ReturnType<typeof userStore>;

const tabs = () => [...root.querySelectorAll("button")];
const opened = () => currentPages().map(({ route }) => route);

async function tapLast() {
  tabs().at(-1)!.click();
  // The tap starts asynchronous navigation; a timer runs after the pending promise callbacks, so
  // the page stack has settled by then.
  await new Promise((resolve) => setTimeout(resolve));
}

beforeEach(async () => {
  installPages({ routes: [{ path: login }, ...routes.filter(({ isTab }) => isTab)], load: async () => ({}), homeTab: "" });
  await switchTab(`/${shop}`);
  const pinia = createPinia();
  user = userStore(pinia);
  app = createApp(() => h(Tabar)).use(pinia);
  app.provide(pageKey, new Page({ path: shop }, {}, {}));
  app.mount(root);
});
afterEach(() => app.unmount());

it("shows the shop in China only", async () => {
  expect(tabs().map((tab) => tab.hasAttribute("aria-current"))).toEqual([false, false, false, true, false]);
  user.userIpCountry = "US";
  await nextTick();
  // The shop was the fourth of five buttons and the current one, so without it four remain and
  // none is current.
  expect(tabs().map((tab) => tab.hasAttribute("aria-current"))).toEqual([false, false, false, false]);
});

it("asks for a login before the last tab, whichever number it has", async () => {
  storage.remove("user-id");
  user.userIpCountry = "US";
  await nextTick();
  await tapLast();
  expect(opened()).toEqual([shop, login]);
  storage.set("user-id", 101);
  await tapLast();
  // Switching to a tab replaces the stack, so both the shop and the login page are gone.
  expect(opened()).toEqual([mine]);
});
