/** In seconds: shorter than real scenes, so that the run is short and the editor has more to do. */
const sceneLength = 1.5;

/** Runs in the page: saves a copy of the example draft with short scenes, every second one a video. Returns its id. */
async function saveShortDraft(seconds) {
  const headers = { authorization: JSON.parse(localStorage.getItem("app:userInfo") ?? "") };
  const { data } = await (await fetch("/prod-api/system/song/getMvHistory/1", { headers })).json();
  const storyboard = JSON.parse(data.content);
  for (const [index, scene] of storyboard.list.entries()) {
    scene.time = { startTime: index * seconds, endTime: (index + 1) * seconds };
    const video = { type: "video", imageUrl: scene.historyList[0].imageUrl, videoUrl: `${location.origin}/media/videos/tide.mp4` };
    if (index % 2) scene.historyIndex = scene.historyList.push(video) - 1;
  }
  const body = JSON.stringify({ songId: data.songId, content: JSON.stringify(storyboard) });
  return (await (await fetch("/prod-api/system/song/saveMvHistory", { method: "POST", headers, body })).json()).data.id;
}

/** Runs in the page: plays until the last scene has been shown. */
async function playThrough(playButton) {
  const editor = playButton.closest(".video-clip");
  const heading = editor.querySelector("h1");
  const longTasks = [];
  const shown = new Set();
  let mostVideos = 0;
  // The task that Playwright has started is not the app's work.
  await new Promise((resolve) => setTimeout(resolve));
  new PerformanceObserver((list) => longTasks.push(...list.getEntries().map(({ duration }) => duration))).observe({ type: "longtask" });
  playButton.click();
  await new Promise((resolve) =>
    new MutationObserver(() => {
      shown.add(heading.textContent);
      mostVideos = Math.max(mostVideos, editor.querySelectorAll("video").length);
      if (heading.textContent.trim() === "20/20") setTimeout(resolve, 1000);
    }).observe(editor, { childList: true, subtree: true }),
  );
  return { longTasks, mostVideos, scenes: shown.size };
}

/** @param {import("../bench.mjs").Tools} tools */
export async function measure({ openPhone, report, slowdown }) {
  const { page, startApp, slow, metric } = await openPhone();
  await startApp();
  await page.evaluate(() => phone.logInAs("13800000001"));
  const id = await page.evaluate(saveShortDraft, sceneLength);
  await page.evaluate((id) => phone.openPage(`/pages/mv/video-clip?id=${id}`).then(() => undefined), id);
  await page.waitForTimeout(3000);

  await slow(slowdown);
  const before = await metric("TaskDuration");
  const { longTasks, mostVideos, scenes } = await page.locator(".play-bar .play").evaluate(playThrough);
  const work = (await metric("TaskDuration")) - before;
  report(`playing through ${scenes} scenes, slowed ${slowdown} times: long tasks`, longTasks.length, "0");
  if (longTasks.length > 0) report("the longest of them", `${Math.max(...longTasks).toFixed(0)} ms`, "< 50 ms");
  report("main thread for each second of playing", `${((work * 1000) / (scenes * sceneLength)).toFixed(0)} ms`);
  report("most videos at a time", mostVideos, "1");
  await page.close();
}
