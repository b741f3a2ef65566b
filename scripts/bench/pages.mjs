import { uniqBy } from "es-toolkit";
import { tsImport } from "tsx/esm/api";

const rounds = 3;
const routeOf = (address) => address.slice(1).split("?")[0];

/** Runs in the page. Returns the milliseconds until the opened page's first frame. */
async function openAndLeave({ address, route, isTab, homeTab }) {
  const rest = (time) => new Promise((resolve) => setTimeout(resolve, time));
  // The panel fetches what a page's opener would send before it opens the page: that isn't the page's time.
  performance.clearMarks();
  const started = performance.now();
  await (isTab ? phone.switchTab(address) : phone.openPage(address));
  if (!document.querySelector(`[data-route="${route}"]`)) throw new Error(`${address} didn't open`);
  await new Promise(requestAnimationFrame);
  const time = performance.now() - (performance.getEntriesByName("opening")[0]?.startTime ?? started);
  await rest(350);
  // A dialog may be open, which only the back press closes.
  if (document.querySelector('[role$="dialog"]')) phone.systemBack();
  await phone.switchTab(homeTab);
  await rest(150);
  return time;
}

/**
 * Every page at its example address, as the example user.
 * @param {import("../bench.mjs").Tools} tools
 */
export async function measure({ openPhone, report, reportGrowth, median, slowdown }) {
  const { examples, exampleUserPhone } = await tsImport("../../src/simulator/examples.ts", import.meta.url);
  const { routes, homeTab } = await tsImport("../../src/routes.ts", import.meta.url);
  const pages = uniqBy(examples, routeOf).map((example) => ({
    address: example,
    route: routeOf(example),
    isTab: routes.find(({ path }) => path === routeOf(example)).isTab,
    /** @type {number[]} */
    times: [],
  }));

  const { page, startApp, slow, memory } = await openPhone();
  await startApp();
  await page.evaluate((user) => phone.logInAs(user), exampleUserPhone);
  await startApp();

  async function openAll() {
    for (const { times, ...target } of pages) times.push(await page.evaluate(openAndLeave, { ...target, homeTab }));
  }

  await slow(slowdown);
  // The first round also loads each page's script, which stays in memory.
  await openAll();
  const memories = [await memory(2000)];
  for (let round = 0; round < rounds; round += 1) {
    await openAll();
    memories.push(await memory(2000));
  }
  await page.close();

  const openings = pages.map(({ route, times }) => ({ route, time: median(times.slice(1)) }));
  const inMs = (time) => `${time.toFixed(0)} ms`;
  report(`median of ${pages.length} pages, processor slowed ${slowdown} times`, inMs(median(openings.map(({ time }) => time))), "< 100 ms");
  for (const { route, time } of openings.toSorted((a, b) => b.time - a.time).slice(0, 5)) report(`  ${route}`, inMs(time), "< 100 ms");
  report("median of the first openings, which load the script", inMs(median(pages.map(({ times }) => times[0]))));
  report("memory after each round of all pages, in MB", memories.map(({ heap }) => (heap / 1e6).toFixed(1)).join(" "), "flat");
  reportGrowth("the last round", memories.at(-2), memories.at(-1));
}
