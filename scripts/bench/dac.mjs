/*
 * Measures what follows when a finger lets go of a band in the DAC's equaliser. `measure` opens
 * the page, drags a band with `measureDrag` and then runs `releaseBand` inside the page on the
 * track it gets back. The drag comes first also because it slows the processor, and the releases
 * rely on that.
 */
import { measureDrag, openEqPage } from "./eq.mjs";

const releaseCount = 20;
/** Enough for the DAC's and the server's replies to arrive. */
const framesAfterRelease = 20;

/** Runs in the page: moves a band up or down and lets go, then watches the frames that follow. */
async function releaseBand(track, { releases, frames }) {
  const { x, y, height } = track.getBoundingClientRect();
  const curve = track.closest(".band-editor").querySelector(".response-chart .line");
  function touch(type, clientY) {
    const finger = [new Touch({ identifier: 1, target: track, clientX: x, clientY })];
    track.dispatchEvent(new TouchEvent(type, { bubbles: true, cancelable: true, targetTouches: finger, changedTouches: finger }));
  }

  const result = { late: 0, behind: 0 };
  for (let release = 0; release < releases; release += 1) {
    // Read before the touch, so this is the shape that the move has to change.
    const drawn = curve.getAttribute("d");
    touch("touchstart", y);
    // Goes down from a value above zero and up from any other, so repeated releases turn back
    // instead of pushing on against one end.
    touch("touchmove", y + (track.ariaValueNow > 0 ? height : -height) / 2);
    await new Promise(requestAnimationFrame);
    let last = await new Promise(requestAnimationFrame);
    touch("touchend", 0);
    for (let frame = 0; frame < frames; frame += 1) {
      const now = await new Promise(requestAnimationFrame);
      // At 60 frames a second a frame takes about 17 ms, so a gap above 25 ms means one was
      // missed.
      if (now - last > 25) result.late += 1;
      if (frame === 0 && curve.getAttribute("d") === drawn) result.behind += 1;
      last = now;
    }
  }
  return result;
}

/** The QV50's band editor with its ten bands, and the DAC connected. */
export async function measure(tools) {
  const opened = await openEqPage(tools, "/pages/index/device/adjust/adjust?modelId=2");
  const { page, metric } = opened;
  await page.getByRole("button", { name: "Allow", exact: true }).tap();
  await page.getByRole("tab", { name: "EQ Effect" }).tap();
  await page.getByRole("listitem").filter({ hasText: "Studio" }).tap();
  const track = await measureDrag(tools, opened, "a DAC band", 1);

  const before = await metric("TaskDuration");
  const { late, behind } = await track.evaluate(releaseBand, { releases: releaseCount, frames: framesAfterRelease });
  // `TaskDuration` is in seconds, hence the 1000. The result is the milliseconds of work for one
  // release with its 20 frames.
  const work = (((await metric("TaskDuration")) - before) * 1000) / releaseCount;
  tools.report(`releasing a DAC band, slowed ${tools.slowdown} times: late frames`, `${late} of ${releaseCount * framesAfterRelease}`, "0");
  tools.report("releasing a DAC band: curve not redrawn in the next frame", `${behind} of ${releaseCount}`, "0");
  tools.report(`releasing a DAC band: main thread in ${framesAfterRelease} frames`, `${work.toFixed(0)} ms`);
  await page.close();
}
