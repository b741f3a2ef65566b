/*
 * Checks the value and the status that `useRequest` gives while its requests are settled by hand,
 * in an order each test picks. Every call of the shared `request` adds an entry to `sent`, so an
 * index gives the order of sending, whether a first load, a reload or an event caused it. The
 * tests with `RequestState` follow the same status on the screen, and the last test brings a
 * request of its own.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { createApp, defineComponent, effectScope, h, nextTick } from "vue";
import RequestState from "@/components/request-state/RequestState.vue";
import { events } from "@/events";
import { useRequest } from "./useRequest";

/** The requests sent so far; each test settles them in its own order. */
let sent: { resolve(value: unknown): void; reject(error: Error): void }[];
const request = () => new Promise((resolve, reject) => sent.push({ resolve, reject }));

async function settle(index: number, reply: unknown) {
  if (reply instanceof Error) sent[index]!.reject(reply);
  else sent[index]!.resolve(reply);
  // The timer fires after the promise callbacks that are already queued, so the reply has been
  // dealt with when this returns.
  await new Promise((resolve) => setTimeout(resolve));
}

beforeEach(() => {
  sent = [];
  // Where `useRequest` runs outside an effect scope, nothing disposes of it, so a listener for
  // this event could last into the next test and send requests there.
  events.off("outcomeUnknown");
  vi.spyOn(console, "warn").mockReturnValue();
});

test.each([
  [[1], "ready"],
  [0, "ready"],
  [[], "empty"],
  [null, "empty"],
  [new Error("offline"), "failed"],
])("the reply %j gives the status %s", async (reply, expected) => {
  const { status } = useRequest(request);
  expect(status.value).toBe("loading");
  await settle(0, reply);
  expect(status.value).toBe(expected);
});

test("only the newest request counts, and a failed reload keeps what was loaded", async () => {
  const { data, status, reload } = useRequest(request);
  // Three requests are now out, the first from `useRequest` itself, so `results[0]` belongs to
  // `sent[1]` and `results[1]` to `sent[2]`.
  const results = [reload(), reload()];
  await settle(0, new Error("stale"));
  expect(status.value).toBe("loading");
  await settle(2, "new");
  await settle(1, "stale");
  results.push(reload());
  expect(status.value).toBe("ready");
  await settle(3, new Error("offline"));
  expect([data.value, status.value, await Promise.all(results)]).toEqual(["new", "ready", [false, true, false]]);
});

test.each(["a reset", "the page's end"])("a reply that comes after %s is dropped", async (event) => {
  const page = effectScope();
  const { data, reset } = page.run(() => useRequest(request))!;
  if (event === "a reset") reset();
  else page.stop();
  // Both events raise `newest`, so the pending request no longer matches it and leaves `data`
  // alone.
  await settle(0, "late");
  expect(data.value).toBeUndefined();
});

test("an unknown outcome reads again what was loaded, unless the page edits it", async () => {
  const page = effectScope();
  const [shown, edited, unasked] = page.run(() => [
    useRequest(request),
    useRequest(request, { isEdited: true }),
    useRequest(request, { immediate: false }),
  ])!;
  await settle(0, "old");
  await settle(1, "old");
  events.emit("outcomeUnknown");
  // Only `shown` asks again: `edited` doesn't listen, and `unasked` has no answer yet that could
  // be outdated.
  expect(sent).toHaveLength(3);
  await settle(2, "new");
  expect([shown.data.value, edited.data.value, unasked.data.value]).toEqual(["new", "old", undefined]);
  page.stop();
  events.emit("outcomeUnknown");
  expect(sent).toHaveLength(3);
});

test("RequestState leads from a failure through a retry to the content", async () => {
  const { data, status, reload } = useRequest(request);
  const screen = document.createElement("div");
  createApp(() => h(RequestState, { status: status.value, onRetry: reload }, () => String(data.value))).mount(screen);
  await settle(0, new Error("offline"));
  screen.querySelector("button")!.click();
  // The click changes the status at once, but Vue redraws only in the next tick.
  await nextTick();
  expect([screen.querySelector("[role=progressbar]") !== null, screen.querySelector("button")]).toEqual([true, null]);
  await settle(1, "content");
  expect(screen.textContent).toBe("content");
});

test("RequestState shows the server's words for a refusal, and the retry", async () => {
  const screen = document.createElement("div");
  const page = defineComponent(() => {
    const { status, reload } = useRequest(request);
    return () => h(RequestState, { status: status.value, onRetry: reload });
  });
  createApp(page).mount(screen);
  const refusal = { code: 500, msg: "This draft is no longer there" };
  await settle(0, Object.assign(new Error("refused"), refusal));
  expect(screen.querySelector("p")!.textContent).toBe(refusal.msg);
  screen.querySelector("button")!.click();
  await settle(1, new Error("offline"));
  // This error has no `msg`, so the words of the earlier refusal must have given way to a general
  // text.
  expect(screen.querySelector("p")!.textContent).toContain("unstable");
});

test("a failure stays on screen during a refresh, until that succeeds", async () => {
  let isOnline = false;
  const { status, reload, refresh } = useRequest(async () => (isOnline ? "draft" : Promise.reject(new Error("offline"))), {
    immediate: false,
  });
  await reload();
  isOnline = true;
  // `reload` would turn "failed" into "loading" here; `refresh` leaves the outcome alone until the
  // request has succeeded.
  const refreshed = refresh();
  expect(status.value).toBe("failed");
  await refreshed;
  expect(status.value).toBe("ready");
});
