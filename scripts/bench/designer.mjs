/** Runs in the page before the app: counts what WebGL holds and draws. */
function watchWebGl() {
  // Shared between the page and the benchmark. A `drawnAt` of 0 means that a frame is still
  // awaited, and `tappedAt` is the moment it is timed from.
  globalThis.webGl = { contexts: [], draws: 0, drawnAt: 0, tappedAt: 0 };
  const { drawElements } = WebGL2RenderingContext.prototype;
  // A `function`, not an arrow, because `this` has to be the context that draws. Small draws are
  // passed on but not counted.
  WebGL2RenderingContext.prototype.drawElements = function (mode, count, type, offset) {
    drawElements.call(this, mode, count, type, offset);
    // Only the model has meshes this large.
    if (count < 3000) return;
    // The weak reference doesn't keep a context alive, so this list can't cause the leak it helps
    // to find.
    if (webGl.contexts.at(-1)?.deref() !== this) webGl.contexts.push(new WeakRef(this));
    webGl.draws += 1;
    // After the frame's last draw call. Reading a pixel waits until it is really drawn.
    queueMicrotask(() => {
      // Several large draws in one frame queue several of these. The first sets the time and the
      // rest stop here, which also spares later frames the slow pixel read.
      if (webGl.drawnAt) return;
      this.readPixels(0, 0, 1, 1, this.RGBA, this.UNSIGNED_BYTE, new Uint8Array(4));
      webGl.drawnAt = performance.now();
    });
  };
  // Listening in the capture phase resets the times before the handlers of the tapped element run,
  // so a frame drawn at once by them still counts.
  addEventListener("click", () => Object.assign(webGl, { tappedAt: performance.now(), drawnAt: 0 }), true);
}

const wizard = "/pages/index/customization/customization";

/** @param {import("../bench.mjs").Tools} tools */
export async function measure({ openPhone, report, reportSize, reportGrowth, median, slowdown }) {
  const { page, startApp, slow, memory } = await openPhone();
  await page.addInitScript(watchWebGl);
  await startApp();
  await page.waitForTimeout(4000);

  // Needs `drawnAt` to have been reset by a click or by `openWizard`. Otherwise it would return at
  // once with the time of an earlier frame.
  async function msUntilDrawn() {
    await page.waitForFunction(() => webGl.drawnAt > 0);
    return page.evaluate(() => webGl.drawnAt - webGl.tappedAt);
  }
  async function openWizard() {
    // Opening a page by call fires no click, so the times are reset by hand. The promise isn't
    // awaited, because the wait is for the drawn frame.
    await page.evaluate((url) => {
      Object.assign(webGl, { tappedAt: performance.now(), drawnAt: 0 });
      void phone.openPage(url, "none");
    }, wizard);
    return msUntilDrawn();
  }
  async function leave() {
    await page.evaluate(() => phone.systemBack());
    await page.locator(".ot-three").waitFor({ state: "detached" });
  }
  async function drawsDuring(ms) {
    const before = await page.evaluate(() => webGl.draws);
    await page.waitForTimeout(ms);
    return (await page.evaluate(() => webGl.draws)) - before;
  }
  const bytes = (ending) =>
    page.evaluate((ending) => {
      const files = performance.getEntriesByType("resource").filter(({ name }) => name.endsWith(ending));
      return files.reduce((sum, file) => sum + file.toJSON().encodedBodySize, 0);
    }, ending);

  // Drops the entries from the app's start, so that `bytes` adds up only what is loaded from here
  // on.
  await page.evaluate(() => performance.clearResourceTimings());
  await slow(slowdown);
  report(`first 3D frame, processor slowed ${slowdown} times`, `${(await openWizard()).toFixed(0)} ms`, "drawn without a graphics card");
  report("script of the wizard, compressed", `${((await bytes(".js")) / 1000).toFixed(0)} kB`);
  reportSize("model", await bytes(".glb"), 500_000);

  for (let step = 0; step < 2; step += 1) await page.getByRole("button", { name: "Next", exact: true }).click();
  const times = [];
  for (const name of ["Ink", "Violet", "Cobalt", "Lagoon", "Jade"]) {
    // Gives the previous colour time to finish, since a late frame of it would pass for the answer
    // to the next tap.
    await page.waitForTimeout(600);
    await page.getByText(name, { exact: true }).click();
    times.push(await msUntilDrawn());
  }
  report("tap on a colour to the changed frame", `${median(times).toFixed(0)} ms`, "100 ms of it gather changes");
  await slow(1);
  report("draw calls in 2 s at rest", await drawsDuring(2000), "0");

  // Covered while it is still turning.
  await page.locator("#threeView").dragTo(page.locator("#threeView"), { sourcePosition: { x: 20, y: 100 }, steps: 4 });
  // Resolving to `undefined` leaves Playwright nothing to serialise from the opened page.
  await page.evaluate(() => phone.openPage("/pages/about/about", "none").then(() => undefined));
  report("draw calls in 2 s under another page", await drawsDuring(2000), "0");
  await page.evaluate(() => phone.systemBack());
  await page.waitForTimeout(500);
  await leave();

  async function memoryAfterVisits() {
    for (let round = 0; round < 30; round += 1) {
      await openWizard();
      await leave();
    }
    return memory(1000);
  }
  // The heap grows by compiled code during the first visits. A leak would go on growing.
  const warm = await memoryAfterVisits();
  // The first 30 visits are already in `warm`, so only what the second 30 leave behind is
  // reported.
  reportGrowth("visits 31 to 60", warm, await memoryAfterVisits());
  // A lost context has freed its textures and geometries.
  const alive = await page.evaluate(() => webGl.contexts.filter((context) => context.deref()?.isContextLost() === false).length);
  report("WebGL contexts left", alive, "0");
  await page.close();
}
