/*
 * Checks that the two loading composables cope with replies that arrive after things have changed:
 * a row was edited, a tab was left, the language was switched or the user has typed. Most tests
 * use a server that holds its replies back, so that the test decides when and in which order they
 * arrive. The last one keeps the resolvers itself.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import type { Ref } from "vue";
import { locale } from "@/locale";
import { usePagedList } from "./usePagedList";
import { useRequest } from "./useRequest";

interface Row {
  id: number;
  isLiked: boolean;
}

/** A server whose replies hold its rows as they were when the request came. Each waits until it is let through. */
function slowServer() {
  const server = { rows: [1, 2, 3].map((id): Row => ({ id, isLiked: false })), waiting: [] as (() => void)[] };
  const request = vi.fn(() => {
    // Copied when the request comes, so that a later change to the server's rows can't slip into a
    // reply already under way.
    const reply = structuredClone({ rows: server.rows, total: server.rows.length });
    return new Promise<typeof reply>((resolve) => server.waiting.push(() => resolve(reply)));
  });
  async function answer(index = 0) {
    // Takes the reply out of the queue, so the next call releases the following one. With nothing
    // waiting this throws, which fails a test whose expected request was never sent.
    server.waiting.splice(index, 1)[0]!();
    await new Promise((resolve) => setTimeout(resolve));
  }
  return { server, request, answer };
}

type Slow = ReturnType<typeof slowServer>;

/**
 * Gives both composables the same shape, so that the tests can run on either.
 */
const shared = {
  useRequest({ request }: Slow) {
    const { data, reload, reset } = useRequest(async () => (await request()).rows, { immediate: false });
    return { rows: data as Ref<Row[]>, reload, reset };
  },
  usePagedList: ({ request }: Slow) => usePagedList({ request, keyOf: ({ id }) => id }),
};

/** What a page does once the server has accepted a change. */
const changes = {
  deleted: (rows: Row[]) => void rows.shift(),
  added: (rows: Row[]) => void rows.unshift({ id: 4, isLiked: true }),
  liked: (rows: Row[]) => void (rows[0]!.isLiked = true),
};

test.each([
  ["deleted", "useRequest"],
  ["added", "useRequest"],
  ["liked", "useRequest"],
  ["deleted", "usePagedList"],
  ["added", "usePagedList"],
] as const)("a row that was %s during a reload stays so in %s", async (change, name) => {
  const slow = slowServer();
  const list = shared[name](slow);
  void list.reload();
  await slow.answer();
  void list.reload();
  // The second request already holds a copy of the old rows. After "deleted" its reply still has
  // 1, 2 and 3, while the list must go on showing 2 and 3.
  changes[change](slow.server.rows);
  changes[change](list.rows.value);
  await slow.answer();
  expect(list.rows.value).toEqual(slow.server.rows);
  await slow.answer();
  // Three requests: the first load, the reload that was overtaken by the change, and a repeat that
  // fetches the current rows.
  expect([list.rows.value, slow.request.mock.calls.length]).toEqual([slow.server.rows, 3]);
});

for (const [name, use] of Object.entries(shared)) {
  test(`${name}: the reply for a tab that was left doesn't fill the next one`, async () => {
    const slow = slowServer();
    const list = use(slow);
    void list.reload();
    list.reset();
    slow.server.rows = [];
    void list.reload();
    // The newer request is answered first, then the one for the tab that was left, whose three
    // rows must be dropped.
    await slow.answer(1);
    await slow.answer();
    expect([list.rows.value, slow.request.mock.calls.length]).toEqual([[], 2]);
  });

  test(`${name}: a first reply in the former language isn't shown`, async () => {
    // The locale is shared by the whole module, so it is put back for the tests that follow.
    onTestFinished(() => void (locale.value = "en"));
    locale.value = "en";
    const slow = slowServer();
    const list = use(slow);
    void list.reload();
    locale.value = "zh-Hans";
    slow.server.rows = [{ id: 5, isLiked: false }];
    await slow.answer();
    // The first answer carried the three rows of the former language; this one belongs to the
    // request sent after the switch.
    await slow.answer();
    expect(list.rows.value).toEqual(slow.server.rows);
  });
}

test("a reply doesn't undo what the user has edited since the request began", async () => {
  const answers: ((value: { text: string }) => void)[] = [];
  const { data, reload } = useRequest(() => new Promise<{ text: string }>((resolve) => answers.push(resolve)), { isEdited: true });
  answers[0]!({ text: "" });
  await vi.waitUntil(() => data.value);
  const reloaded = reload();
  // The edit falls between the second request and its reply, so "saved" must not replace it.
  data.value!.text = "typed";
  answers[1]!({ text: "saved" });
  await reloaded;
  expect(data.value).toEqual({ text: "typed" });
});
