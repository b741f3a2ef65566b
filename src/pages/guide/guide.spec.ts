/*
 * Mounts the start page and holds back the answer to its maintenance check, so that the page can
 * be unloaded in between. Only a page that is still there may open the landing tab.
 */
import { expect, test, vi } from "vitest";
import { createPinia } from "pinia";
import { createApp } from "vue";
import { Page, switchTab } from "@/kit/pages";
import { pageKey } from "@/kit/usePage";
import { getMaintenanceStatus } from "@/request/appState";
import Guide from "./guide.vue";

vi.mock("@/request/appState");
vi.mock("@/request/ipCountry", () => ({ getCommonIP: async () => ({ countryCode: "CN" }) }));
// The rest of the module stays real, because the test needs a working `Page`.
vi.mock(import("@/kit/pages"), async (load) => ({ ...(await load()), switchTab: vi.fn(), replacePage: vi.fn() }));

test.each([
  ["leads to the landing tab", false, 1],
  ["leaves the user where they are when another page has taken its place", true, 0],
])("the start page %s", async (_, isClosed, switches) => {
  vi.clearAllMocks();
  localStorage.setItem("app:splash-guide", "1");
  let answer!: (status: never) => void;
  vi.mocked(getMaintenanceStatus).mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const page = new Page({ path: "test" }, {}, {});
  const app = createApp(Guide).use(createPinia()).provide(pageKey, page);
  app.mount(document.createElement("div"));
  // Waits for the question, so that the unload falls between it and the answer.
  await vi.waitFor(() => expect(getMaintenanceStatus).toHaveBeenCalled());
  if (isClosed) page.run("unload");
  answer({ data: {} } as never);
  await new Promise((resolve) => setTimeout(resolve));
  expect(switchTab).toHaveBeenCalledTimes(switches);
  app.unmount();
});
