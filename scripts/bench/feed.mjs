/** Runs in the page before the app: simulates swipes frame by frame, and notes when audio starts. */
function watchFeed() {
  // Keeps each player to one listener however often it is played. Being weak, the set doesn't hold
  // removed players in memory, which would distort the heap figures.
  const watchedPlayers = new WeakSet();
  const { play } = HTMLMediaElement.prototype;
  HTMLMediaElement.prototype.play = function playWatched() {
    // `playing` fires when playback really begins, which can be well after the call of `play`.
    if (!watchedPlayers.has(this)) this.addEventListener("playing", () => (feed.soundAt = performance.now()));
    watchedPlayers.add(this);
    return play.call(this);
  };
  const frame = () => new Promise(requestAnimationFrame);
  const touch = (type, y) => {
    const target = document.querySelector('[data-route="pages/index/new-index"] .row-pager .row');
    const finger = { clientX: 150, clientY: y };
    // A plain event with the touch lists written onto it, so handlers find only these two
    // coordinates of the finger, on `touchend` as well.
    const event = Object.assign(new Event(type, { bubbles: true, cancelable: true }), { touches: [finger], changedTouches: [finger] });
    target?.dispatchEvent(event);
  };
  globalThis.feed = {
    letGoAt: 0,
    /** Swipes to the next row. Returns the frame times until it rests. */
    async swipe(frames = 10, rest = 200) {
      const times = [];
      let last = await frame();
      const next = async () => {
        const now = await frame();
        times.push(now - last);
        last = now;
      };
      touch("touchstart", 600);
      for (let step = 1; step <= frames; step += 1) {
        touch("touchmove", 600 - step * 30);
        await next();
      }
      // Lets go at 300 whatever the number of frames. After ten steps of 30 the finger is already
      // there; after three it is at 510 and covers the remainder in one jump.
      touch("touchend", 300);
      feed.letGoAt = performance.now();
      // Goes on recording frames while the row settles. With a `rest` of 0 the swipe ends
      // practically at once.
      while (performance.now() < feed.letGoAt + rest) await next();
      return times;
    },
  };
}

/** @param {import("../bench.mjs").Tools} tools */
export async function measure({ openPhone, report, reportGrowth, median, slowdown }) {
  const { page, startApp, slow, memory } = await openPhone();
  await page.addInitScript(watchFeed);
  await startApp();
  await page.evaluate(() => phone.switchTab("/pages/index/new-index"));
  await page.locator(".feed-row").first().waitFor();
  await page.waitForTimeout(1500);

  /** Measured from when the row rests: playback is debounced by 200 ms. */
  const swipeToSound = () =>
    page.evaluate(async () => {
      // Cleared first, so that the sound of the previous row isn't taken for this one's.
      feed.soundAt = undefined;
      await feed.swipe();
      // Gives up after 100 waits of 20 ms, about 2 s. A row without sound then yields `undefined`,
      // which is filtered out before the median.
      for (let wait = 0; !feed.soundAt && wait < 100; wait += 1) await new Promise((resolve) => setTimeout(resolve, 20));
      await new Promise((resolve) => setTimeout(resolve, 1500));
      // Sound 350 ms after letting go gives 150 ms.
      return feed.soundAt && feed.soundAt - feed.letGoAt - 200;
    });
  for (const rate of [1, slowdown]) {
    await slow(rate);
    const times = [];
    while (times.length < 7) times.push(await swipeToSound());
    const name = rate === 1 ? "" : `, processor slowed ${rate} times`;
    report(`row at rest to its sound${name}`, `${median(times.filter(Boolean)).toFixed(0)} ms`, "< 200 ms");
  }

  // The loop above ended with the slower rate, so these swipes run slowed too.
  const frames = [];
  for (let count = 0; count < 10; count += 1) {
    frames.push(...(await page.evaluate(() => feed.swipe())));
    await page.waitForTimeout(1200);
  }
  report(
    `late frames while swiping, processor slowed ${slowdown} times`,
    `${frames.filter((time) => time > 25).length} of ${frames.length}`,
    "0",
  );

  await slow(1);
  /** Every row that comes into the document counts as one swiped past. */
  const pass = (count) =>
    page.evaluate(async (count) => {
      const track = document.querySelector(".row-pager .track");
      if (!track) throw new Error("The feed isn't shown.");
      let passed = 0;
      // Counts added rows, not swipes: a swipe that adds none brings the loop no nearer its end.
      const observer = new MutationObserver((changes) => (passed += changes.reduce((sum, { addedNodes }) => sum + addedNodes.length, 0)));
      observer.observe(track, { childList: true });
      while (passed < count) await feed.swipe(3, 0);
      observer.disconnect();
    }, count);
  // A warm-up, so that what the first rows load and compile is already in `before`.
  await pass(100);
  const before = await memory(3000);
  await pass(500);
  const after = await memory(3000);
  reportGrowth("500 rows", before, after);
  await page.close();
}
