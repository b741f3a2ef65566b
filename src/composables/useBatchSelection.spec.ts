/*
 * Checks the multi-select mode on lists of strings, where each row is its own key and the empty
 * string stands for a row without one. The helper enters the mode over a ref, and a test changes
 * the list by replacing the ref's value.
 */
import { expect, test } from "vitest";
import { nextTick, ref } from "vue";
import { toast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { useBatchSelection } from "./useBatchSelection";

function enter(keys: string[]) {
  const rows = ref(keys);
  const batch = useBatchSelection({ rows: () => rows.value, keyOf: (row) => row, busyText: "other.batchOperatingPleaseWait" });
  batch.enterBatchMode();
  return { rows, batch };
}

test("selects in list order, and never a row without a key", () => {
  const { batch } = enter(["a", "", "b", "c"]);
  // "b" is toggled twice and ends up unselected; "c" comes before "a" here, but the result follows
  // the list.
  for (const row of ["c", "", "b", "a", "b"]) batch.toggleCheck(row);
  expect(batch.selectedList).toEqual(["a", "c"]);
  batch.handleClickSelectAll();
  expect(batch).toMatchObject({ selectedCount: 3, isSelectAll: true });
  batch.handleClickSelectAll();
  expect(batch).toMatchObject({ selectedCount: 0, isSelectAll: false });
});

test("follows the list, and ends with its last row", async () => {
  const { rows, batch } = enter(["a", "b"]);
  batch.handleClickSelectAll();
  rows.value = ["b", "c"];
  // The selection is computed from the current rows, so it is right at once; the mode is ended by
  // a watcher, which needs the tick below.
  expect(batch).toMatchObject({ selectedList: ["b"], isSelectAll: false });
  rows.value = [];
  await nextTick();
  expect(batch.isBatchMode).toBe(false);
});

test("can't be left while busy", () => {
  const { batch } = enter(["a"]);
  batch.toggleCheck("a");
  batch.isBusy = true;
  batch.exitBatchMode();
  expect(toast.value?.text).toBe(translate("other.batchOperatingPleaseWait"));
  expect(batch).toMatchObject({ isBatchMode: true, selectedCount: 1 });
  batch.isBusy = false;
  batch.exitBatchMode();
  expect(batch).toMatchObject({ isBatchMode: false, selectedCount: 0 });
});
