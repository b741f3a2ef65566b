/*
 * Checks `usePagedList` against a simulated server: how many pages it asks for, which replies it
 * drops, and what is left after failures and deletions. `pageOf` and the deletion test serve rows
 * that start out equal to their positions, so a lost, repeated or misplaced row shows in a plain
 * comparison. The tests load page 1 with `reload`, then call `getList` as reaching the end would.
 */
import { expect, test, vi } from "vitest";
import { createApp, h } from "vue";
import { type PageState, usePagedList } from "./usePagedList";

/** A server list of `total` numbers. */
const pageOf = (total: number, { pageNum, pageSize }: PageState) => {
  const start = (pageNum - 1) * pageSize;
  const rows = Array.from({ length: Math.min(Math.max(total - start, 0), pageSize) }, (_, index) => start + index);
  return { code: 200, rows, total };
};

// With pages of 10, the default rule goes on while the total reaches the rows asked for. At 20
// rows, 20 >= 20 after page 2 still allows a third, empty request; at 9, 9 >= 10 ends the list at
// once.
test.each([
  [0, 1],
  [9, 1],
  [20, 3],
  [25, 3],
])("a list of %i rows takes %i requests", async (total, requests) => {
  const request = vi.fn(async (page: PageState) => pageOf(total, page));
  const list = usePagedList({ request });
  await list.reload();
  for (let times = 0; times < 5; times += 1) await list.getList();
  expect(request).toHaveBeenCalledTimes(requests);
  expect(list.rows.value).toEqual(Array.from({ length: total }, (_, index) => index));
});

test("reaching the end during a load sends no second request, and a reload drops the pending page", async () => {
  const waiting: (() => void)[] = [];
  const request = vi.fn((page: PageState) => {
    const reply = pageOf(100, page);
    return new Promise<typeof reply>((resolve) => waiting.push(() => resolve(reply)));
  });
  const list = usePagedList({ request });
  const first = list.reload();
  waiting.shift()!();
  await first;
  const late = list.getList();
  void list.getList();
  const again = list.reload();
  expect(request).toHaveBeenCalledTimes(3);
  // Newest first: the reload fills the list before page 2 arrives, whose run number is out of date
  // by then.
  for (const answer of waiting.toReversed()) answer();
  await Promise.all([late, again]);
  expect(list.rows.value).toHaveLength(10);
  expect(list.page).toMatchObject({ pageNum: 1, more: "loadmore" });
});

test("a failure that comes late leaves the newer list as it is", async () => {
  let fail!: (error: Error) => void;
  const request = vi.fn(async (page: PageState) => pageOf(25, page));
  const list = usePagedList({ request });
  await list.reload();
  request.mockReturnValueOnce(new Promise((_, reject) => (fail = reject)));
  const late = list.getList();
  await list.reload();
  fail(new Error("no network"));
  await late;
  expect(list.page).toMatchObject({ pageNum: 1, more: "loadmore" });
  // Had the late rejection set `more` to "failed", this call without the retry flag would load
  // nothing.
  await list.getList();
  expect(list.rows.value).toHaveLength(20);
});

test.each([
  ["failed", 10],
  ["loadmore", 15],
] as const)("after a lost page the list is %s, and a retry brings the rest", async (afterFailure, scrolledTo) => {
  vi.spyOn(console, "warn").mockImplementation(() => undefined);
  let requests = 0;
  const list = usePagedList({
    afterFailure,
    request: async (page) => {
      requests += 1;
      if (requests === 2) throw new Error("no network");
      return pageOf(15, page);
    },
  });
  await list.reload();
  await list.getList();
  expect([list.page.more, list.rows.value.length]).toEqual([afterFailure, 10]);
  // Without the retry flag, "failed" blocks this call and 10 rows remain, while "loadmore" lets it
  // fetch page 2. The flagged call below then has work only in the first case, so both end at 3
  // requests.
  await list.getList();
  expect(list.rows.value).toHaveLength(scrolledTo);
  await list.getList(true);
  expect([list.page.more, list.rows.value.length, requests]).toEqual(["nomore", 15, 3]);
});

test("deleted rows hide none of those that follow", async () => {
  let rows = Array.from({ length: 25 }, (_, index) => index);
  const list = usePagedList({
    keyOf: (row: number) => row,
    request: async ({ pageNum, pageSize }) => ({
      code: 200,
      rows: rows.slice((pageNum - 1) * pageSize, pageNum * pageSize),
      total: rows.length,
    }),
  });
  await list.reload();
  // The first deletion leaves 9 rows, so `pageNum` falls to floor(9 / 10) = 0 and the next
  // `getList` reads page 1 again. Going on with page 2 would miss rows 10 to 12, which have moved
  // up into page 1.
  for (const deleted of [0, 4, 9]) {
    rows = rows.filter((row) => row !== deleted);
    list.removeRow(deleted);
  }
  for (let times = 0; times < 5; times += 1) await list.getList();
  expect(list.rows.value).toEqual(rows);
});

test("a deleted row passes the focus on to the next one", async () => {
  const list = usePagedList({ request: async (page) => pageOf(3, page), keyOf: (row) => row });
  await list.reload();
  const place = document.body.appendChild(document.createElement("div"));
  // The key makes Vue remove the focused button itself. Without it, that button would take over
  // the text "2" and keep the focus, and the test would prove nothing.
  const app = createApp(() => list.rows.value.map((row) => h("button", { key: row }, row)));
  app.mount(place);
  place.querySelectorAll("button")[1]!.focus();
  list.removeRow(1);
  await vi.waitFor(() => expect(document.activeElement?.textContent).toBe("2"));
  app.unmount();
  place.remove();
});
