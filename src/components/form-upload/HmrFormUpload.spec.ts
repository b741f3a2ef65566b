import { beforeEach, expect, test, vi } from "vitest";
import { type App, createApp, h, reactive } from "vue";
import { toast } from "@/kit/dialogs";
import { chooseImage } from "@/kit/media";
import { translate } from "@/locale";
import { uploadToServer } from "@/request/upload";
import HmrFormUpload from "./HmrFormUpload.vue";
import type { UploadEntry } from "./entry";

vi.mock("@/kit/media", async (original) => ({ ...(await original<typeof import("@/kit/media")>()), chooseImage: vi.fn() }));
vi.mock("@/request/upload", () => ({ uploadToServer: vi.fn() }));

let app: App | undefined;
let log: string[];
let answers: Record<string, { arrive(): void; fail(): void }>;

beforeEach(() => {
  app?.unmount();
  log = [];
  answers = {};
  vi.spyOn(console, "warn").mockReturnValue();
  vi.mocked(uploadToServer)
    .mockReset()
    .mockImplementation((path) => {
      log.push(`send ${path}`);
      const answer = new Promise<string>((resolve, reject) => {
        answers[path] = { arrive: () => resolve(`https://server${path}`), fail: () => reject(new Error("offline")) };
      });
      return Object.assign(answer, { abort: () => answers[path]!.fail() });
    });
});

function show(value: UploadEntry[], maxCount: number): HTMLElement {
  const place = document.createElement("div");
  app = createApp(() =>
    h(HmrFormUpload, {
      value,
      maxCount,
      onLoading: () => log.push("loading"),
      onInput: (entries: UploadEntry[]) => log.push(`input ${entries.map(({ url }) => url).join(" ")}`),
    }),
  );
  app.mount(place);
  return place;
}

function choose(place: HTMLElement, ...paths: string[]) {
  vi.mocked(chooseImage).mockResolvedValueOnce(paths.map((url) => ({ url })));
  place.querySelector<HTMLElement>(".add")!.click();
}

const next = (line: string) => vi.waitFor(() => expect(log.at(-1)).toBe(line));

test("files upload one by one; a failed one is removed, and the parent is notified once at the end", async () => {
  const place = show(reactive([{ url: "https://server/old" }]), 4);
  choose(place, "/a", "/b", "/c");
  await next("send /a");
  expect(place.querySelector(".add")).toBeNull();
  answers["/a"]!.arrive();
  await next("send /b");
  answers["/b"]!.fail();
  await next("send /c");
  expect(toast.value?.text).toBe(translate("other.uploadFailed"));
  answers["/c"]!.arrive();
  await next("input https://server/old https://server/a https://server/c");
  expect(log).toEqual(["loading", "send /a", "send /b", "send /c", log.at(-1)]);
});

test("a file removed during its upload is dropped, and the others go on", async () => {
  const place = show(reactive([]), 3);
  choose(place, "/a", "/b", "/c");
  await next("send /a");
  const remove = (index: number) => place.querySelectorAll<HTMLElement>(".remove")[index]!.click();
  remove(1);
  remove(0);
  await next("send /c");
  answers["/c"]!.arrive();
  await next("input https://server/c");
  expect(log).toEqual(["loading", "send /a", "send /c", "input https://server/c"]);

  remove(0);
  expect(log.at(-1)).toBe("input ");
});

test("a cancelled chooser changes nothing", async () => {
  const place = show(reactive([]), 1);
  vi.mocked(chooseImage).mockRejectedValueOnce(new Error("choose:fail cancel"));
  place.querySelector<HTMLElement>(".add")!.click();
  await Promise.resolve();
  expect(log).toEqual([]);
  choose(place, "/a");
  await next("send /a");
});
