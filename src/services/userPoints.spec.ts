/*
 * Checks when loadUserPoint takes the server's balance, when it keeps the stored one, and how
 * prepareReward adds to it. The stored balance starts at 30 and the server answers 0, so the
 * result tells which was used. Creations under way hold a refresh back.
 */
import { createPinia, setActivePinia } from "pinia";
import { beforeEach, expect, test, vi } from "vitest";
import { events } from "@/events";
import { apiRequest } from "@/request";
import { storage } from "@/storage";
import { musicCreateStore, mvCreateStore } from "@/store/creation";
import { loadUserPoint, prepareReward } from "./userPoints";

vi.mock("@/request", () => ({ apiRequest: vi.fn() }));

beforeEach(() => {
  setActivePinia(createPinia());
  localStorage.clear();
  storage.set("user-id", 1);
  storage.set("point", 30);
  // The reset also drops the calls and one-time answers of the last test, on which the counts
  // below depend.
  vi.mocked(apiRequest)
    .mockReset()
    .mockResolvedValue({ code: 200, data: { availablePoints: 0 } } as never);
});

test("a balance of zero is stored, whatever video jobs an earlier run has left in storage", async () => {
  storage.set("mv-task-list", [{}]);
  storage.set("loadingData", [{}]);
  expect(await loadUserPoint()).toBe(0);
  expect(storage.get("point")).toBe(0);
});

test("the balance is read again when nobody can tell whether a change was made", async () => {
  events.emit("outcomeUnknown");
  await vi.waitFor(() => expect(storage.get("point")).toBe(0));
});

test("a balance that was read before a job was paid is read again", async () => {
  vi.mocked(apiRequest).mockImplementationOnce((async () => {
    // The balance changes to 28 during the request, so the answer of 30 is outdated. The second
    // request gets 0.
    storage.set("point", 28);
    return { code: 200, data: { availablePoints: 30 } };
  }) as never);
  expect(await loadUserPoint()).toBe(0);
});

test("a balance that can't be read stays unknown, also after a reward", async () => {
  storage.remove("point");
  vi.mocked(apiRequest).mockRejectedValue(new Error("offline"));
  await loadUserPoint();
  // Adding to an unknown balance would store 10 as if it were the whole.
  prepareReward()(10);
  expect(storage.has("point")).toBe(false);
});

// The number counts the requests: 0 where no refresh begins, 1 where its answer fails or is
// dropped.
test.each([
  ["while a video is under way", () => mvCreateStore().mvTaskList.push({} as never), 0],
  ["while lyrics are being written", () => (musicCreateStore().pointsInUse = [{}]), 0],
  ["while a song is being ordered", () => (musicCreateStore().generateCall = Promise.resolve()), 0],
  ["when the server fails", () => vi.mocked(apiRequest).mockRejectedValue(new Error("offline")), 1],
  [
    "when a creation starts before the answer",
    () =>
      vi.mocked(apiRequest).mockImplementation((async () => {
        storage.set("task-batch", [{} as never]);
        return { code: 200, data: { availablePoints: 500 } };
      }) as never),
    1,
  ],
  ["without a user", () => storage.remove("user-id"), 0],
])("the cached balance stays %s", async (_, arrange, calls) => {
  arrange();
  expect(await loadUserPoint()).toBe(30);
  expect(apiRequest).toHaveBeenCalledTimes(calls);
});

test("two equal rewards at once both count, but not what a refresh has counted already", async () => {
  const [first, second, third] = [prepareReward(), prepareReward(), prepareReward()];
  // A stored batch keeps the server's balance out, so the 50 below is 30 + 10 + 10.
  storage.set("task-batch", [{} as never]);
  first(10);
  second(10);
  expect(storage.get("point")).toBe(50);

  storage.remove("task-batch");
  vi.mocked(apiRequest).mockResolvedValue({ code: 200, data: { availablePoints: 60 } } as never);
  // The third reward was prepared before this refresh, so the 60 counts it already; adding it
  // again would give 70.
  await loadUserPoint();
  storage.set("task-batch", [{} as never]);
  third(10);
  expect(storage.get("point")).toBe(60);
});
