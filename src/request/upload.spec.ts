/*
 * Checks how uploads deal with an expired access token. The mocked server answers the token "old"
 * with 401 and accepts "new", which the stubbed `/refresh` hands out.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { uploadFile } from "@/kit/transfer";
import { storage } from "@/storage";
import { downloadAndUpload, uploadToServer } from "./upload";

vi.mock("@/kit/files");
vi.mock("@/kit/transfer", () => ({ downloadFile: async () => ({ status: 200, path: "picture.png" }), uploadFile: vi.fn() }));

let duringRenewal: () => void;

beforeEach(() => {
  duringRenewal = () => {};
  const replyTo = (token: unknown) => JSON.stringify(token === "new" ? { code: 200, url: "/stored.png" } : { code: 401 });
  vi.mocked(uploadFile)
    .mockReset()
    .mockImplementation(
      ({ headers }) => Object.assign(Promise.resolve({ data: replyTo(headers?.Authorization) }), { abort() {} }) as never,
    );
  vi.stubGlobal("fetch", async (url: string, { headers }: RequestInit) => {
    if (url.endsWith("/refresh")) return Response.json({ code: 200, access_token: "new" });
    // Runs between the refused upload and a second one, since the profile request that renews the
    // token passes through here.
    duringRenewal();
    return new Response(replyTo(new Headers(headers).get("authorization")));
  });
  storage.set("user-id", 7);
  storage.set("userInfo", "old");
  storage.set("refresh_token", "long");
});

test("a job's picture is still copied when the token has expired meanwhile", async () => {
  expect(await downloadAndUpload("/made.png")).toBe("/stored.png");
});

test.each<[string, (upload: { abort(): void }) => void]>([
  ["it was aborted", (upload) => upload.abort()],
  ["another user has logged in", () => storage.set("user-id", 8)],
])("an upload that met an expired token isn't sent again when %s meanwhile", async (_, interrupt) => {
  const upload = uploadToServer("picture.png");
  // Still in time although the upload has begun, because its refusal is only handled
  // asynchronously, once this test awaits.
  duringRenewal = () => interrupt(upload);
  await expect(upload).rejects.toBeDefined();
  // The rejection alone wouldn't prove that nothing was sent again; the count does.
  expect(uploadFile).toHaveBeenCalledOnce();
});
