import { expect, test, vi } from "vitest";
import { uploadFile } from "@/kit/transfer";
import { storage } from "@/storage";
import { downloadAndUpload } from "./upload";

vi.mock("@/kit/files");
vi.mock("@/kit/transfer", () => ({ downloadFile: async () => ({ status: 200, path: "picture.png" }), uploadFile: vi.fn() }));

test("a job's picture is still copied when the token has expired meanwhile", async () => {
  const replyTo = (token: unknown) => JSON.stringify(token === "new" ? { code: 200, url: "/stored.png" } : { code: 401 });
  vi.mocked(uploadFile).mockImplementation(({ headers }) => Promise.resolve({ data: replyTo(headers?.Authorization) }) as never);
  vi.stubGlobal("fetch", async (url: string, { headers }: RequestInit) =>
    url.endsWith("/refresh")
      ? Response.json({ code: 200, access_token: "new" })
      : new Response(replyTo(new Headers(headers).get("authorization"))),
  );
  storage.set("user-id", 7);
  storage.set("userInfo", "old");
  storage.set("refresh_token", "long");

  expect(await downloadAndUpload("/made.png")).toBe("/stored.png");
});
