/*
 * Mounts the login page, fills in its form and checks that the submit button stays blocked while
 * the login request is unanswered, and is freed by a rejection. The mocked request settles only
 * when the test calls `fail`, and fake timers let the wait pass at once.
 */
import { createPinia } from "pinia";
import { expect, test, vi } from "vitest";
import { createApp, h, nextTick } from "vue";
import { Page } from "@/kit/pages";
import { pageKey } from "@/kit/usePage";
import { loginByEmail } from "@/request/session";
import { userStore } from "@/store/user";
import LoginPage from "../login.vue";

vi.mock("@/request/session");

test("a login that takes long can't be sent twice, and can be repeated once it has failed", async () => {
  vi.useFakeTimers();
  // Each call of the mock replaces this with the rejection of its own promise.
  let fail = () => {};
  vi.mocked(loginByEmail).mockImplementation(() => new Promise((_, reject) => (fail = () => reject(new Error("wrong password")))));
  const pinia = createPinia();
  userStore(pinia).userIpCountry = "US";
  const root = document.body.appendChild(document.createElement("div"));
  const app = createApp(() => h(LoginPage)).use(pinia);
  app.provide(pageKey, new Page({ path: "pages/front/login" }, {}, {}));
  app.mount(root);

  for (const [type, text] of Object.entries({ email: "mira@mail.example", password: "seven seas" })) {
    const field = root.querySelector<HTMLInputElement>(`input[type=${type}]`)!;
    field.value = text;
    // Setting `value` from a script fires no event, so the page would not notice the text.
    field.dispatchEvent(new Event("input"));
  }
  root.querySelector<HTMLInputElement>("input[type=checkbox]")!.click();
  await nextTick();
  const button = root.querySelector<HTMLButtonElement>("button[type=submit]")!;
  button.click();
  await vi.advanceTimersByTimeAsync(5000);
  expect([vi.mocked(loginByEmail).mock.calls.length, button.getAttribute("aria-disabled")]).toEqual([1, "true"]);
  fail();
  // Advancing by 0 ms gives the promise callbacks of the rejection time to run.
  await vi.advanceTimersByTimeAsync(0);
  expect(button.hasAttribute("aria-disabled")).toBe(false);
  app.unmount();
  vi.useRealTimers();
});
