/*
 * Runs uploads and downloads against a real HTTP server on the local machine, with the disk
 * replaced by a map in memory. The server records the latest request and answers by path and
 * method: `/silent` gets no answer, `/missing` a 404, other POSTs a 500 and the rest a 200.
 * Failures are told apart by the text of their errors.
 */
import browserConsole from "node:console";
import { type Server, createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { afterAll, beforeAll, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { addressOf, fileAt, keepTemporary, removeFile, saveFile } from "./files";
import { downloadFile, uploadFile } from "./transfer";
import { uploadMeter } from "./uploadMeter";

/**
 * `vi.mock` is moved above the imports, so the map that its factory uses has to be hoisted as
 * well.
 */
const disk = vi.hoisted(() => new Map<string, File>());
vi.mock("./disk", () => ({
  readFromDisk: async (path: string) => disk.get(path),
  writeToDisk: async (path: string, file: File) => void disk.set(path, file),
  removeFromDisk: async (path: string) => void disk.delete(path),
}));

let server: Server;
let address: string;
/**
 * Set once a request's body has arrived in full, so a test awaits its reply before reading this.
 */
let received: { headers: NodeJS.Dict<string | string[]>; body: string };

beforeAll(async () => {
  server = createServer((request, response) => {
    const parts: Buffer[] = [];
    request.on("data", (part: Buffer) => parts.push(part));
    request.on("end", () => {
      received = { headers: request.headers, body: Buffer.concat(parts).toString() };
      // The connection stays open without a response, which lets the tests reach time-outs and
      // aborts.
      if (request.url === "/silent") return;
      response.writeHead(request.url === "/missing" ? 404 : request.method === "POST" ? 500 : 200, { "Content-Type": "audio/mpeg" });
      response.end("the answer");
    });
  });
  // Port 0 lets the system pick a free port, which is known only once the server listens.
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  // The page takes the server's origin; otherwise the requests would be cross-origin, and the
  // server sends no headers that allow this.
  (globalThis as unknown as { happyDOM: { setURL(url: string): void } }).happyDOM.setURL(address);
});
afterAll(() => {
  // Requests to `/silent` may still hold connections open, and `close` alone would wait for them.
  server.closeAllConnections();
  server.close();
});
beforeEach(() => {
  disk.clear();
  // Silences the browser's log of the failures provoked here.
  vi.spyOn(browserConsole, "error").mockImplementation(() => undefined);
});

test("an upload sends the fields in their order, then the file under its own name, and answers for every status", async () => {
  const path = keepTemporary(new Blob(["sound"], { type: "audio/mpeg" }), "夏 #1 100%.mp3");
  const reply = await uploadFile({ url: `${address}/form`, path, headers: { Authorization: "token" }, fields: { policy: "p", key: "k" } });
  expect(reply).toEqual({ status: 500, data: "the answer" });
  expect(received.headers.authorization).toBe("token");
  // The space before `name` keeps the pattern from matching inside `filename`.
  const names = [...received.body.matchAll(/ name="(\w+)"/g)].map(([, name]) => name);
  expect(names).toEqual(["policy", "key", "file"]);
  expect(received.body).toContain('filename="夏 #1 100%.mp3"');
});

test("an upload fails when its file is gone, when it is aborted and when it takes too long", async () => {
  const path = keepTemporary(new Blob(["x"]), "x");
  await expect(uploadFile({ url: address, path: "/nowhere" })).rejects.toThrow("uploadFile:fail file not found");
  await expect(uploadFile({ url: `${address}/silent`, path, timeout: 60 })).rejects.toThrow("uploadFile:fail timeout");
  const upload = uploadFile({ url: `${address}/silent`, path });
  setTimeout(upload.abort, 60);
  await expect(upload).rejects.toThrow("uploadFile:fail abort");
});

test("an upload lives while it makes progress, and times out after a minute without", async () => {
  // Runs even when the test fails, so that neither the fake clock nor the replaced meter reaches
  // later tests.
  onTestFinished(() => {
    vi.useRealTimers();
    uploadMeter.install({ follow: () => false });
  });
  const failed = vi.fn();
  const report = await new Promise<(percent: number) => void>((resolve) => {
    // Hands the upload's progress callback to the test. Returning true keeps the browser's own
    // progress events out, so only `report` restarts the time limit.
    uploadMeter.install({ follow: (_request, _url, onProgress) => (resolve(onProgress), true) });
    // Has to come before the upload starts, or its stall timer would run on the real clock.
    vi.useFakeTimers();
    uploadFile({ url: `${address}/silent`, path: keepTemporary(new Blob(["x"]), "x") }).catch(failed);
  });
  await vi.advanceTimersByTimeAsync(59_000);
  // Restarts the 60 s limit at 59 s. At 118 s only 59 s have passed since this report, so the
  // upload still lives; one more second ends it.
  report(50);
  await vi.advanceTimersByTimeAsync(59_000);
  expect(failed).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1000);
  expect(String(failed.mock.lastCall)).toContain("uploadFile:fail timeout");
});

test("a download becomes a temporary file, or stays where it is told to, and fails when nothing comes", async () => {
  // The name comes from the last segment of the path, without the query and decoded:
  // `Tide%20in.mp3?sign=1` gives `Tide in.mp3`.
  const { path } = await downloadFile({ url: `${address}/a/Tide%20in.mp3?sign=1` });
  const file = (await fileAt(path))!;
  expect([file.name, file.type, await file.text()]).toEqual(["Tide in.mp3", "audio/mpeg", "the answer"]);
  expect(disk.size).toBe(0);

  await downloadFile({ url: `${address}/1`, path: "_doc/Tide.mp3" });
  expect((await fileAt("_doc/Tide.mp3"))?.name).toBe("Tide.mp3");
  // The server sends a body with the 404 too, but it must not be saved as if it were the file.
  expect(await downloadFile({ url: `${address}/missing`, path: "_doc/No.mp3" })).toEqual({ status: 404, path: "" });
  expect(await fileAt("_doc/No.mp3")).toBeUndefined();
  await expect(downloadFile({ url: `${address}/silent`, timeout: 60 })).rejects.toThrow("downloadFile:fail timeout");
});

test("every form of a path leads to the same file", async () => {
  await saveFile("file://storage/Music/100% mine.mp3", new Blob(["x"]));
  // The second form holds a bare `%`, which is no valid escape; the third is escaped, with `%25`
  // for the `%` and `%20` for the space.
  for (const path of ["/storage/Music/100% mine.mp3", "file:///storage/Music/100% mine.mp3", "file:///storage/Music/100%25%20mine.mp3"]) {
    expect((await fileAt(path))?.name).toBe("100% mine.mp3");
  }
  await removeFile("/storage/Music/100% mine.mp3");
  expect(await fileAt("/storage/Music/100% mine.mp3")).toBeUndefined();
});

test("a URL is returned unchanged", async () => {
  expect(await addressOf("/static/logo1.png")).toBe("/static/logo1.png");
  expect(await addressOf("https://cdn.example/1.mp3")).toBe("https://cdn.example/1.mp3");
  expect(await addressOf(keepTemporary(new Blob(["x"]), "x"))).toMatch(/^blob:/);
});
