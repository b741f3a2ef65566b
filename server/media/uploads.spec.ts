/*
 * Runs uploads through the whole server app, from the form to the file that is served back under
 * "/media". The cases cover the type a file comes back with, forms without a file, the size limit,
 * which paths of the media folder are served, and what a visitor may send.
 */
import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { beforeEach, expect, test } from "vitest";
import { createServerApp } from "../app";
import { startSession, users } from "../users/records";
import { openRecords } from "../core/records";
import { setUploadsFolder } from "./uploads";

const app = createServerApp();

// Each test starts with fresh records and an empty folder of its own, so nothing lands in the real
// uploads.
beforeEach(() => {
  openRecords();
  setUploadsFolder(mkdtempSync(join(tmpdir(), "vornel-")));
});

/**
 * The default is evaluated on each call and opens a session for the first user. An empty string
 * makes the sender a visitor.
 */
async function upload(file: File, authorization = startSession(users.all()[0]!).access_token) {
  const body = new FormData();
  body.append("file", file);
  return (await app.request("/prod-api/common/upload", { method: "POST", headers: { authorization }, body })).json();
}

// In order: an upper-case extension is lowered and the rest of the name dropped; a name without an
// extension gets ".jpg" from its type; ".flac" is kept but has no entry among the served types;
// ".html" is stored as ".bin".
test.each([
  ['夏 #1 100% "x"/../a.PNG', "image/png", "image/png"],
  ["132", "image/jpeg", "image/jpeg"],
  ["song.flac", "", "application/octet-stream"],
  ["page.html", "text/html", "application/octet-stream"],
])("%s of type %s comes back as %s", async (name, type, served) => {
  const { url } = await upload(new File(["content"], name, { type }));
  const reply = await app.request(new URL(url).pathname);
  expect([reply.status, reply.headers.get("content-type"), await reply.text()]).toEqual([200, served, "content"]);
});

// The last form is well formed, but its field "file" holds text, which parseBody returns as a
// string and not as a File.
test.each([
  ["", "plain"],
  ["multipart/form-data", "no boundary"],
  ["multipart/form-data; boundary=x", "--x\r\nContent-Disposition: form-data; na"],
  ["multipart/form-data; boundary=x", '--x\r\nContent-Disposition: form-data; name="file"\r\n\r\ntext\r\n--x--\r\n'],
])("a form of type '%s' that holds %j is refused", async (type, body) => {
  // No session is sent: the missing file is noticed before the user is looked up, so the answer is
  // 500 and not 401.
  const reply = await app.request("/prod-api/common/upload", { method: "POST", headers: { "content-type": type }, body });
  expect([reply.status, await reply.json()]).toEqual([200, { code: 500, msg: "没有收到文件" }]);
});

test("a file over the size limit is refused", async () => {
  // The limit is 101 MiB, so 102 MiB is over it even without the form around the file.
  expect(await upload(new File([new Uint8Array(102 * 1024 ** 2)], "film.mp4"))).toEqual({ code: 500, msg: "文件太大" });
}, 60_000);

// "%2F" is decoded to a slash before the path is resolved, and the code's own extensions are not
// among those served.
test.each([
  ["songs/still-water.mp3", 200],
  ["lossless.ts", 404],
  ["songs.json", 404],
  ["songs/..%2Flossless.ts", 404],
])("/media/%s is answered %i", async (path, status) => {
  expect((await app.request(`/media/${path}`)).status).toBe(status);
});

test("a visitor may upload an avatar and nothing else", async () => {
  expect(await upload(new File(["x"], "film.mp4", { type: "video/mp4" }), "")).toEqual({ code: 401, msg: expect.any(String) });
  // This name has no usable extension; the image type is what lets it through.
  expect(await upload(new File(["x"], "photo=s96-c", { type: "image/jpeg" }), "")).toMatchObject({ code: 200 });
});
