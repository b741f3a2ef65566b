/*
 * Mounts the storyboard page over a draft whose one picture never gets an image, and moves a fake
 * clock to see which state the page shows. The draft's request is mocked and builds its answer
 * anew at each call, so a change of `progress` reaches the page with its next load. The store's
 * `storyboardJobs` hold the jobs that this phone knows.
 */
import { createPinia, setActivePinia } from "pinia";
import { expect, onTestFinished, test, vi } from "vitest";
import { createApp } from "vue";
import { Page } from "@/kit/pages";
import { pageKey } from "@/kit/usePage";
import { translate } from "@/locale";
import { getMvDraft } from "@/request/mvDrafts";
import { mvCreateStore } from "@/store/creation";
import Storyboard from "../storyboard.vue";

vi.mock("@/request/mvDrafts");

const minutes = (count: number) => vi.advanceTimersByTimeAsync(count * 60_000);

test("a picture that nobody draws any more counts as failed after a minute, unless this phone still has its job", async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  let progress = 0;
  const content = () => JSON.stringify({ list: [{ desc: "a lake", lyric: "", historyList: [{ imageUrl: "", progress }] }] });
  vi.mocked(getMvDraft).mockImplementation(async () => ({ code: 200, data: { content: content() } }) as never);
  const pinia = createPinia();
  setActivePinia(pinia);
  const { storyboardJobs } = mvCreateStore();
  // The job belongs to draft 7, the one that the page opens.
  storyboardJobs.push({ id: "job", draftId: 7 });

  const page = new Page({ path: "pages/mv/storyboard" }, { id: "7" }, Storyboard);
  const app = createApp(Storyboard).use(pinia).provide(pageKey, page);
  app.mount(document.body);
  onTestFinished(() => {
    page.run("unload");
    app.unmount();
  });
  page.run("show");
  const state = () => document.querySelector("article .picture")!.textContent;

  await minutes(2);
  expect(state()).toContain(translate("other.inQueue"));
  // The minute without progress is long over, so with the job gone 6 s are enough for the failure
  // to show.
  storyboardJobs.pop();
  await minutes(0.1);
  expect(state()).toContain(translate("music.generationFailed"));
  // Another phone of the user goes on.
  progress = 20;
  await minutes(0.1);
  expect(state()).toContain(translate("other.generatingImage"));
});
