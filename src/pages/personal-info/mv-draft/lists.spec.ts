/*
 * Drives `useDrafts` against a test server, moves the time on and counts the list calls, which
 * shows when the polling goes on, pauses and ends.
 */
import { delay } from "es-toolkit";
import { createPinia, setActivePinia } from "pinia";
import { beforeEach, expect, test, vi } from "vitest";
import { loading } from "@/kit/dialogs";
import { onPageHide, onPageShow } from "@/kit/usePage";
import { connectServer, logIn, on, pass, settled } from "@/services/creation/testing";
import { storage } from "@/storage";
import type { ApiClient } from "../../../../server/testing";
import { useDrafts } from "./lists";

vi.mock("@/kit/usePage");

const listCall = "getMvHistoryByUserId";
let line: ReturnType<typeof connectServer>;
let user: ApiClient;

/**
 * The mocked page hooks just record their handlers, so the tests must run them to show or hide the
 * page.
 */
const run = (hook: typeof onPageShow) => vi.mocked(hook).mock.calls.forEach(([handler]) => handler());
const save = async (storyboard: object, id?: number): Promise<number> =>
  (await user.call("POST /system/song/saveMvHistory", { id, songId: 1, content: JSON.stringify({ list: [], ...storyboard }) })).data.id;

function openDrafts() {
  const list = useDrafts();
  run(onPageShow);
  return list;
}

beforeEach(async () => {
  line = connectServer();
  // Drops the page handlers of the test before, which `run` would otherwise call again.
  vi.clearAllMocks();
  setActivePinia(createPinia());
  user = await logIn(storage);
});

test("the drafts refresh, unmasked, while the page is shown and the newest lacks its picture", async () => {
  const id = await save({});
  line.network = on(listCall, (deliver) => delay(300).then(deliver));
  const { items } = openDrafts();
  expect(loading.value).not.toBeNull();
  // Two calls within 1.1 s mean that the interval of 1 s doesn't wait for the reply, which takes
  // 0.3 s.
  await pass(1.1);
  expect([line.named(listCall).length, loading.value]).toEqual([2, null]);

  run(onPageHide);
  await pass(10);
  expect(line.named(listCall)).toHaveLength(2);

  // Showing the page sends call 3, answered at 0.3 s and still without a picture. Call 4 finds the
  // one saved at 0.5 s and ends the polling.
  run(onPageShow);
  await pass(0.5);
  await save({ image: "cover.png" }, id);
  await pass(10);
  expect([line.named(listCall).length, items.value[0]!.cover]).toEqual([4, "cover.png"]);
});

test("without drafts it loads once", async () => {
  const { status } = openDrafts();
  await pass(10);
  expect([status.value, line.named(listCall).length]).toEqual(["empty", 1]);
});

test("a slow reply is waited for, and doesn't bring a deleted draft back", async () => {
  const id = await save({});
  // The server answers at once, while the draft exists, but the answer is held for 5 s and arrives
  // after the deletion.
  line.network = on(listCall, async (deliver) => (await Promise.all([deliver(), delay(5000)]))[0], 2);
  const { status, remove } = openDrafts();
  await pass(2);
  await settled(remove(id));
  await pass(10);
  expect([status.value, line.named(listCall).length]).toEqual(["empty", 2]);
});
