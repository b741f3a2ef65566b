/*
 * Drives the share popup through its buttons, as a user would, with the share service mocked. Each
 * test mounts the popup in an app of its own and opens it for one file. What counts is the number
 * of days passed to the service, and whether the resulting text is shared.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { type App, createApp, h, nextTick, ref } from "vue";
import { toast } from "@/kit/dialogs";
import { Page } from "@/kit/pages";
import { pageKey } from "@/kit/usePage";
import { setLocale, translate } from "@/locale";
import { createCloudShareText, shareCloudText } from "@/services/shares/cloudShareText";
import SharePopup from "./SharePopup.vue";

vi.mock("@/services/shares/cloudShareText");

const popup = ref<InstanceType<typeof SharePopup>>();
const file = { fileId: 1 };
let app: App;

/**
 * Finds a button by its exact text and clicks it. The timeout lets the promises started by the
 * click settle before the test goes on.
 */
async function tap(label: string) {
  [...document.querySelectorAll("button")].find(({ textContent }) => textContent?.trim() === label)!.click();
  await new Promise((resolve) => setTimeout(resolve));
}

beforeEach(async () => {
  vi.resetAllMocks();
  setLocale("en");
  app = createApp(() => h(SharePopup, { ref: popup })).provide(pageKey, new Page({ path: "test" }, {}, {}));
  app.mount(document.body.appendChild(document.createElement("div")));
  popup.value!.open(file);
  await nextTick();
});

afterEach(() => {
  app.unmount();
  // A popup stays in the document while it fades out.
  document.body.replaceChildren();
});

test("a failed share can be tried again with the same choice, and the next one starts at 7 days", async () => {
  await tap("Never Expires");
  await tap("Share Now");
  // The mock has no answer yet and gives undefined, which the popup treats as a failed share.
  expect(toast.value?.text).toBe(translate("showToast.cloudShareFailed"));

  vi.mocked(createCloudShareText).mockResolvedValue("link and code");
  await tap("Share Now");
  expect(shareCloudText).toHaveBeenCalledExactlyOnceWith("link and code");

  popup.value!.open(file);
  await nextTick();
  await tap("Share Now");
  // "Never Expires" is sent as 0. The retry keeps it, and opening the popup again brings back 7.
  expect(vi.mocked(createCloudShareText).mock.calls.map(([, days]) => days)).toEqual([0, 0, 7]);
});

test("a reply for the previous file shares nothing", async () => {
  vi.mocked(createCloudShareText).mockImplementation(async () => {
    // Opens the popup for another file while the text for the first is still being made, so the
    // reply arrives too late to be used.
    popup.value!.open({ fileId: 2 });
    return "link and code";
  });
  await tap("Share Now");
  expect(createCloudShareText).toHaveBeenCalledOnce();
  expect(shareCloudText).not.toHaveBeenCalled();
});
