import { computed, reactive, ref, shallowRef, watch } from "vue";
import { showToast } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";

interface BatchOptions<Row> {
  rows: () => readonly Row[];
  /** A row without a key can't be selected. */
  keyOf: (row: Row) => string | undefined;
  /** The toast that refuses to leave batch mode while `isBusy` is set. */
  busyText?: MessageKey;
}

/** What the bars of batch mode need. */
export interface BatchState {
  readonly isBatchMode: boolean;
  readonly selectedCount: number;
  readonly isSelectAll: boolean;
  isBusy: boolean;
  enterBatchMode(): void;
  exitBatchMode(): void;
  handleClickSelectAll(): void;
}

export interface BatchSelection<Row> extends BatchState {
  /** In list order. */
  readonly selectedList: Row[];
  isSelected(row: Row): boolean;
  toggleCheck(row: Row): void;
  clearSelection(): void;
}

/** The multi-select mode of a list. Rows that leave the list leave the selection, and an empty list ends the mode. */
export function useBatchSelection<Row>({ rows, keyOf, busyText = "showToast.loading" }: BatchOptions<Row>): BatchSelection<Row> {
  const isBatchMode = ref(false);
  /** Set by the page while it works on the selection. */
  const isBusy = ref(false);
  // Shallow, so that selecting thousands of rows is one change.
  const keys = shallowRef(new Set<string | undefined>());

  const isSelected = (row: Row) => keys.value.has(keyOf(row));
  const selectable = computed(() => rows().filter(keyOf));
  const selectedList = computed(() => (keys.value.size > 0 ? rows().filter(isSelected) : []));
  const selectedCount = computed(() => selectedList.value.length);
  const isSelectAll = computed(() => selectedCount.value > 0 && selectedCount.value === selectable.value.length);

  function clearSelection() {
    keys.value = new Set();
  }

  function setBatchMode(isOn: boolean) {
    isBatchMode.value = isOn;
    clearSelection();
  }

  function exitBatchMode() {
    if (isBusy.value) showToast(translate(busyText));
    else setBatchMode(false);
  }

  function toggleCheck(row: Row) {
    const key = keyOf(row);
    if (!key) return;
    const next = new Set(keys.value);
    if (!next.delete(key)) next.add(key);
    keys.value = next;
  }

  function handleClickSelectAll() {
    keys.value = new Set(isSelectAll.value ? [] : selectable.value.map(keyOf));
  }

  watch(
    () => rows().length === 0,
    () => setBatchMode(false),
  );

  return reactive({
    isBatchMode,
    isBusy,
    selectedCount,
    isSelectAll,
    selectedList,
    isSelected,
    enterBatchMode: () => setBatchMode(true),
    exitBatchMode,
    toggleCheck,
    handleClickSelectAll,
    clearSelection,
  });
}
