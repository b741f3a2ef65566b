import { type Ref, type UnwrapNestedRefs, computed, onScopeDispose, reactive, ref, toRefs, toValue } from "vue";
import type { Paging, Rows } from "@api/operation";
import { passFocusOn } from "@/kit/focusPath";
import { locale } from "@/locale";
import { changesWhile } from "./changesWhile";
import { onOutdated } from "./onOutdated";
import { keepServerWords } from "./serverWords";
import type { RequestStatus } from "./useRequest";

/** The paging record of a list, which its request gets. */
export interface PageState extends Required<Paging> {
  /** "loadmore": a further page may exist. "nomore": the list is complete. "failed": the last request did. */
  more: "loadmore" | "loading" | "nomore" | "failed";
}

type AfterFailure = "failed" | "loadmore";

interface PagedListOptions<Row> {
  /** Fetches one page; without it nothing is loaded. */
  request?: (page: PageState) => Promise<Rows<Row> & { code?: number }>;
  pageSize?: number;
  /** A row's unique key, for dropping duplicates: a list that grows at its start repeats rows on the next page. */
  keyOf?: (row: Row) => unknown;
  /** "failed" leaves the retry to a tap; "loadmore" also retries when the end is reached again. */
  afterFailure?: AfterFailure | (() => AfterFailure);
  /**
   * "total" goes on while the first page's total reaches the pages asked for, which costs a whole multiple one more request.
   * "rows" follows each page's total, and ends with a short page or when all rows are there.
   */
  endRule?: "total" | "rows";
  /** A store's record that holds the rows and their total, for a list that other pages edit. */
  keptIn?: Rows<Row>;
}

export interface PagedList<Row> {
  rows: Ref<Row[]>;
  total: Ref<number>;
  page: UnwrapNestedRefs<PageState>;
  /** A request has succeeded, so no rows means an empty list. */
  hasAnswered: Ref<boolean>;
  /** No request has succeeded; `reload` retries. */
  hasFailed: Readonly<Ref<boolean>>;
  /** The same for `RequestState`. */
  status: Readonly<Ref<RequestStatus>>;
  /** Loads the next page, if there is one. After a failure only a retry asks for it again. */
  getList(isRetry?: boolean): Promise<void>;
  /** Starts over from the first page. The rows stay until it has come, and if it fails. */
  reload(): Promise<void>;
  /** Clears the list and drops pending replies, as when the user or the subject changes. */
  reset(): void;
  /** Takes the row with this key (`keyOf`) off, once the server has deleted it. */
  removeRow(key: unknown): void;
}

/** Loads a server list page by page. */
export function usePagedList<Row>(options: PagedListOptions<Row>): PagedList<Row> {
  const { rows, total } = options.keptIn ? toRefs(options.keptIn) : { rows: ref([]) as Ref<Row[]>, total: ref(0) };
  const hasAnswered = ref(false);
  const page = reactive<PageState>({ pageNum: 1, pageSize: options.pageSize ?? 10, more: "loadmore" });
  const keepWords = keepServerWords();
  // Incremented to drop stale replies.
  let run = 0;
  // A store's rows outlive the page, and may be another user's by the time a reply arrives.
  if (options.keptIn) onScopeDispose(() => (run += 1));
  onOutdated(() => {
    if (hasAnswered.value) void load(1);
  });

  function newRows(answer: Row[]): Row[] {
    const { keyOf } = options;
    if (!keyOf) return answer;
    const known = new Set(rows.value.map(keyOf));
    return answer.filter((row) => !known.has(keyOf(row)));
  }

  function hasMore(received: number): boolean {
    if (options.endRule === "rows") return received >= page.pageSize && rows.value.length < total.value;
    return total.value >= page.pageNum * page.pageSize;
  }

  async function load(pageNum: number) {
    if (!options.request) return;
    const thisRun = pageNum === 1 ? (run += 1) : run;
    page.more = "loading";
    page.pageNum = pageNum;
    const language = locale.value;
    const request = () => options.request!({ ...page });
    try {
      const { reply: first, hasChanged } = await changesWhile(rows, 1, request);
      if (thisRun !== run) return;
      // A first page replaces all rows. If it may lack a change by the page, it is asked for once more.
      const reply = hasChanged && pageNum === 1 ? await request() : first;
      if (thisRun !== run) return;
      // The server has answered in the former language.
      if (language !== locale.value) return await load(1);
      if ((reply.code ?? 200) !== 200) throw reply;
      const answer = { rows: reply.rows ?? [], total: reply.total ?? 0 };
      hasAnswered.value = true;
      if (pageNum === 1) rows.value = answer.rows;
      else rows.value.push(...newRows(answer.rows));
      if (pageNum === 1 || options.endRule === "rows") total.value = answer.total;
      page.more = hasMore(answer.rows.length) ? "loadmore" : "nomore";
    } catch (error) {
      if (thisRun !== run) return;
      keepWords(error);
      page.more = toValue(options.afterFailure) ?? "failed";
      page.pageNum = pageNum - 1;
      console.warn(`[list] page ${pageNum} failed`, error);
    }
  }

  function reset() {
    run += 1;
    rows.value = [];
    total.value = 0;
    hasAnswered.value = false;
    Object.assign(page, { pageNum: 1, more: "loadmore" });
  }

  function removeRow(key: unknown) {
    const index = rows.value.findIndex((row) => options.keyOf?.(row) === key);
    if (index < 0) return;
    rows.value.splice(index, 1);
    void passFocusOn();
    // The server may have cut a page that is on its way after the deletion, one row too late.
    if (page.more === "loading" && page.pageNum > 1) {
      run += 1;
      page.more = "loadmore";
    }
    // Later rows have shifted up, so the page that is no longer full must be fetched again.
    if (page.more !== "loading") page.pageNum = Math.min(page.pageNum, Math.floor(rows.value.length / page.pageSize));
  }

  const hasFailed = computed(() => !hasAnswered.value && page.more === "failed");
  const status = computed((): RequestStatus => {
    if (!hasAnswered.value) return hasFailed.value ? "failed" : "loading";
    return rows.value.length > 0 ? "ready" : "empty";
  });

  return {
    rows,
    total,
    page,
    hasAnswered,
    hasFailed,
    status,
    getList: async (isRetry) => {
      if (page.more === "loadmore" || (isRetry && page.more === "failed")) await load(page.pageNum + 1);
    },
    reload: () => load(1),
    reset,
    removeRow,
  };
}
