/**
 * Times the page of local songs with a short and a long list, then counts the long tasks while a
 * large file uploads. `watchLibrary` is installed before the app starts and leaves its helpers on
 * the page, where the steps call them. `scan` fills the library through the app's own scan page.
 * The steps of `measureList` share one phone and build on each other, so each must leave the page
 * as the next expects it.
 */
const route = "pages/local-music/local-music";

/** Runs in the page before the app. `time` measures from an action until the frame after `content` is drawn. */
function watchLibrary() {
  const frame = () => new Promise(requestAnimationFrame);
  globalThis.library = {
    longTasks: [],
    // Clicks from within the page, so Playwright's own work isn't timed. If nothing matches,
    // nothing is clicked.
    tap: (selector) => document.querySelector(selector)?.dispatchEvent(new MouseEvent("click", { bubbles: true })),
    async time(action, content) {
      const started = performance.now();
      await action();
      // Lets a frame pass before the first look, even if the content is there already. The loop
      // has no limit: content that never appears keeps the step waiting.
      do await frame();
      while (!document.querySelector(content));
      return performance.now() - started;
    },
    /** The mean time of a frame while the list scrolls up and down. */
    async scroll() {
      const scroller = document.querySelector(".local-music")?.parentElement;
      const started = performance.now();
      // 60 frames down and 60 up, 40 pixels each, so a list that starts at its top is back there
      // at the end.
      for (let step = 0; step < 120; step += 1) {
        scroller?.scrollBy(0, step < 60 ? 40 : -40);
        await frame();
      }
      return (performance.now() - started) / 120;
    },
  };
  // Browsers report a task as long from 50 ms on. Only the durations are kept.
  new PerformanceObserver((list) => library.longTasks.push(...list.getEntries().map(({ duration }) => duration))).observe({
    type: "longtask",
  });
}

async function scan(page, shortSongs) {
  await page.evaluate(async (shortSongs) => {
    Object.assign(phone.state, { shortSongs, permissions: { "android.permission.READ_MEDIA_AUDIO": 1 } });
    // The song count goes into the user's number, so 10 and 4990 short songs log in as different
    // users and the two runs don't share an account.
    await phone.logInAs(String(13_700_000_000 + shortSongs));
    await phone.openPage("/pages/scan-local/scan-local");
  }, shortSongs);
  await page.locator(".scan-local [role=checkbox]").click();
  await page.locator(".scan-local .start").click();
  // The scan page's removal from the document is the sign that the scan is over.
  await page.locator(".scan-local").waitFor({ state: "detached" });
}

/** @param {import("../bench.mjs").Tools} tools */
async function measureList({ openPhone, report, reportSize, slowdown }, count) {
  const { page, startApp, slow } = await openPhone();
  await page.addInitScript(watchLibrary);
  await startApp();
  await page.waitForTimeout(3000);
  // The phone's own ten songs come on top.
  await scan(page, count - 10);
  // Loads the app anew, so the next opening can't use songs still in memory. The init script runs
  // again on this load and puts `library` back.
  await startApp();
  await page.waitForTimeout(3000);
  await slow(slowdown);

  async function step(name, measureInPage) {
    // The function is sent to the page as source text. It can use its `route` argument and the
    // page's globals, but no variables from around it here.
    report(`${count} songs: ${name}`, `${(await page.evaluate(measureInPage, route)).toFixed(0)} ms`, count > 20 ? "as with 20" : "");
    await page.waitForTimeout(1200);
  }
  const open = (route) => library.time(() => phone.openPage(`/${route}`), ".local-music .song");
  async function goBack() {
    await page.evaluate(() => phone.systemBack());
    await page.waitForTimeout(1200);
  }

  await step("first opening after a restart", open);
  await goBack();
  await step("open again", open);
  await step("a frame while scrolling", () => library.scroll());
  await step("start a song", () => library.time(() => library.tap(".local-music .song"), '[data-route*="music-detail-page"]'));
  await goBack();
  await page.getByRole("button", { name: "Manage Songs" }).click();
  await step("select all", () => library.time(() => library.tap(".local-music .toolbar button"), ".song-row.selected"));
  // `parseInt` reads only leading digits, so the toolbar's text has to begin with the number of
  // songs.
  report(
    `${count} songs: listed after the restart`,
    Number.parseInt(await page.locator(".local-music .toolbar").innerText(), 10),
    String(count),
  );
  // `length` counts UTF-16 units of two bytes each, so the budget of 5 MB is reached at 2.5
  // million characters.
  const stored = await page.evaluate(() => JSON.stringify(localStorage).length * 2);
  reportSize(`${count} songs: key-value store`, stored, 5_000_000);
  await step("start the batch upload", () => library.time(() => library.tap(".local-music .entries button"), ".upload-line"));
  await page.close();
}

/** @param {import("../bench.mjs").Tools} tools */
async function measureUpload({ openPhone, report }) {
  const { page, startApp } = await openPhone();
  await page.addInitScript(watchLibrary);
  await startApp();
  await page.waitForTimeout(3000);
  await page.getByLabel("Audio files").evaluate(async (input) => {
    const song = await (await fetch("/media/songs/still-water.mp3")).blob();
    const chosen = new DataTransfer();
    // Repeats one song until the file has at least 100 MiB: a song of 3 MiB would go in 34 times.
    chosen.items.add(new File(Array(Math.ceil((100 * 1024 ** 2) / song.size)).fill(song), "Long.mp3"));
    // Setting `files` from script fires no event, so `change` is sent by hand.
    Object.assign(input, { files: chosen.files }).dispatchEvent(new Event("change"));
  });
  await page.getByTitle("Delete from the phone").waitFor({ state: "attached" });
  await scan(page, 0);
  await page.evaluate((route) => phone.openPage(`/${route}`).then(() => undefined), route);
  await page.getByRole("button", { name: "Long.mp3, More" }).click();
  await page.waitForTimeout(1000);
  // Playwright's search by role runs on the page's thread, and must not count as a long task of the upload.
  const upload = await page.getByRole("button", { name: "Upload to cloud drive" }).elementHandle();
  await page.waitForTimeout(300);
  await upload.evaluate((button) => {
    // Emptied in the same call as the click, so that no earlier task counts towards the upload.
    library.longTasks = [];
    button.dispatchEvent(new MouseEvent("click", { bubbles: true }));
  });
  await page.locator(".upload-line.success").waitFor({ timeout: 120_000 });
  report("long tasks while 100 MB upload", await page.evaluate(() => library.longTasks.length), "0");
  await page.close();
}

/** @param {import("../bench.mjs").Tools} tools */
export async function measure(tools) {
  console.info(`The list is timed with the processor slowed ${tools.slowdown} times.`);
  // The 20 songs come first, as the baseline that the long list is compared with.
  for (const count of [20, 5000]) await measureList(tools, count);
  await measureUpload(tools);
}
