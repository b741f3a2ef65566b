/*
 * Mounts the real component on a page with a stubbed fetch and walks one reply through a refusal
 * and a second try. The reply button picks the target, the textarea takes the text, and submit()
 * reports what the user then sees: toast, text, placeholder and number of refreshes. Only fetch
 * and the clock are faked, so the component's own request code runs.
 */
import type { ProductComment } from "@api/productComments";
import { afterEach, expect, test, vi } from "vitest";
import { type App, createApp, h, nextTick, ref } from "vue";
import { toast } from "@/kit/dialogs";
import { Page } from "@/kit/pages";
import { pageKey } from "@/kit/usePage";
import { storage } from "@/storage";
import ChatComment from "./ChatComment.vue";

let app: App;
// The app is mounted per test, and the fake clock and the stubbed fetch are global, so all three
// are undone here.
afterEach(() => {
  app.unmount();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test("a refused reply isn't told as sent: its text and its target stay for the next try", async () => {
  vi.useFakeTimers();
  storage.set("locale", "en");
  storage.set("user-id", 101);
  const sent: object[] = [];
  // Taken in order by shift(): the first submit is refused, the second accepted. Both come with
  // HTTP status 200, so the refusal shows in the body's code alone.
  const answers = [{ code: 500, msg: "Not now" }, { code: 200 }];
  vi.stubGlobal("fetch", async (_: string, { body }: RequestInit) => {
    sent.push(JSON.parse(String(body)));
    return new Response(JSON.stringify(answers.shift()));
  });
  const refresh = vi.fn();
  const sheet = ref<InstanceType<typeof ChatComment>>();
  const replies = [{ commentId: 8, parentCommentId: 7, nickName: "Anna", content: "Warm?", createdTime: "2026-01-01 12:00:00" }];
  const commentItemInfo = { commentId: 7, replies } as ProductComment;
  app = createApp(() => h(ChatComment, { ref: sheet, spuId: 1, commentItemInfo, onRefresh: refresh }));
  app.provide(pageKey, new Page({ path: "test" }, {}, {}));
  app.mount(document.body.appendChild(document.createElement("div")));
  sheet.value!.open();
  await nextTick();

  document.querySelector<HTMLElement>("article .reply")!.click();
  await nextTick();
  const field = document.querySelector("textarea")!;
  field.value = "Very";
  field.dispatchEvent(new Event("input"));
  async function submit() {
    document.querySelector("form")!.dispatchEvent(new Event("submit", { cancelable: true }));
    await vi.advanceTimersByTimeAsync(600);
    return [toast.value?.text, field.value, field.placeholder, refresh.mock.calls.length];
  }
  // After the refusal the text and the placeholder naming Anna are still there, and the list isn't
  // refreshed.
  expect(await submit()).toEqual(["Not now", "Very", "Reply Anna：", 0]);
  expect(await submit()).toEqual(["Reply sent successfully", "", "Write a kind reply", 1]);
  const reply = { rootId: 7, parentCommentId: 8, content: "Very" };
  // The same body twice: the second try still answers comment 8 within thread 7, though nothing
  // was picked again.
  expect(sent).toMatchObject([reply, reply]);
});
