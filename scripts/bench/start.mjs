import { gzipSync } from "node:zlib";

const runs = 5;
/** 1.6 Mbit/s down and 750 kbit/s up, in bytes a second; the round trip in ms. */
const slow4G = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 93_750 };

/** Runs in the page before the app: marks the moment after the landing tab's first frame. */
function markLanding() {
  const observer = new MutationObserver(() => {
    if (!document.querySelector('[data-route="pages/pure_music/pure_music"]')) return;
    observer.disconnect();
    requestAnimationFrame(() => setTimeout(() => console.info(performance.mark("landing").name)));
  });
  observer.observe(document, { childList: true, subtree: true });
}

/**
 * A start with an empty cache, until the landing tab shows.
 * @param {import("../bench.mjs").Tools} tools
 */
export async function measure({ openPhone, address, report, reportSize, median, slowdown }) {
  async function start({ language = "en", isNetworkSlow = false } = {}) {
    const { page, slow } = await openPhone();
    await slow(slowdown);
    if (isNetworkSlow) {
      const session = await page.context().newCDPSession(page);
      await session.send("Network.enable");
      await session.send("Network.emulateNetworkConditions", slow4G);
    }
    await page.addInitScript(markLanding);
    // Polling the page would run Playwright's own script in it, on the slowed processor.
    const landed = page.waitForEvent("console", (message) => message.text() === "landing");
    await page.goto(`${address}/?language=${language}`, { waitUntil: "commit" });
    await landed;
    // A request is listed only when it has ended.
    if (!isNetworkSlow) await page.waitForTimeout(1000);
    const result = await page.evaluate(() => {
      const { startTime: time } = /** @type {PerformanceEntry} */ (performance.getEntriesByName("landing")[0]);
      const requests = performance.getEntriesByType("resource").filter(({ startTime }) => startTime <= time);
      return { time, urls: [location.href, ...requests.map(({ name }) => name)] };
    });
    await page.close();
    return result;
  }

  async function medianTime(options) {
    const times = [];
    while (times.length < runs) times.push((await start(options)).time);
    return `${median(times).toFixed(0)} ms`;
  }

  const english = await start();
  const chinese = await start({ language: "zh-Hans" });
  const scripts = english.urls.filter((url) => url.endsWith(".js") && !url.includes("/texts-"));
  const sizes = await Promise.all(scripts.map(async (url) => gzipSync(await (await fetch(url)).arrayBuffer()).length));
  const size = sizes.reduce((sum, bytes) => sum + bytes, 0);

  reportSize("JavaScript until the landing tab, gzip, without the texts", size, 120_000);
  report("requests until the landing tab, English / Chinese", `${english.urls.length} / ${chinese.urls.length}`, "≤ 35");
  report(`start to landing tab, processor slowed ${slowdown} times`, await medianTime(), "< 900 ms");
  report("the same on slow 4G", await medianTime({ isNetworkSlow: true }), "< 2500 ms");
}
