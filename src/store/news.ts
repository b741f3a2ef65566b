import { defineStore } from "pinia";
import { reactive, ref, watch } from "vue";
import type { NewsItem, TopicStatus } from "@api/news";
import { locale, translate } from "@/locale";
import { getNewsList, getProjectList, getTopicStatusDict } from "@/request/news";

/** Where the rows of a tab come from. */
export interface NewsSource {
  key: string;
  list: "topics" | "projects";
  type: number;
}

export interface TabData {
  rows: NewsItem[];
  /** The last page that has arrived; 0 before the first. */
  pageNum: number;
  /** "failed": the last request did, and the next one asks for the same page. */
  more: "loadmore" | "loading" | "nomore" | "failed";
}

const pageSize = 10;

const idOf = (row: NewsItem) => row.topicId ?? row.projectId;

const requestPage = ({ list, type }: NewsSource, pageNum: number) =>
  list === "projects" ? getProjectList({ projectType: type, pageNum, pageSize }) : getNewsList({ type, pageNum, pageSize });

/** The lists of the news tabs and the labels of their states. They are kept while the app runs. */
export const newsStore = defineStore("news", () => {
  const tabsData = reactive(new Map<string, TabData>());
  const topicStatusDict = ref<TopicStatus[]>();

  // The server translates rows and labels, so they are stale after a change of language.
  function forget() {
    tabsData.clear();
    topicStatusDict.value = undefined;
  }
  watch(locale, forget, { flush: "sync" });

  /** Loads a tab's next page, or with `reset` its first. One request for a tab runs at a time. Never rejects. */
  async function loadNewsList(source: NewsSource, reset = false): Promise<"loaded" | "failed" | "skipped"> {
    if (!tabsData.has(source.key)) tabsData.set(source.key, { rows: [], pageNum: 0, more: "loadmore" });
    const tab = tabsData.get(source.key)!;
    if (tab.more === "loading" || (tab.more === "nomore" && !reset)) return "skipped";
    const pageNum = reset ? 1 : tab.pageNum + 1;
    tab.more = "loading";
    try {
      const reply = await requestPage(source, pageNum);
      const received = reply.rows ?? [];
      const kept = pageNum === 1 ? [] : tab.rows;
      const known = new Set(kept.map(idOf));
      tab.rows = [...kept, ...received.filter((row) => !known.has(idOf(row)))];
      tab.pageNum = pageNum;
      tab.more = received.length < pageSize || tab.rows.length >= (reply.total || 0) ? "nomore" : "loadmore";
      // After a rewind, pages that are held already would add no card.
      return tab.more === "loadmore" && pageNum * pageSize <= kept.length ? await loadNewsList(source) : "loaded";
    } catch (error) {
      console.warn(`[news] page ${pageNum} of ${source.key} failed`, error);
      tab.more = "failed";
      return "failed";
    }
  }

  /** The kept rows count as the first page, so the later pages are read again and what is new in them is added. */
  function rewind({ key }: NewsSource) {
    const tab = tabsData.get(key);
    if (tab && tab.pageNum > 1) tab.pageNum = 1;
  }

  async function loadTopicStatusDict() {
    if (topicStatusDict.value) return;
    try {
      const language = locale.value;
      const { data } = await getTopicStatusDict();
      if (Array.isArray(data) && language === locale.value) topicStatusDict.value = data;
    } catch (error) {
      console.warn("[news] the states have no labels", error);
    }
  }

  const entryOf = (status: NewsItem["status"]) => topicStatusDict.value?.find(({ dictValue }) => String(dictValue) === String(status));
  const getTopicStatusLabel = (status: NewsItem["status"]) => entryOf(status)?.dictLabel ?? translate("news.unknownStatus");
  const getTopicStatusClass = (status: NewsItem["status"]) => `status-${entryOf(status)?.dictValue ?? "unknown"}`;

  return { tabsData, loadNewsList, rewind, loadTopicStatusDict, getTopicStatusLabel, getTopicStatusClass };
});
