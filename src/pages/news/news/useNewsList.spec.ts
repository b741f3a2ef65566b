/*
 * Checks when a tab asks for its rows: at a visit, at the bottom of the list, and after a failure.
 * The server is mocked, and the page numbers it was asked for are the main evidence. Fake timers
 * step through the delays of 300 ms, 500 ms and 3 s.
 */
import { range } from "es-toolkit";
import { createPinia, setActivePinia } from "pinia";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { effectScope, ref } from "vue";
import { getNewsList } from "@/request/news";
import { useNewsList } from "./useNewsList";

vi.mock("@/request/news");

const request = vi.mocked(getNewsList);
const askedPages = () => request.mock.calls.map(([{ pageNum }]) => pageNum);
const wait = (ms = 0) => vi.advanceTimersByTimeAsync(ms);

/**
 * Serves `total` topics in pages of ten, so page 2 of 35 holds the ids 10 to 19.
 */
const serve = (total: number) =>
  request.mockImplementation(async ({ pageNum = 1 }) => ({
    code: 200,
    total,
    rows: range(total)
      .slice((pageNum - 1) * 10, pageNum * 10)
      .map((topicId) => ({ topicId })),
  }));

function open(isActive = true) {
  const active = ref(isActive);
  const scope = effectScope();
  const list = scope.run(() => useNewsList({ key: "ContestTab", list: "topics", type: 3 }, () => active.value))!;
  // One visit makes the tab active and then inactive; each wait lets the watcher and the request
  // finish.
  async function visit() {
    for (const value of [true, false]) {
      active.value = value;
      await wait();
    }
  }
  return { ...list, visit, close: () => scope.stop() };
}

beforeEach(() => {
  vi.resetAllMocks();
  vi.useFakeTimers();
  vi.spyOn(console, "warn").mockReturnValue();
  setActivePinia(createPinia());
});
afterEach(() => vi.useRealTimers());

test("a tab loads at each visit until a load succeeds, even with no rows", async () => {
  // Only the first request fails; later ones succeed with no rows.
  serve(0).mockRejectedValueOnce({ code: 500 });
  const { visit, status } = open(false);
  await wait(5000);
  expect(askedPages()).toEqual([]);
  await visit();
  expect(status.value).toBe("failed");
  await visit();
  await visit();
  // The third visit asks for nothing, because an empty answer also counts as a finished load.
  expect([status.value, askedPages()]).toEqual(["empty", [1, 1]]);
});

test("the first tab tries again after 300 ms; once that has failed, a failed load is retried after 3 s, but not after closing", async () => {
  request.mockRejectedValue({ code: 500 });
  const { loadMore, status, close } = open();
  await wait(299);
  expect(askedPages()).toEqual([1]);
  await wait(10_000);
  expect(askedPages()).toEqual([1, 1]);

  // The timed load has failed by now, so this failure starts the 3 s timer.
  await loadMore();
  serve(30);
  await wait(2999);
  expect(status.value).toBe("failed");
  await wait(1);
  expect(status.value).toBe("ready");

  request.mockRejectedValue({ code: 500 });
  await loadMore();
  close();
  await wait(10_000);
  expect(askedPages()).toEqual([1, 1, 1, 1, 2]);
});

test("a reopened list shows the kept rows without a request, and its next bottom brings new ones", async () => {
  serve(35);
  const first = open();
  await wait();
  first.onScrollToLower();
  // The second bottom comes within 500 ms of the first and is dropped, so page 3 isn't asked for
  // yet.
  await wait(499);
  first.onScrollToLower();
  first.close();

  const { rows, onScrollToLower } = open();
  await wait(1000);
  expect([rows.value.length, askedPages()]).toEqual([20, [1, 2]]);
  onScrollToLower();
  await wait();
  // Page 2 is asked for again after reopening. Its rows are already there, so page 3 follows at
  // once and brings ten new ones.
  expect([rows.value.length, askedPages()]).toEqual([30, [1, 2, 2, 3]]);
});
