/*
 * Runs the gallery in a page against a small fake speaker. The fake keeps its presets in
 * `presets`, drops those that are deleted and refuses addresses that contain `refused`. Picker and
 * uploads are mocked, while the dialogs, toasts and the loading mask are real, so the tests can
 * check what the user is left with.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { WallpaperPreset } from "@api/speakerModules";
import { dialogs, loading, toast } from "@/kit/dialogs";
import { type MediaKind, chooseMedia } from "@/kit/media";
import { translate } from "@/locale";
import { apiRequest } from "@/request";
import { uploadToServer } from "@/request/upload";
import { inPage, settle } from "@/composables/testing";
import { useGallery } from "./useGallery";

vi.mock("@/request");
vi.mock("@/request/upload");
// The rest of the module stays real, since `addMedia` relies on its way to recognize a cancelled
// picker.
vi.mock("@/kit/media", async (original) => ({ ...(await original<object>()), chooseMedia: vi.fn() }));
// Without a file there is no size to read, and the size check passes.
vi.mock("@/kit/files", async (original) => ({ ...(await original<object>()), fileAt: async () => undefined }));

let presets: WallpaperPreset[];
/**
 * Part of an address; empty while the speaker takes everything.
 */
let refused: string;

const calls = (method: string) =>
  vi.mocked(apiRequest).mock.calls.flatMap(([call]) => (call.method?.toLowerCase() === method ? [call] : []));
const open = (kind: MediaKind = "image", id = "Q8") => inPage({ id }, () => useGallery(kind));

beforeEach(() => {
  vi.resetAllMocks();
  vi.spyOn(console, "warn").mockReturnValue();
  presets = [1, 2, 3].map((id) => ({ id, presetKey: `own-${id}`, url: `/${id}.png`, custom: true }));
  refused = "";
  vi.mocked(apiRequest).mockImplementation(async ({ url }) => {
    if (refused && url.includes(refused)) throw { code: 500, msg: "Offline" };
    // Deletes the preset whose id stands in the address. The "?" ends the id, so that 1 doesn't
    // match 10. Other requests remove nothing and get the current list.
    presets = presets.filter(({ id }) => !url.includes(`/wallpaper/${id}?`));
    return { data: { wallpapers: presets } } as never;
  });
  vi.mocked(chooseMedia).mockResolvedValue([{ url: "/film.mp4", thumb: "/still.jpg" }]);
  vi.mocked(uploadToServer).mockImplementation((async (path: string) => `/stored${path}`) as never);
});

test("a preset's kind comes from its media type, else from its address", async () => {
  // The first is a video by its extension, in any case and without the query. The second is a
  // picture because its media type outranks ".mp4". The fourth counts by its last extension,
  // "png".
  presets = [
    { id: 1, url: "/a.MOV?x=1" },
    { id: 2, url: "/b.mp4", mediaType: "Image" },
    { id: "", presetKey: 3, url: "/c", mediaType: "VIDEO", source: "custom" },
    { id: 4, url: "/d.mp4.png" },
  ];
  expect((await open("video")).list.value).toMatchObject([
    { id: 1, isCustom: false },
    { id: "3", isCustom: true },
  ]);
});

test("deleting stops at the first failure, and the list shows what is left", async () => {
  // It can't be deleted without an id, so the question speaks of 3 items although 4 are selected.
  presets.push({ url: "/without-id.png", custom: true });
  const { list, deleteItems } = await open();
  refused = "/wallpaper/2";
  // Not awaited yet, because it waits for the answer to the dialog below.
  const deleted = deleteItems(list.value);
  expect(dialogs[0]!.options).toMatchObject({ content: translate("other.confirmDeleteGalleryItems", { count: 3 }) });
  dialogs[0]!.answer(true as never);

  expect(await deleted).toBe(false);
  // The first is deleted and the second refused, so the third is not tried.
  expect(calls("delete")).toHaveLength(2);
  expect(list.value.map(({ url }) => url)).toEqual(["/2.png", "/3.png", "/without-id.png"]);
  expect([toast.value?.text, loading.value]).toEqual(["Offline", null]);
});

test("a video whose cover can't be uploaded is added without one, and the return from the picker doesn't reload", async () => {
  const { add, show } = await open("video");
  let failCover!: (error: Error) => void;
  // The film goes up first and its cover second. The cover's upload stays open, so the return to
  // the page falls into a running addition.
  vi.mocked(uploadToServer)
    .mockResolvedValueOnce("/stored.mp4")
    .mockReturnValueOnce(new Promise((_, reject) => (failCover = reject)) as never);
  void add("video");
  await show();
  // Still the one request from the opening: an addition under way holds back the reload on return.
  expect([calls("get").length, loading.value?.text]).toEqual([1, translate("other.videoUploading")]);

  failCover(new Error("request:fail"));
  await settle();
  expect(calls("post")[0]!.data).toEqual({
    deviceId: "Q8",
    resourceType: "wallpaper",
    url: "/stored.mp4",
    backType: 1,
    name: `视觉律动_${Date.now()}`,
  });
  // The second request is the reload that the addition makes itself.
  expect([calls("get").length, toast.value?.text]).toEqual([2, translate("other.applySuccess")]);
});

test.each<[string, () => unknown, boolean]>([
  ["a cancelled picker", () => vi.mocked(chooseMedia).mockRejectedValue(new Error("choose:fail cancel")), false],
  ["a broken picker", () => vi.mocked(chooseMedia).mockRejectedValue(new Error("no permission")), true],
  ["a failed upload", () => vi.mocked(uploadToServer).mockRejectedValue(new Error("request:fail")), true],
  ["a refusal that the request layer has shown", () => (refused = "/preset/custom"), false],
])("%s leaves no mask", async (_, breakIt, showsFailure) => {
  // The page opens before anything breaks, so its first load succeeds and leaves no toast.
  const { add } = await open("video");
  breakIt();
  await add("video");
  expect([toast.value?.text, loading.value]).toEqual([showsFailure ? translate("other.operationFailed") : undefined, null]);
});

test("without a speaker nothing is requested or uploaded", async () => {
  // An empty id leaves nothing to load, so the status is "ready" at once. The addition gets
  // through the picker and the format check, and ends at the missing speaker.
  const { add, status } = await open("video", "");
  await add("video");
  expect([status.value, toast.value?.text]).toEqual(["ready", translate("other.unboundDevice")]);
  expect(apiRequest).not.toHaveBeenCalled();
  expect(uploadToServer).not.toHaveBeenCalled();
});
