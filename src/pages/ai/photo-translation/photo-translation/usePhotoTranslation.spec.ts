/*
 * Tests the photo translation composable without a camera, an upload or a translation service, all
 * three of which are mocked. `take` picks a picture and uploads it, after which a test asks for
 * the translation and decides when and how the reply comes. Temporary files and toasts are the
 * real ones, so the tests read the actual message and the picture that the user would see.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { effectScope } from "vue";
import { hideToast, toast } from "@/kit/dialogs";
import { keepTemporary } from "@/kit/files";
import { chooseSystemMedia } from "@/kit/media";
import { translate } from "@/locale";
import { translatePhoto } from "@/request/photoTranslation";
import { uploadToServer } from "@/request/upload";
import { usePhotoTranslation } from "./usePhotoTranslation";

vi.mock("@/kit/media", () => ({ chooseSystemMedia: vi.fn() }));
vi.mock("@/request/photoTranslation", () => ({ translatePhoto: vi.fn() }));
vi.mock("@/request/upload", () => ({ uploadToServer: vi.fn() }));

let scope: ReturnType<typeof effectScope>;
let page: ReturnType<typeof usePhotoTranslation>;

// The toast is shared state and has to be cleared before each test. The effect scope plays the
// part of the page, and stopping it closes the page.
beforeEach(() => {
  vi.resetAllMocks();
  hideToast();
  scope = effectScope();
  page = scope.run(usePhotoTranslation)!;
});

/**
 * The uploaded url ends in the picture's content, so a test can tell from `shownPicture` which
 * picture is on screen.
 */
function take(content: string, upload = async () => `https://files.example/${content}`) {
  vi.mocked(chooseSystemMedia).mockResolvedValue({ filePaths: [keepTemporary(new Blob([content], { type: "image/png" }), "a.png")] });
  vi.mocked(uploadToServer).mockImplementation(upload as never);
  return page.takePhoto();
}

test("a translation is asked for once, and its late reply doesn't cover a newer picture", async () => {
  // Keeps the reply open until the test calls `reply`, so that another picture can be taken in
  // between.
  let reply!: (imageBase64: string) => void;
  vi.mocked(translatePhoto).mockReturnValue(new Promise((resolve) => (reply = (imageBase64) => resolve({ code: 200, imageBase64 }))));
  await take("menu");
  const translation = page.confirmTranslate();
  void page.confirmTranslate();
  // The second request must be ignored while the first is running. The picture goes out as plain
  // base64, without a data url prefix.
  expect(vi.mocked(translatePhoto).mock.calls).toEqual([[{ imageBase64: btoa("menu"), target: "zh" }]]);

  await take("sign");
  // The new picture has to end the waiting state itself, because the reply to the old one is still
  // open.
  expect(page.photo.value.translating).toBe(false);
  reply("late");
  await translation;
  expect(page.shownPicture.value).toBe("https://files.example/sign");
});

test("a language that is chosen during the translation is the one that the user gets", async () => {
  // Answers with the language that was asked for, so the result shows which request it came from.
  vi.mocked(translatePhoto).mockImplementation(async ({ target }) => ({ code: 200, imageBase64: target }));
  await take("menu");
  const translation = page.confirmTranslate();
  page.targetLang.value = "en";
  await translation;
  expect(page.photo.value).toMatchObject({ translateBase64: "en", translating: false });
});

test("after a failed upload the earlier picture is gone, and nothing can be translated", async () => {
  // This one has to succeed, so that there is an earlier picture for the failed upload to remove.
  await take("menu");
  await take("sign", () => Promise.reject(new Error("offline")));
  await page.confirmTranslate();
  expect(page.shownPicture.value).toBe("");
  expect(page.photo.value.uploading).toBe(false);
  expect(translatePhoto).not.toHaveBeenCalled();
  expect(toast.value?.text).toBe(translate("other.uploadFailed"));
});

test.each([
  ["a reply without a picture", async () => ({ code: 200 })],
  ["a refusal", () => Promise.reject({ code: 500 })],
])("%s leaves the picture for another try", async (_, reply) => {
  // The first request gets the bad reply and the next one a picture, so the second try succeeds
  // only if the failure kept the photo and ended the waiting state.
  vi.mocked(translatePhoto).mockImplementationOnce(reply).mockResolvedValue({ code: 200, imageBase64: "AAAA" });
  await take("menu");
  await page.confirmTranslate();
  expect(toast.value?.text).toBe(translate("other.translationFailed"));
  await page.confirmTranslate();
  expect(page.shownPicture.value).toBe("data:image/jpeg;base64,AAAA");
});

/**
 * Stops the scope before failing, as when the user leaves while the request is under way.
 */
async function closeAndFail(): Promise<never> {
  scope.stop();
  throw new Error("offline");
}

test.each([
  ["upload", () => take("menu", closeAndFail)],
  [
    "translation",
    async () => {
      vi.mocked(translatePhoto).mockImplementation(closeAndFail);
      await take("menu");
      await page.confirmTranslate();
    },
  ],
])("the %s of a page that has closed fails without a message on the next one", async (_, work) => {
  await work();
  // Proves that the failing mock was really reached. Without this, a missing toast could also mean
  // that no work was done.
  expect(scope.active).toBe(false);
  expect(toast.value).toBeNull();
});
