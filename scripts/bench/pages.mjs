/** @param {import("../bench.mjs").Tools} tools */
export async function measure({ openPhone, address, report, reportGrowth, median, slowdown }) {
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
