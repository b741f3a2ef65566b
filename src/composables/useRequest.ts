import { type Ref, computed, onScopeDispose, ref } from "vue";
import { locale } from "@/locale";
import { changesWhile } from "./changesWhile";
import { onOutdated } from "./onOutdated";
import { keepServerWords } from "./serverWords";

export type RequestStatus = "loading" | "failed" | "empty" | "ready";

interface RequestOptions<Value> {
  /** False when the page loads it itself, as in its show hook. */
  immediate?: boolean;
  /** By default a missing value and a list without entries are empty. */
  isEmpty?: (value: Value) => boolean;
  /** The user edits the value. Then it isn't read again when it may be outdated, and a reply doesn't undo an edit. */
  isEdited?: boolean;
}

/**
 * Loads one value for a page; `RequestState` shows its status. Only the newest request counts, and none after
 * the page has closed. What was loaded stays on screen during a reload, and when that reload fails.
 * A reply that may be older than a change by the page is asked for once more.
 */
export function useRequest<Value>(
  request: () => Promise<Value>,
  { immediate = true, isEmpty, isEdited }: RequestOptions<NonNullable<Value>> = {},
) {
  const data = ref() as Ref<Value | undefined>;
  const outcome = ref<"loading" | "failed" | "answered">("loading");
  const keepWords = keepServerWords();
  let newest = 0;

  /** Never rejects. Returns whether this request filled `data`. */
  function reload(): Promise<boolean> {
    if (outcome.value === "failed") outcome.value = "loading";
    return refresh();
  }

  /** A reload for polling: a failure stays on screen meanwhile, or a page without a network would only ever show its spinner. */
  async function refresh(): Promise<boolean> {
    const run = (newest += 1);
    try {
      const language = locale.value;
      const { reply, hasChanged } = await changesWhile(data, 2, request);
      if (run !== newest || (hasChanged && isEdited)) return false;
      const value = hasChanged ? await request() : reply;
      if (run !== newest) return false;
      // The server has answered in the former language.
      if (language !== locale.value) return await refresh();
      data.value = value;
      outcome.value = "answered";
      return true;
    } catch (error) {
      if (run === newest) {
        keepWords(error);
        if (outcome.value === "loading") outcome.value = "failed";
      }
      console.warn("[request] a page could not be filled", error);
      return false;
    }
  }

  /** Clears the value and drops pending replies, as when the user or the subject changes. */
  function reset() {
    newest += 1;
    data.value = undefined;
    outcome.value = "loading";
  }

  const status = computed((): RequestStatus => {
    if (outcome.value !== "answered") return outcome.value;
    const { value } = data;
    if (value === undefined || value === null) return "empty";
    return (isEmpty ? isEmpty(value) : Array.isArray(value) && value.length === 0) ? "empty" : "ready";
  });

  onScopeDispose(() => (newest += 1), true);
  if (!isEdited) {
    onOutdated(() => {
      if (outcome.value === "answered") void refresh();
    });
  }
  if (immediate) void reload();
  return { data, status, reload, refresh, reset };
}
