/*
 * Drives the news store against mocked requests, with a fresh pinia for each test, so every reply
 * is scripted. The paging test runs once per kind of list and follows one tab through a double
 * call, a failure, a retry and the end of the list. The dictionary test switches the language to
 * see labels dropped, including a reply that was already on its way.
 */
import { range } from "es-toolkit";
import { createPinia, setActivePinia } from "pinia";
import { beforeEach, expect, test, vi } from "vitest";
import { setLocale } from "@/locale";
import { getNewsList, getProjectList, getTopicStatusDict } from "@/request/news";
import { type NewsSource, newsStore } from "./news";

vi.mock("@/request/news");

const topics: NewsSource = { key: "ContestTab", list: "topics", type: 3 };
const projects: NewsSource = { key: "TenderTab", list: "projects", type: 1 };

beforeEach(() => {
  vi.resetAllMocks();
  // The failing requests below make the store warn, which would clutter the test output.
  vi.spyOn(console, "warn").mockReturnValue();
  setActivePinia(createPinia());
  // The locale lives outside pinia and the labels expected below are Chinese.
  setLocale("zh-Hans");
});

test.each([
  { source: topics, request: getNewsList, id: "topicId" },
  { source: projects, request: getProjectList, id: "projectId" },
])("$source.list: a failed page is asked for again, and pages merge by $id", async ({ source, request, id }) => {
  const reply = (from: number, to: number) => ({ code: 200, total: 30, rows: range(from, to).map((number) => ({ [id]: number })) });
  const mock = vi.mocked(request as typeof getNewsList);
  // Page 1 brings the ids 0 to 9. Page 2 fails once, then brings 8 to 12: 8 and 9 are held already
  // and must not appear twice, and five rows are fewer than a page of ten, which ends the list.
  mock.mockResolvedValueOnce(reply(0, 10)).mockRejectedValueOnce({ code: 500 }).mockResolvedValueOnce(reply(8, 13));
  const news = newsStore();
  // The second call finds the tab loading and is skipped, so page 1 is requested once.
  await Promise.all([news.loadNewsList(source), news.loadNewsList(source)]);
  await news.loadNewsList(source);
  const tab = news.tabsData.get(source.key)!;
  expect([tab.more, tab.rows.length]).toEqual(["failed", 10]);
  await news.loadNewsList(source);
  // The tab is at "nomore" by now, so this call must send nothing.
  await news.loadNewsList(source);
  expect(mock.mock.calls.map(([query]) => query.pageNum)).toEqual([1, 2, 2]);
  expect(tab).toMatchObject({ more: "nomore", rows: reply(0, 13).rows });
});

test("the dictionary is tried until it arrives, and kept until the language changes", async () => {
  const data = [{ dictLabel: "进行中", dictValue: 1 }];
  vi.mocked(getTopicStatusDict).mockRejectedValueOnce({ code: 500 }).mockResolvedValue({ code: 200, data });
  const news = newsStore();
  const tag = (status: string) => [news.getTopicStatusLabel(status), news.getTopicStatusClass(status)];
  await news.loadTopicStatusDict();
  expect(tag("1")).toEqual(["未知状态", "status-unknown"]);
  await news.loadTopicStatusDict();
  await news.loadTopicStatusDict();
  expect(tag("1")).toEqual(["进行中", "status-1"]);
  expect(getTopicStatusDict).toHaveBeenCalledTimes(2);
  setLocale("en");
  expect(tag("1")).toEqual(["Unknown status", "status-unknown"]);
  // Asked for in English but answered after the switch back, so the store must discard it.
  const late = news.loadTopicStatusDict();
  setLocale("zh-Hans");
  await late;
  expect(tag("1")).toEqual(["未知状态", "status-unknown"]);
});
