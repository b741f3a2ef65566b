/** Runs in the page before the app. `open` measures until the first frame, and until `content` is drawn. */
function watchShop() {
  globalThis.shop = {
    shift: 0,
    async open(navigate, content) {
      const started = performance.now();
      await navigate();
      await new Promise(requestAnimationFrame);
      const opened = performance.now() - started;
      while (!document.querySelector(content)) await new Promise(requestAnimationFrame);
      return { opened, filled: performance.now() - started };
    },
  };
  new PerformanceObserver((list) => {
    for (const entry of list.getEntries()) shop.shift += entry.toJSON().value;
  }).observe({ type: "layout-shift" });
}

/** @param {import("../bench.mjs").Tools} tools */
export async function measure({ openPhone, report, median, slowdown }) {
  const { page, startApp, slow } = await openPhone();
  await page.addInitScript(watchShop);
  /** @type {{ "shop tab": object[], "product page": object[] }} */
  const times = { "shop tab": [], "product page": [] };
  let shift = 0;

  // The tab loads once for each start of the app. The first round fills the browser's cache and isn't timed.
  for (let round = 0; round <= 5; round += 1) {
    await slow(1);
    await startApp();
    // Both pages are among those that the app preloads when it is idle.
    await page.waitForTimeout(4000);
    await slow(slowdown);
    await page.evaluate(() => (shop.shift = 0));
    const tab = await page.evaluate(() => shop.open(() => phone.switchTab("/pages/shop/shop"), ".product-card"));
    await page.waitForTimeout(1500);
    const product = await page.evaluate(() => shop.open(() => phone.openPage("/pages/shop/detail?id=1"), ".summary"));
    await page.waitForTimeout(1500);
    shift = Math.max(shift, await page.evaluate(() => shop.shift));
    if (round === 0) continue;
    times["shop tab"].push(tab);
    times["product page"].push(product);
  }

  for (const [name, rounds] of Object.entries(times)) {
    const ms = (field) => `${median(rounds.map((round) => round[field])).toFixed(0)} ms`;
    report(`open the ${name}, processor slowed ${slowdown} times`, ms("opened"), "< 100 ms");
    report("  until the server's content is drawn", ms("filled"));
  }
  report("layout shift while replies and pictures arrive", shift.toFixed(4), "0");
  await page.close();
}
