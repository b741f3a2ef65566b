// @vitest-environment node
import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, expect, test, vi } from "vitest";
import type { StsData } from "@api/cloudUpload";
import { createServerApp } from "../../../server/app";
import { setUploadsFolder } from "../../../server/media/uploads";
import { ApiClient } from "../../../server/testing";
import { buildPostObjectForm } from "./postObjectForm";

/** The app's signing code against the stand-in's check, which shares none of it. */
const app = createServerApp();
setUploadsFolder(mkdtempSync(join(tmpdir(), "vornel-")));
const owner = await ApiClient.forUser("13900008101");
const sts: StsData = (await owner.call("GET /cos/sts?userId=101")).data;
/**
 * The space, the percent sign and the Chinese character put the policy's encoding to the test,
 * since the key is part of what is signed.
 */
const key = `${sts.keyPrefix}1/夏 100%.mp3`;

async function post(fields: Record<string, string>) {
  const body = new FormData();
  for (const [name, value] of Object.entries(fields)) body.append(name, value);
  body.append("file", new File(["sound"], "a.mp3"));
  const response = await app.request(`/outside/object-store/${sts.bucket}.cos.${sts.cosRegion}/`, { method: "POST", body });
  return `${response.status} ${await response.text()}`.trim();
}

/**
 * Claims a size of 1, though five bytes get stored, so the used space shows whether the server
 * measured for itself.
 */
const confirm = (client: ApiClient, cosKey: string) =>
  client.call("POST /cloud-music/confirm", {
    userId: owner.userId,
    items: [{ cosKey, title: "夏", artist: "", duration: 3, fileSize: 1 }],
  });

afterEach(() => vi.useRealTimers());

test("a stored object is confirmed once, by its owner only, with its true size", async () => {
  // Nothing is stored under the key yet, so even its owner is refused. The form below is built
  // with a leading slash, which signing strips, so the same key fits afterwards.
  expect((await confirm(owner, key)).code).toBe(500);
  expect(await post(buildPostObjectForm(sts, `/${key}`))).toBe("200");
  expect((await confirm(await ApiClient.forUser("13900008102"), key)).code).toBe(500);

  const { data } = await confirm(owner, key);
  // A repeated confirmation returns the first one's data and adds no second file to the used
  // space.
  expect((await confirm(owner, key)).data).toEqual(data);
  expect((await owner.call("GET /cloud-space/info")).data.totalSize).toBe(5);
  expect(await owner.open((await owner.call(`GET /cloud-music/${data.fileIds[0]}/play-url`)).data.playUrl)).toBe("sound");
});

const signed = (change: Partial<StsData> = {}) => buildPostObjectForm({ ...sts, ...change }, key);

// The first three rows sign anew with one wrong value; the fourth changes the key after signing.
// The last is signed correctly and fails only because its key lies outside the credentials'
// prefix.
test.each([
  ["another secret", signed({ credentials: { ...sts.credentials, tmpSecretKey: "guess" } }), /signature/],
  ["another token", signed({ credentials: { ...sts.credentials, sessionToken: "guess" } }), /refused/],
  ["another bucket", signed({ bucket: "other" }), /this bucket/],
  ["a key that wasn't signed", { ...signed(), key: `${key}2` }, /policy doesn't allow this key/],
  ["another user's prefix", buildPostObjectForm(sts, "cloud-music/101/a.mp3"), /credentials don't allow this key/],
])("a form with %s is refused", async (_, fields, reason) => {
  expect(await post(fields)).toMatch(reason);
});

test("expired credentials are refused, even when the form claims a later end", async () => {
  // One second past the real end. The end that the form claims still lies ahead, so the refusal
  // must come from the end that the server knows.
  vi.setSystemTime((sts.expiredTime! + 1) * 1000);
  expect(await post(signed({ expiredTime: sts.expiredTime! + 900 }))).toMatch(/^403 .*expired/);
});

test.each([
  [5, 1024 ** 3],
  [2 * 1024 ** 3, 2 * 1024 ** 3],
])("the policy for %i bytes allows %i", (size, limit) => {
  // atob turns the UTF-8 bytes of the key into single characters, which leaves the ASCII text
  // searched for intact.
  expect(atob(buildPostObjectForm(sts, key, size).policy!)).toContain(`["content-length-range",0,${limit}]`);
});
