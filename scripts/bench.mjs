import { readdirSync } from "node:fs";
import { join, parse } from "node:path";
import { buildApp, findBrowser, installBrowser, installPackages, root, startTemporaryServer } from "./prepare.mjs";

const slowdown = 4;

const benches = readdirSync(join(root, "scripts/bench")).map((file) => ({ file, name: parse(file).name }));
const asked = process.argv.slice(2);
const unknown = asked.filter((name) => !benches.some((bench) => bench.name === name));
if (unknown.length > 0) {
  console.error(`No benchmark "${unknown[0]}". There are: ${benches.map(({ name }) => name).join(", ")}`);
  process.exit(1);
}

installPackages();
installBrowser();
buildApp();
const { chromium } = await import("@playwright/test");
const { address, stop } = await startTemporaryServer();
const browser = await chromium.launch({
  executablePath: findBrowser(),
  args: ["--autoplay-policy=no-user-gesture-required", "--js-flags=--expose-gc", "--enable-precise-memory-info"],
});

const report = (name, value, budget = "") => console.info(`${name.padEnd(58)} ${String(value).padStart(10)}   ${budget}`);
/** Sizes don't depend on the machine, so a broken size budget fails the run. Times are only printed. */
function reportSize(name, bytes, budget) {
  const isBroken = bytes > budget;
  report(name, `${(bytes / 1000).toFixed(1)} kB`, `≤ ${budget / 1000} kB${isBroken ? "   OVER BUDGET" : ""}`);
  if (isBroken) process.exitCode = 1;
}
const median = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

/** A phone past its splash guide, with CPU throttling and performance metrics. */
async function openPhone() {
  const page = await browser.newPage({ viewport: { width: 375, height: 812 }, hasTouch: true });
  const session = await page.context().newCDPSession(page);
  await page.goto(`${address}/static/logo1.png`);
  await page.evaluate(() => localStorage.setItem("app:splash-guide", "1"));
  await session.send("Performance.enable");
  const slow = (rate) => session.send("Emulation.setCPUThrottlingRate", { rate });
  const metric = async (name) => (await session.send("Performance.getMetrics")).metrics.find((entry) => entry.name === name)?.value ?? NaN;
  /** Heap size and DOM nodes after `rest` ms and a garbage collection. */
  async function memory(rest) {
    await page.waitForTimeout(rest);
    await session.send("HeapProfiler.collectGarbage");
    return { heap: await metric("JSHeapUsedSize"), nodes: await metric("Nodes") };
  }
  /** Starts the app, or restarts it, and waits for its landing tab. */
  async function startApp() {
    await page.goto(`${address}/?language=en`);
    await page.locator('[data-route="pages/pure_music/pure_music"]').waitFor();
  }
  return { page, startApp, slow, metric, memory };
}

function reportGrowth(cause, before, after) {
  report(`memory after ${cause}`, `${((after.heap - before.heap) / 1e6).toFixed(2)} MB`, "back where it was");
  report(`elements after ${cause}`, `${after.nodes - before.nodes}`, "back where it was");
}

/** @typedef {typeof tools} Tools What `measure`, the export of each file in bench/, is called with. */
const tools = { openPhone, address, report, reportSize, reportGrowth, median, slowdown };

try {
  for (const { file, name } of benches) {
    if (asked.length > 0 && !asked.includes(name)) continue;
    console.info(`\n— ${name}`);
    const { measure } = await import(`./bench/${file}`);
    await measure(tools);
  }
} finally {
  await browser.close();
  await stop();
}
