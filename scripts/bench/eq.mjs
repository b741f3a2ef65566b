const frameCount = 600;

/**
 * Runs in the page: moves a finger up and down a track, one move a frame, and checks at the start of each
 * next frame that the curve passes within half a step of it.
 */
export async function dragBand(track, frames) {
  const box = track.getBoundingClientRect();
  const canvas = track.parentElement.querySelector("canvas");
  const context = canvas.getContext("2d");
  const corner = canvas.getBoundingClientRect();
  const origin = context.getTransform();
  const [left, top] = [corner.left + origin.e / origin.a, corner.top + origin.f / origin.d];
  // Reading pixels back would cost more than drawing them, so the curve's points are noted as they are drawn.
  let curveY = box.top + (box.height * (track.ariaValueMax - track.ariaValueNow)) / 24;
  context.lineTo = (x, y) => {
    if (left + x > box.left && left + x < box.right) curveY = top + y;
    CanvasRenderingContext2D.prototype.lineTo.call(context, x, y);
  };
  const halfStep = box.height / 48 / 2 + 0.1;
  function touch(type, clientY) {
    const finger = [new Touch({ identifier: 1, target: track, clientX: box.left, clientY })];
    track.dispatchEvent(new TouchEvent(type, { bubbles: true, cancelable: true, targetTouches: finger, changedTouches: finger }));
  }

  const result = { late: 0, behind: 0 };
  let last = await new Promise(requestAnimationFrame);
  touch("touchstart", curveY);
  for (let frame = 0; frame < frames; frame += 1) {
    const fingerY = box.top + box.height * (0.5 + 0.48 * Math.sin(frame / 10));
    touch("touchmove", fingerY);
    const now = await new Promise(requestAnimationFrame);
    if (now - last > 25) result.late += 1;
    if (Math.abs(curveY - fingerY) > halfStep) result.behind += 1;
    last = now;
  }
  touch("touchend", 0);
  return result;
}

/** Ten seconds of dragging a band of the player's equaliser, on a slowed phone. */
export async function measure({ openPhone, address, report, slowdown }) {
  const { page, slow, metric } = await openPhone();
  await page.evaluate(() => localStorage.setItem("app:locale", '"en"'));
  await page.goto(address);
  await page.locator('[data-route="pages/pure_music/pure_music"]').waitFor();
  await page.evaluate(async () => {
    await phone.logInAs("13800000001");
    await phone.openPage("/pages/adjust-page/adjust-page");
  });
  await page.getByRole("button", { name: "Evening" }).tap();
  const track = page.getByRole("slider", { name: "500", disabled: false });
  await track.waitFor();
  await page.waitForTimeout(1000);

  await slow(slowdown);
  const before = await metric("TaskDuration");
  const { late, behind } = await track.evaluate(dragBand, frameCount);
  const work = (((await metric("TaskDuration")) - before) * 1000) / frameCount;
  report(`dragging an EQ band, slowed ${slowdown} times: late frames`, `${late} of ${frameCount}`, "0");
  report("dragging an EQ band: frames with the curve behind", `${behind} of ${frameCount}`, "0");
  report("dragging an EQ band: main thread in each frame", `${work.toFixed(1)} ms`, "< 16 ms");
  await page.close();
}
