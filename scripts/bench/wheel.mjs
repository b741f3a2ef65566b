const turns = 3;

/** Runs in the page: taps the hub, and returns the time between all frames from the start of the turn to its end. */
async function spin(hub) {
  const gaps = [];
  const disc = hub.parentElement.querySelector(".disc");
  const started = new Promise((resolve) => disc.addEventListener("transitionrun", resolve, { once: true }));
  const turn = { isOver: false };
  disc.addEventListener("transitionend", () => (turn.isOver = true), { once: true });
  hub.click();
  await started;
  let last = await new Promise(requestAnimationFrame);
  while (!turn.isOver) {
    const now = await new Promise(requestAnimationFrame);
    // The frame that ends the turn draws the result.
    if (!turn.isOver) gaps.push(now - last);
    last = now;
  }
  return gaps;
}

/** Runs in the page: the time between frames while the wheel stands still, which shows how busy the machine is. */
async function rest(frames) {
  const times = [];
  while (times.length <= frames) times.push(await new Promise(requestAnimationFrame));
  return times.slice(1).map((time, index) => time - times[index]);
}

const late = (gaps) => `${gaps.filter((gap) => gap > 25).length} of ${gaps.length}`;

/** A day's three draws of the lucky wheel, on a slowed phone. */
export async function measure({ openPhone, report, slowdown }) {
  const { page, startApp, slow, metric } = await openPhone();
  await startApp();
  await page.evaluate(async () => {
    await phone.logInAs("13800000077");
    await phone.openPage("/pages/wexlo-luckydraw/wexlo-luckydraw?activityId=10");
  });
  await page.waitForFunction(() => {
    const pictures = [...document.querySelectorAll(".disc img")];
    return pictures.length > 0 && pictures.every((picture) => picture instanceof HTMLImageElement && picture.complete);
  });
  await page.waitForTimeout(1000);

  await slow(slowdown);
  const resting = await page.evaluate(rest, 240);
  const gaps = [];
  let work = 0;
  for (let turn = 0; turn < turns; turn += 1) {
    const before = await metric("TaskDuration");
    gaps.push(...(await page.getByRole("button", { name: "Spin" }).evaluate(spin)));
    work += (await metric("TaskDuration")) - before;
    await page.getByRole("button", { name: "Close" }).click();
    await page.waitForTimeout(500);
  }
  report(`turning the wheel, slowed ${slowdown} times: late frames`, late(gaps), "0");
  report("the wheel at rest, for comparison: late frames", late(resting), "0");
  report("turning the wheel: longest frame", `${Math.max(...gaps).toFixed(1)} ms`, "< 25 ms");
  report("turning the wheel: main thread in each frame", `${((work * 1000) / gaps.length).toFixed(1)} ms`, "< 16 ms");
  await page.close();
}
