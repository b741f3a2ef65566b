/*
 * Walks the popup chain through whole visits on fake timers, with the requests mocked and a fake
 * clipboard that returns `copied`. Through the opener it passes, a test decides whether the tab is
 * in front; then it closes popups or returns to the tab and reads `shown`. Stored values and
 * `copied` outlive a test, so they are cleared after each one.
 */
import { createPinia, setActivePinia } from "pinia";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { clipboard } from "@/kit/clipboard";
import type { OpenIfOnTop } from "@/kit/pages";
import { getNotices, getPopupConfig } from "@/request/announcements";
import { storage } from "@/storage";
import { userStore } from "@/store/user";
import { readInviteCode } from "./inviteCode";
import { usePopupChain } from "./usePopupChain";

vi.mock("@/request/announcements");

const notices = [{ noticeId: 1 }, { noticeId: 2 }];
let copied = "";
const atOnce: OpenIfOnTop = (open) => open();

beforeEach(() => {
  vi.clearAllMocks();
  vi.useFakeTimers();
  setActivePinia(createPinia());
  clipboard.install({ read: async () => copied, write: async () => undefined, changeCount: () => 0 });
  vi.mocked(getNotices).mockResolvedValue({ rows: notices } as never);
  vi.mocked(getPopupConfig).mockResolvedValue({ data: { popupContent: "hello" } } as never);
});

afterEach(() => {
  copied = "";
  storage.remove("updateVersion", "user-id");
  vi.useRealTimers();
});

// Needed are the word `VornelMusic`, the marker and a closing `//` on the marker's line, since `.`
// doesn't match a line break.
test.each([
  ["VornelMusic 【参与活动】AB12//see you", "AB12"],
  ["【参与活动】AB12//see you", undefined],
  ["VornelMusic 【参与活动】AB12", undefined],
  ["VornelMusic 【参与活动】A\n12//", undefined],
])("the invitation in %j is %s", (text, code) => expect(readInviteCode(text)).toBe(code));

test("popups come one after another: update, notices, invitation, server popup", async () => {
  copied = "VornelMusic 【参与活动】AB12//";
  storage.set("updateVersion", { versionCode: 1100, versionName: "1.1.00", releaseNotes: "Faster" });
  const chain = usePopupChain(atOnce);
  await chain.start();
  expect(chain.shown.value).toBe("update");
  expect(chain.updatePopup.value?.addedTitle).toMatch(/：1\.1\.00$/);

  await chain.updateClose();
  expect([chain.shown.value, chain.notice.value]).toEqual(["notice", notices[0]]);
  chain.noticeClose();
  // Advancing by 0 ms only lets the clipboard read finish; the second notice still waits for its
  // 400 ms timer.
  await vi.advanceTimersByTimeAsync(0);
  expect(chain.shown.value).toBeUndefined();
  await vi.advanceTimersByTimeAsync(400);
  expect([chain.shown.value, chain.notice.value]).toEqual(["notice", notices[1]]);
  chain.noticeClose();
  // After the last notice no timer is set, so the invitation opens without the 400 ms.
  await vi.advanceTimersByTimeAsync(0);
  expect([chain.shown.value, chain.inviteCode.value]).toEqual(["invite", "AB12"]);
  chain.inviteClose();
  expect(chain.shown.value).toBe("server");
  chain.serverClose();
  expect(chain.shown.value).toBeUndefined();
});

test("answers that come when the user has left the tab show their popup at the next visit", async () => {
  let isOnTop = false;
  // While the tab is hidden the opener drops the callback, and the chain keeps its place until a
  // visit asks again.
  const chain = usePopupChain((open) => (isOnTop ? open() : undefined));
  await chain.start();
  expect(chain.shown.value).toBeUndefined();
  isOnTop = true;
  await chain.revisit();
  expect([chain.shown.value, chain.notice.value]).toEqual(["notice", notices[0]]);

  chain.noticeClose();
  isOnTop = false;
  // The timer fires with the tab hidden and opens nothing, yet `waiting` stays at "notice" for the
  // next visit.
  await vi.advanceTimersByTimeAsync(400);
  expect(chain.shown.value).toBeUndefined();
  isOnTop = true;
  await chain.revisit();
  expect([chain.shown.value, chain.notice.value]).toEqual(["notice", notices[1]]);
  // Emptying `shown` by hand moves the chain to no next popup, so the visit has nothing to open.
  chain.shown.value = undefined;
  await chain.revisit();
  expect(chain.shown.value).toBeUndefined();
});

// The visit at 1000 ms reads EF56 but must wait for the start, which ends at 5000. An undefined
// answer makes reading `rows` throw, so there the start gives up and the visit itself opens the
// invitation.
test.each([
  ["succeeds", { rows: [] }],
  ["fails", undefined],
])("an invitation that is copied during a slow start is found on the way back, when the start %s", async (_, answer) => {
  vi.spyOn(console, "warn").mockReturnValue();
  vi.mocked(getNotices).mockImplementation(async () => {
    await new Promise((resolve) => setTimeout(resolve, 5000));
    return answer as never;
  });
  const chain = usePopupChain(atOnce);
  void chain.start();
  await vi.advanceTimersByTimeAsync(1000);
  copied = "VornelMusic 【参与活动】EF56//";
  void chain.revisit();
  await vi.advanceTimersByTimeAsync(1000);
  expect(chain.shown.value).toBeUndefined();
  await vi.advanceTimersByTimeAsync(5000);
  expect([chain.shown.value, chain.inviteCode.value]).toEqual(["invite", "EF56"]);
});

test("a refused request ends the chain for this start", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => undefined);
  vi.mocked(getNotices).mockRejectedValue({ code: 500 });
  const chain = usePopupChain(atOnce);
  await chain.start();
  expect(chain.shown.value).toBeUndefined();
});

test("a later visit finds a new invitation, but never opens it over another popup or for a user", async () => {
  userStore().userIpCountry = "US";
  const chain = usePopupChain(atOnce);
  await chain.start();
  expect(getPopupConfig).not.toHaveBeenCalled();
  copied = "VornelMusic 【参与活动】CD34//";
  // With a notice open, `revisit` returns before it reads the clipboard.
  await chain.revisit();
  expect(chain.shown.value).toBe("notice");
  chain.shown.value = undefined;
  await chain.revisit();
  expect(chain.shown.value).toBe("invite");

  storage.set("user-id", 7);
  // A chain that was never started can be revisited, as its `started` is already resolved; with a
  // user id stored, no invitation is looked for.
  const visitor = usePopupChain(atOnce);
  await visitor.revisit();
  expect(visitor.shown.value).toBeUndefined();
});
