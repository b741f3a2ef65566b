/**
 * Times the way from pressing Play to the first sound, then the load of one minute of playback. A
 * script added before the app starts wraps `play` and `setItem` and collects its numbers in the
 * global `watched`, which the steps in the page read and reset. The songs are stored before
 * `startApp`, so that they are there when the app starts, and the processor is slowed only once
 * the app has settled.
 */
const song = (songId) => ({
  songId,
  title: `Song ${songId}`,
  nickName: "Ada",
  coverUrl: `/media/covers/${songId}.png`,
  fileUrl: "/media/songs/last-bus-blues.mp3",
  status: 20,
});

/**
 * A line starts every two seconds and ends 0.2 s before the next: the second runs from 2 to 3.8.
 * All sixty last 119.8 s, longer than the measured minute.
 */
const lines = Array.from({ length: 60 }, (_, index) => ({
  time: index * 2,
  endTime: index * 2 + 1.8,
  lineLyric: `Line ${index + 1} of the song`,
}));

/** Runs in the page before the app: notes the app's audio element and what its storage costs. */
function watchPlayer() {
  globalThis.watched = { writes: 0, writing: 0, longTasks: [] };
  const { play } = HTMLMediaElement.prototype;
  HTMLMediaElement.prototype.play = function playWatched() {
    // Listens from the first `play` only, while no element is noted. `timeupdate` can also come at
    // position 0, so sound counts from a later position, and `??=` keeps the first such moment.
    if (!watched.audio) this.addEventListener("timeupdate", () => this.currentTime > 0 && (watched.soundAt ??= performance.now()));
    watched.audio = this;
    return play.call(this);
  };
  const { setItem } = Storage.prototype;
  Storage.prototype.setItem = function setWatched(key, value) {
    const started = performance.now();
    setItem.call(this, key, value);
    watched.writes += 1;
    watched.writing += performance.now() - started;
  };
  new PerformanceObserver((list) => watched.longTasks.push(...list.getEntries().map((entry) => entry.duration))).observe({
    type: "longtask",
  });
}

/**
 * A minute of music in the player page with a list of 5,000 songs, on a slowed phone: half of it on the cover, half on the lyrics.
 * @param {import("../bench.mjs").Tools} tools
 */
export async function measure({ openPhone, report, slowdown }) {
  const { page, startApp, slow, metric } = await openPhone();
  await page.addInitScript(watchPlayer);
  const songs = Array.from({ length: 5000 }, (_, index) => song(index + 1));
  const musicInfo = { ...songs[4000], lyricsTimeline: JSON.stringify(lines) };
  await page.evaluate(
    (kept) => {
      for (const [key, value] of Object.entries(kept)) localStorage.setItem(`app:${key}`, JSON.stringify(value));
    },
    { musicListData: songs, musicInfo, musicUrl: musicInfo.fileUrl },
  );
  await startApp();
  const play = page.getByRole("button", { name: "Play", exact: true, includeHidden: true });
  await play.waitFor({ state: "attached" });
  await page.waitForTimeout(1500);
  await slow(slowdown);
  // Both moments come from the page's clock, so Playwright's delay isn't in them, and the 5 ms
  // polling doesn't change them.
  const start = await play.evaluate(async (button) => {
    const pressed = performance.now();
    /** @type {HTMLElement} */ (button).click();
    while (!watched.soundAt) await new Promise((resolve) => setTimeout(resolve, 5));
    return watched.soundAt - pressed;
  });
  report(`key to sound, processor slowed ${slowdown} times`, `${start.toFixed(0)} ms`);

  await page.evaluate(
    (songId) => phone.openPage(`/pages/music-detail-page/music-detail-page?rid=${songId}`).then(() => undefined),
    musicInfo.songId,
  );
  await page.waitForTimeout(1000);
  const before = await metric("TaskDuration");
  const minute = await page.evaluate(async () => {
    // Drops what the start has counted but keeps `audio`, which the result needs.
    Object.assign(watched, { writes: 0, writing: 0, longTasks: [] });
    setTimeout(() => /** @type {HTMLElement} */ (document.querySelector(".turntable")).click(), 30_000);
    const frames = [];
    let last = performance.now();
    const end = last + 60_000;
    while (last < end) {
      const now = await new Promise(requestAnimationFrame);
      // Late means over 34 ms: at 60 Hz, one skipped frame makes a gap of 33.3 ms and isn't
      // counted.
      frames.push(now - last);
      last = now;
    }
    const { writes, writing, longTasks, audio } = watched;
    return {
      writes,
      writing,
      longTasks: longTasks.length,
      late: frames.filter((time) => time > 34).length,
      frames: frames.length,
      played: audio?.currentTime,
    };
  });
  const share = ((await metric("TaskDuration")) - before) / 60;
  report("a minute of music: main thread busy", `${(share * 100).toFixed(1)} %`);
  report("a minute of music: long tasks", minute.longTasks, "0");
  report("a minute of music: late frames", `${minute.late} of ${minute.frames}`, "0");
  report("a minute of music: storage writes", `${minute.writes}, ${(minute.writing / minute.writes).toFixed(2)} ms each`);
  await page.close();
}
