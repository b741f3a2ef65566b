import { cloneDeep } from "es-toolkit";
import { type Ref, type UnwrapNestedRefs, computed, reactive, ref } from "vue";
import type { PageState } from "@api/operation";
import { type ApiReply, apiRequest } from "@/request";

export interface PagedRows<Row> {
  rows: Row[];
  total: number;
}

interface PagedListOptions<Row> {
  /** The path of the list on the app server; an empty one loads nothing. */
  action?: string | (() => string);
  method?: "get" | "post";
  /** Asks another way than by `action`. */
  request?: (page: PageState) => Promise<ApiReply<unknown, Row>>;
  /** What goes along with every request. */
  query?: () => Record<string, unknown>;
  /** Where a reply holds its rows; plain pages hold them beside `code`. */
  read?: (reply: ApiReply) => PagedRows<Row>;
  pageSize?: number;
  /** What a row is known by. A list that grows at its start sends some rows again with the next page; they are dropped. */
  keyOf?: (row: Row) => unknown;
  /** After a failure the list ends, unless the next approach to its end shall try again. */
  afterFailure?: "nomore" | "loadmore";
}

interface PagedList<Row> {
  rows: Ref<Row[]>;
  total: Ref<number>;
  page: UnwrapNestedRefs<PageState>;
  /** True until the first request has been handled. */
  loading: Ref<boolean>;
  /** The list has been read, so that no rows mean that there are none. */
  hasAnswered: Ref<boolean>;
  /** The list couldn't be read at all; `reload` tries again. */
  hasFailed: Readonly<Ref<boolean>>;
  /** Loads the next page, if there is one. */
  getList(): Promise<void>;
  /** Starts over from the first page. */
  reload(): Promise<void>;
  /** Takes the row with this key (`keyOf`) off, once the server has deleted it. */
  removeRow(key: unknown): void;
}

const plainPage = <Row>(reply: ApiReply) => ({ rows: (reply.rows ?? []) as Row[], total: reply.total ?? 0 });

/** Loads a server list page by page. */
export function usePagedList<Row>(options: PagedListOptions<Row>): PagedList<Row> {
  const rows = ref([]) as Ref<Row[]>;
  const total = ref(0);
  const loading = ref(true);
  const hasAnswered = ref(false);
  const page = reactive<PageState>({ pageNum: 1, pageSize: options.pageSize ?? 10, more: "loadmore" });
  const read = options.read ?? plainPage<Row>;
  const action = () => (typeof options.action === "function" ? options.action() : (options.action ?? ""));
  // A reload makes the answers to older requests worthless.
  let run = 0;

  const ask = (): Promise<ApiReply> =>
    options.request
      ? options.request(page)
      : apiRequest({ url: action(), method: options.method, data: cloneDeep({ ...page, ...options.query?.() }) });

  function newRows(answer: Row[]): Row[] {
    const { keyOf } = options;
    if (!keyOf) return answer;
    const known = new Set(rows.value.map(keyOf));
    return answer.filter((row) => !known.has(keyOf(row)));
  }

  async function load(pageNum: number) {
    if (!options.request && !action()) return;
    const thisRun = pageNum === 1 ? (run += 1) : run;
    page.more = "loading";
    page.pageNum = pageNum;
    try {
      const reply = await ask();
      if (thisRun !== run) return;
      if (reply.code !== 200) throw reply;
      const answer = read(reply);
      hasAnswered.value = true;
      if (pageNum === 1) {
        rows.value = answer.rows;
        total.value = answer.total;
      } else {
        rows.value.push(...newRows(answer.rows));
      }
      page.more = total.value >= page.pageNum * page.pageSize ? "loadmore" : "nomore";
    } catch (error) {
      if (thisRun !== run) return;
      page.more = options.afterFailure ?? "nomore";
      if (page.more === "loadmore") page.pageNum = pageNum - 1;
      console.warn(`[list] ${action()} failed`, error);
    }
    setTimeout(() => (loading.value = false), 100);
  }

  function removeRow(key: unknown) {
    const index = rows.value.findIndex((row) => options.keyOf?.(row) === key);
    if (index < 0) return;
    rows.value.splice(index, 1);
    // The others have moved up: the last page holds one more that isn't there yet.
    if (page.more === "loadmore") page.pageNum = Math.max(page.pageNum - 1, 0);
  }

  return {
    rows,
    total,
    page,
    loading,
    hasAnswered,
    hasFailed: computed(() => !hasAnswered.value && page.more === "nomore"),
    getList: async () => {
      if (page.more === "loadmore") await load(page.pageNum + 1);
    },
    reload: () => load(1),
    removeRow,
  };
}

type Tier = "minimalPage" | "advancedPage" | "professionalPage";

/** The user's created songs come in three tiers, one a creation mode. */
const tiers: readonly Tier[] = ["minimalPage", "advancedPage", "professionalPage"];

/** Reads one tier (1 to 3, as a number or as text from a query). */
export const readTier =
  <Row>(mode: number | string) =>
  (reply: ApiReply): PagedRows<Row> =>
    (reply.data as Record<Tier, PagedRows<Row>>)[tiers[Number(mode) - 1] ?? "minimalPage"];

/** Reads all three tiers as one list. */
export const readAllTiers = <Row>(reply: ApiReply): PagedRows<Row> => {
  const pages = tiers.map((tier) => (reply.data as Record<Tier, PagedRows<Row>>)[tier]);
  return { rows: pages.flatMap((tier) => tier.rows), total: pages.reduce((sum, tier) => sum + tier.total, 0) };
};
