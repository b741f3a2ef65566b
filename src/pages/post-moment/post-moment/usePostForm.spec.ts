/*
 * Drives the post form with its request, dialogs and navigation mocked and the clock faked. Each
 * test takes a complete form from `filled`, changes what it needs, saves, and looks at what was
 * sent, shown or locked. Since `useSending` is real, its waiting times pass only when a test
 * advances the timers.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { publishFeed } from "@/request/posts";
import { ensureLoggedIn } from "@/services/navigation";
import { usePostForm } from "./usePostForm";

vi.mock("@/request/posts");
vi.mock("@/kit/dialogs");
vi.mock("@/services/navigation");

beforeEach(() => {
  vi.useFakeTimers();
  // The reset also drops return values, so the login has to be granted again after it.
  vi.resetAllMocks();
  vi.mocked(ensureLoggedIn).mockReturnValue(true);
});
afterEach(() => void vi.useRealTimers());

function filled(shared?: { orderId: number }) {
  const onPublished = vi.fn();
  const editor = usePostForm(shared, onPublished);
  Object.assign(editor.form, { title: "T", content: "C", pictures: [{ url: "a.png" }] });
  return { ...editor, onPublished };
}

const picture = { mediaType: 1, mediaUrl: "a.png" };

// The first two rows lack more than one thing: the single expected toast shows that the title is
// checked before the content, and the content before the pictures.
test.each([
  [{ title: "", content: "" }, "other.enterTitle"],
  [{ content: "", pictures: [] }, "other.enterCustomDynamicDesc"],
  [{ pictures: [] }, "other.uploadImage"],
  [{ pictures: [{ url: "/data/a.png", status: "uploading" }] }, "other.imageUploading"],
] as const)("%j is refused with %s", async (change, key) => {
  const { form, save, isLocked } = filled();
  Object.assign(form, change);
  await save();
  expect(showToast).toHaveBeenCalledExactlyOnceWith(translate(key));
  expect(publishFeed).not.toHaveBeenCalled();
  expect(isLocked.value).toBe(false);
});

test("a visitor's post waits for the login", async () => {
  vi.mocked(ensureLoggedIn).mockReturnValueOnce(false);
  const { save } = filled();
  await save();
  expect(publishFeed).not.toHaveBeenCalled();
  await save();
  expect(publishFeed).toHaveBeenCalledOnce();
});

test("an art note has its songs after its pictures, and no order", async () => {
  const { form, save } = filled();
  form.songs = [{ songId: 7, fileUrl: "s.mp3" }];
  await save();
  const mediaList = [picture, { mediaType: 3, mediaUrl: "s.mp3", songId: 7 }];
  // Strict equality also refuses keys that are present but undefined, so `discloses` and `orderId`
  // must be left out altogether.
  expect(vi.mocked(publishFeed).mock.calls).toStrictEqual([[{ type: 1, title: "T", content: "C", privacy: 1, mediaList }]]);
});

test("a shared order sends its switches as numbers", async () => {
  const { form, save } = filled({ orderId: 5 });
  form.privacy = form.discloses = false;
  await save();
  expect(publishFeed).toHaveBeenCalledWith(expect.objectContaining({ privacy: 0, discloses: 0, orderId: "5" }));
});

test("a slow reply gives one post, also while the page is closing", async () => {
  vi.mocked(publishFeed).mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 5000, { code: 200 })));
  const { save, onPublished } = filled();
  // Taps fall at 0, 2600 and 5200 ms and the reply at 5000: the second meets a pending request,
  // the third a post that is already published.
  for (let tap = 0; tap < 3; tap += 1) {
    void save();
    await vi.advanceTimersByTimeAsync(2600);
  }
  expect(publishFeed).toHaveBeenCalledOnce();
  expect(onPublished).toHaveBeenCalledOnce();
});

test("after a refusal the button is free again at 2000 ms", async () => {
  vi.mocked(publishFeed).mockRejectedValue({ code: 500 });
  const { save, isLocked, onPublished } = filled();
  await save();
  // 1999 + 1 ms pins the end of the lock exactly; a refusal never sets `isPublished`, so nothing
  // else holds it.
  await vi.advanceTimersByTimeAsync(1999);
  expect(isLocked.value).toBe(true);
  await vi.advanceTimersByTimeAsync(1);
  expect(isLocked.value).toBe(false);
  expect(onPublished).not.toHaveBeenCalled();
});
