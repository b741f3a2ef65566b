import { mkdtempSync, readFileSync, readdirSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { gzipSync } from "node:zlib";
import { chromium } from "@playwright/test";
import { buildApp, installPackages, root, startServer } from "./prepare.mjs";

const port = 4290;
const address = `http://127.0.0.1:${port}`;
const slowdown = 4;

installPackages();
buildApp();
const server = startServer({
  port,
  dist: join(root, "dist"),
  data: mkdtempSync(join(tmpdir(), "bench-")),
  stdio: ["ignore", "pipe", "inherit"],
});
await new Promise((resolve) => server.stdout.once("data", resolve));
const browser = await chromium.launch({
  executablePath: process.env.CHROMIUM ?? "/usr/bin/chromium",
  args: ["--autoplay-policy=no-user-gesture-required", "--js-flags=--expose-gc", "--enable-precise-memory-info"],
});

const report = (name, value, budget = "") => console.info(`${name.padEnd(58)} ${String(value).padStart(10)}   ${budget}`);
const median = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

/** A phone after its splash guide, with what tells how it fares. */
async function openPhone() {
  const page = await browser.newPage({ viewport: { width: 375, height: 812 }, hasTouch: true });
  const session = await page.context().newCDPSession(page);
  await page.goto(`${address}/static/logo1.png`);
  await page.evaluate(() => localStorage.setItem("app:splash-guide", "1"));
  await session.send("Performance.enable");
  const slow = (rate) => session.send("Emulation.setCPUThrottlingRate", { rate });
  const metric = async (name) => (await session.send("Performance.getMetrics")).metrics.find((entry) => entry.name === name).value;
  /** What the page still holds after some rest. */
  async function memory(rest) {
    await page.waitForTimeout(rest);
    await session.send("HeapProfiler.collectGarbage");
    return { heap: await metric("JSHeapUsedSize"), nodes: await metric("Nodes") };
  }
  return { page, slow, metric, memory };
}

function reportGrowth(cause, before, after) {
  report(`memory after ${cause}`, `${((after.heap - before.heap) / 1e6).toFixed(2)} MB`, "back where it was");
  report(`elements after ${cause}`, `${after.nodes - before.nodes}`, "back where it was");
}

/** What the browser fetches until the landing tab stands, without the texts and the stand-in phone. */
async function measureStart() {
  const { page, slow } = await openPhone();
  const scripts = new Set();
  page.on("request", (request) => request.url().endsWith(".js") && scripts.add(request.url().split("/").at(-1)));
  await slow(slowdown);
  const started = performance.now();
  await page.goto(address);
  await page.locator('[data-route="pages/pure_music/pure_music"]').waitFor();
  const time = performance.now() - started;
  const standIn = /^(simulator|SystemLayer|texts)-/;
  const size = [...scripts]
    .filter((name) => !standIn.test(name))
    .reduce((sum, name) => sum + gzipSync(readFileSync(join(root, "dist/assets", name))).length, 0);
  report("JavaScript until the landing tab, gzip, without the texts", `${(size / 1000).toFixed(1)} kB`, "≤ 120 kB");
  report(`start to landing tab, processor slowed ${slowdown} times`, `${time.toFixed(0)} ms`);
  await page.close();
}

async function measurePages() {
  const { page, slow, memory } = await openPhone();
  await page.goto(address);
  await page.locator('[data-route="pages/pure_music/pure_music"]').waitFor();
  const visit = (url) =>
    page.evaluate(async (url) => {
      const started = performance.now();
      await phone.openPage(url);
      await new Promise(requestAnimationFrame);
      const opened = performance.now() - started;
      phone.systemBack();
      await new Promise((resolve) => setTimeout(resolve, 400));
      return opened;
    }, url);

  const urls = ["/pages/front/login", "/pages/about/about", "/pages/search-music/search-music", "/pages/ostrel/musicList"];
  for (const url of urls) await visit(url);
  await slow(slowdown);
  for (const url of urls) {
    const times = [];
    for (let round = 0; round < 5; round += 1) times.push(await visit(url));
    report(`open ${url}, processor slowed ${slowdown} times`, `${median(times).toFixed(0)} ms`, "< 100 ms");
  }
  await slow(1);
  const before = await memory(500);
  for (let round = 0; round < 100; round += 1) await visit(urls[round % urls.length]);
  const after = await memory(500);
  reportGrowth("a hundred pages opened and left", before, after);
  await page.close();
}

try {
  await measureStart();
  await measurePages();
  for (const file of readdirSync(join(root, "scripts/bench"))
    .filter((name) => name.endsWith(".mjs"))
    .toSorted()) {
    const { measure } = await import(`./bench/${file}`);
    await measure({ openPhone, address, report, reportGrowth, median, slowdown });
  }
} finally {
  await browser.close();
  server.kill();
}
