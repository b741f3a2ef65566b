import { readFileSync } from "node:fs";
import { join } from "node:path";
import { gzipSync } from "node:zlib";
import { root } from "../prepare.mjs";

/**
 * What the browser fetches until the landing tab shows, without the texts and the stand-in phone.
 * @param {import("../bench.mjs").Tools} tools
 */
export async function measure({ openPhone, address, report, slowdown }) {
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
