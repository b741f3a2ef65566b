import { onTestFinished, vi } from "vitest";
import { createPinia } from "pinia";
import { createApp } from "vue";
import { Page } from "@/kit/pages";
import { pageKey } from "@/kit/usePage";

/** Lets replies arrive, and `ms` of fake time pass. */
export const settle = (ms = 0) => vi.advanceTimersByTimeAsync(ms);

/** Runs a composable in a page that has been opened and shown, with fake time. */
export async function inPage<Result>(query: Record<string, string>, use: () => Result) {
  vi.useFakeTimers();
  const page = new Page({ path: "test" }, query, {});
  let result!: Result;
  const app = createApp({ setup: () => ((result = use()), () => null) });
  app.use(createPinia()).provide(pageKey, page).mount(document.createElement("div"));
  onTestFinished(() => {
    app.unmount();
    vi.useRealTimers();
  });
  async function show() {
    page.run("show");
    await settle();
  }
  await show();
  return { ...result, show, hide: () => page.run("hide") };
}
