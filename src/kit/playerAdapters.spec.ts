/*
 * Drives both player APIs over a fake audio element, so that adapters, engine and equaliser run
 * together. A test starts a load, waits with settled() until the engine has stored the callback,
 * then raises the element's events through arrive(), fail() or end(). Raised before that wait, an
 * event would find no callback to answer.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { createAdapters } from "./playerAdapters";

/** An audio element whose network and clock a test controls. */
class TestAudio extends EventTarget {
  readonly HAVE_METADATA = 1;
  src = "";
  readyState = 0;
  /**
   * NaN and readyState 0 keep the engine's hasLength() false until arrive().
   */
  duration = Number.NaN;
  currentTime = 0;
  paused = true;
  ended = false;
  error: object | null = null;
  buffered = { length: 1, end: () => this.duration / 2 };

  play = vi.fn(async () => {
    this.paused = false;
  });
  pause() {
    if (this.paused) return;
    this.paused = true;
    // Raised after the call, as in browsers: by then the engine's shouldPlay tells a requested
    // pause from an interruption.
    queueMicrotask(() => this.dispatchEvent(new Event("pause")));
  }
  load() {
    this.error = null;
  }

  arrive(duration: number) {
    Object.assign(this, { readyState: 1, duration });
    this.dispatchEvent(new Event("loadedmetadata"));
  }
  fail() {
    Object.assign(this, { readyState: 0, error: {} });
    this.dispatchEvent(new Event("error"));
  }
  end() {
    // `ended` is set before the pause event, otherwise the engine would take the end of the track
    // for an interruption.
    Object.assign(this, { currentTime: this.duration, ended: true, paused: true });
    for (const event of ["pause", "ended"]) this.dispatchEvent(new Event(event));
  }
}

const connected = vi.fn();
/**
 * A timer runs after the queued microtasks, so late answers and pause events have arrived by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

function setUp() {
  const audio = new TestAudio();
  return { audio, ...createAdapters(audio as unknown as HTMLAudioElement) };
}

beforeEach(() => {
  connected.mockClear();
  const param = { setTargetAtTime: () => undefined };
  // One node serves as source, gain and filter; connect() returns its argument because the
  // equaliser chains the nodes with reduce().
  const node = { connect: (next: unknown) => next, gain: param };
  const context = { createGain: () => node, createMediaElementSource: () => (connected(), node), currentTime: 0, state: "running" };
  // A regular function, since an arrow function can't be called with `new`; the returned object
  // replaces the new instance.
  vi.stubGlobal("AudioContext", function AudioContext() {
    return context;
  });
  vi.stubGlobal("BiquadFilterNode", function BiquadFilterNode() {
    return node;
  });
});

test("Android: JSON text in milliseconds, and an end callback", async () => {
  const { audio, android } = setUp();
  const [answer, position, ended] = [vi.fn(), vi.fn(), vi.fn()];
  android.setOnCompletionListener(ended);
  android.initPlay("/a.mp3", [], true, answer);
  await settled();
  android.getCurrentPosition(position);
  await settled();
  expect([answer.mock.calls, JSON.parse(position.mock.lastCall![0]).duration]).toEqual([[], -1]);
  audio.arrive(180.5);
  expect(answer.mock.calls).toEqual([['{"success":true}']]);
  android.seekTo(2500);
  android.getCurrentPosition(position);
  // Still one call: the second answer must not come inside getCurrentPosition().
  expect(position).toHaveBeenCalledTimes(1);
  await settled();
  expect(JSON.parse(position.mock.lastCall![0])).toEqual({ duration: 180_500, currentPosition: 2500, bufferProgress: 50 });
  audio.end();
  expect(ended).toHaveBeenCalledTimes(1);
});

test("iOS: records in seconds; the position reaches the length at the end, and 0 after a stop", async () => {
  const { audio, ios } = setUp();
  const [answer, position] = [vi.fn(), vi.fn()];
  const read = async () => {
    ios.getCurrentPosition(position);
    await settled();
    return position.mock.lastCall![0];
  };
  ios.initPlay("/a.mp3", [], true, answer);
  await settled();
  audio.arrive(180);
  expect(answer.mock.calls).toEqual([[{ result: true }]]);
  audio.currentTime = 179.999;
  // 179.999 is capped at 180 - 0.02 = 179.98, so a track that is still playing doesn't look ended.
  expect((await read()).currentTime).toBeLessThan(179.99);
  audio.end();
  expect(await read()).toEqual({ totalDuration: 180, currentTime: 180 });
  ios.toStop();
  expect((await read()).currentTime).toBe(0);
});

test("a failed load reports failure; a superseded load never calls back", async () => {
  const { audio, ios } = setUp();
  const [first, second] = [vi.fn(), vi.fn()];
  ios.initPlay("/a.mp3", [], true, first);
  await settled();
  // Loading again calls stop(), which drops the first callback; the failure below therefore
  // reaches the second one alone.
  ios.initPlay("/b.mp3", [], true, second);
  await settled();
  audio.fail();
  expect([first.mock.calls, second.mock.calls]).toEqual([[], [[{ result: false }]]]);
});

test("the same track starts over without being fetched again; a system interruption is reported", async () => {
  const { audio, ios, onInterruption } = setUp();
  const [interrupted, answer] = [vi.fn(), vi.fn()];
  onInterruption(interrupted);
  ios.initPlay("/a.mp3", [], true, () => {});
  await settled();
  audio.arrive(180);
  // The marker in `src` would be overwritten if the engine assigned the address again.
  Object.assign(audio, { src: "fetched", currentTime: 50 });
  ios.initPlay("/a.mp3", [], true, answer);
  await settled();
  expect([audio.src, audio.currentTime, audio.paused, answer.mock.calls.length]).toEqual(["fetched", 0, false, 1]);
  ios.toPause();
  await settled();
  ios.toPlay();
  expect(interrupted).not.toHaveBeenCalled();
  // Pausing the element directly leaves shouldPlay true, which is how the engine recognises an
  // interruption.
  audio.pause();
  await settled();
  expect(interrupted).toHaveBeenCalledTimes(1);
});

test("the filters are connected only for a curve that isn't flat", async () => {
  const flat = Array.from({ length: 10 }, () => 0);
  const { android } = setUp();
  android.initPlay("/a.mp3", flat, true, () => {});
  android.progressChanged(flat);
  expect(connected).not.toHaveBeenCalled();
  // 125 steps are 1 dB, enough to connect. Going back to flat keeps the chain, so the count stays
  // at one.
  android.progressChanged(flat.with(3, 125));
  android.progressChanged(flat);
  expect(connected).toHaveBeenCalledTimes(1);

  const { ios } = setUp();
  ios.progressChanged(0, 1);
  expect(connected).toHaveBeenCalledTimes(1);
  // A cut connects the filters too; this second element gets a chain of its own.
  ios.progressChanged(-2.5, 1);
  expect(connected).toHaveBeenCalledTimes(2);
});
