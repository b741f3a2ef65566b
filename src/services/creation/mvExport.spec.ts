/*
 * Checks, with fake timers, which result and card progress an export ends with when it completes,
 * when it fails, and when another user logs in between two polls.
 */
import { createPinia, setActivePinia } from "pinia";
import { expect, test } from "vitest";
import { storage } from "@/storage";
import { forgetCreations, mvCreateStore } from "@/store/creation";
import { mvClipProgress } from "./mvExport";
import { answer, connectServer, pass } from "./testing";

test.each([
  { end: { status: "COMPLETED", progress: 100, resultUrl: "/1.mp4" }, userId: 7, result: "/1.mp4", progress: 100 },
  { end: { status: "FAILED", progress: 50 }, userId: 7, result: null, progress: 100 },
  { end: { status: "COMPLETED", progress: 100, resultUrl: "/1.mp4" }, userId: 8, result: null, progress: 99 },
])("user 7's export that ends as $end.status gives user $userId $result", async ({ end, userId, result, progress }) => {
  setActivePinia(createPinia());
  const cards = mvCreateStore().mvTaskList;
  cards.push({ id: "a", type: "clip", title: "", desc: "", progress: 0 });
  // Completed without an address doesn't end the wait: the first poll sets 99, and the one 10 s
  // later gets the end.
  const states = [{ status: "COMPLETED", progress: 99, resultUrl: "" }, end];
  connectServer().network = () => answer({ code: 200, data: { taskId: "a", ...states.shift() } });
  storage.set("user-id", 7);

  const exported = mvClipProgress("a");
  // Held from here, because the card may leave the store before its progress is compared.
  const card = cards[0]!;
  await pass(9);
  expect(card.progress).toBe(99);
  if (userId !== 7) forgetCreations();
  storage.set("user-id", userId);
  await pass(1);
  expect([await exported, card.progress]).toEqual([result, progress]);
});
