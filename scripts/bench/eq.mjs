const frameCount = 600;

/**
 * Runs in the page: moves a finger up and down a track, one move a frame, and checks at the start of each
 * next frame that the curve passes within half a step of it.
 */
async function dragBand(track, { frames, step }) {
  const range = track.ariaValueMax - track.ariaValueMin;
  const box = track.getBoundingClientRect();
  const canvas = track.parentElement.querySelector("canvas");
  const context = canvas.getContext("2d");
  const corner = canvas.getBoundingClientRect();
  const origin = context.getTransform();
  const [left, top] = [corner.left + origin.e / origin.a, corner.top + origin.f / origin.d];
  // Reading pixels back would cost more than drawing them, so the curve's points are noted as they are drawn.
  let curveY = box.top + (box.height * (track.ariaValueMax - track.ariaValueNow)) / range;
  context.lineTo = (x, y) => {
    if (left + x > box.left && left + x < box.right) curveY = top + y;
    CanvasRenderingContext2D.prototype.lineTo.call(context, x, y);
  };
  // Half a pixel more, because the slider rounds its height to whole pixels.
  const halfStep = (box.height * step) / range / 2 + 0.5;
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

/** A phone with the example user, at this page. */
export async function openEqPage({ openPhone }, url) {
  const opened = await openPhone();
  const { page, startApp } = opened;
  await startApp();
  await page.evaluate(async (url) => {
    await phone.logInAs("13800000001");
    await phone.openPage(url);
  }, url);
  return opened;
}

/** Slows the phone and drags the 500 Hz band, whose `step` is in dB, for ten seconds. Returns its track. */
export async function measureDrag({ report, slowdown }, { page, slow, metric }, name, step) {
  const track = page.getByRole("slider", { name: "500", disabled: false });
  await track.waitFor();
  await page.waitForTimeout(1000);

  await slow(slowdown);
  const before = await metric("TaskDuration");
  const { late, behind } = await track.evaluate(dragBand, { frames: frameCount, step });
  const work = (((await metric("TaskDuration")) - before) * 1000) / frameCount;
  report(`dragging ${name}, slowed ${slowdown} times: late frames`, `${late} of ${frameCount}`, "0");
  report(`dragging ${name}: frames with the curve behind`, `${behind} of ${frameCount}`, "0");
  report(`dragging ${name}: main thread in each frame`, `${work.toFixed(1)} ms`, "< 16 ms");
  return track;
}

/** The player's equaliser. */
export async function measure(tools) {
  const opened = await openEqPage(tools, "/pages/adjust-page/adjust-page");
  await opened.page.getByRole("button", { name: "Evening" }).tap();
  await measureDrag(tools, opened, "an EQ band", 0.5);
  await opened.page.close();
}
