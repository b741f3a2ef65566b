/*
 * Lets a test run the player host against a fake phone player and decide when a track loads,
 * stalls or ends. `startOn` installs the fake's adapters for one platform and starts the host over
 * a fresh store. Commands then pass through the adapters into the fake, which records them and
 * replies through timers, so under fake timers a reply comes only when the test moves the clock
 * on.
 */
import { createPinia, setActivePinia } from "pinia";
import { vi } from "vitest";
import type { EffectScope } from "vue";
import { events } from "@/events";
import { audioPlayer } from "@/kit/player";
import { system, systemInfo } from "@/kit/system";
import { globalStore } from "@/store/global";
import { startPlayerHost } from "./host";

export type Platform = "android" | "ios";

/** A fake player with both platforms' APIs that records its commands. Times are seconds. */
class TestPlayer {
  /** How it replies to a load: with success, with a failure, or never. */
  loadMode: "ready" | "failing" | "silent" = "ready";
  length = 200;
  time = 0;
  /**
   * A stop only resets `time` and leaves no entry here. A test may replace the array to forget
   * earlier commands.
   */
  commands: string[] = [];
  /**
   * Only the Android adapters replace this. On iOS `finish` just moves the position to the end,
   * where the next position query finds it.
   */
  private onEnd = () => {};
  private lateAnswers: (() => void)[] = [];

  constructor(readonly platform: Platform) {}

  /** The track runs to its end. */
  finish() {
    this.time = this.length;
    this.onEnd();
  }

  /** Delivers the replies that "silent" held back. */
  answerLate() {
    // `splice` empties the list first, so a load that an answer sets off waits for the next call.
    for (const answer of this.lateAnswers.splice(0)) answer();
  }

  /**
   * Yields "/2.mp3" for "load /2.mp3"; a load that doesn't autoplay keeps its suffix, as in
   * "/2.mp3 silently".
   */
  get loads() {
    return this.commands.filter((command) => command.startsWith("load")).map((command) => command.slice("load ".length));
  }

  private load(url: string, playStart: boolean, answer: (success: boolean) => void) {
    this.commands.push(`load ${url}${playStart ? "" : " silently"}`);
    this.time = 0;
    if (this.loadMode === "silent") this.lateAnswers.push(() => answer(true));
    else setTimeout(answer, 10, this.loadMode === "ready");
  }

  /**
   * An arrow function, like `seek`, because the adapters hand it over without its object.
   */
  private stop = () => {
    this.time = 0;
  };
  private note = (command: string) => void this.commands.push(command);
  private seek = (seconds: number) => {
    this.time = seconds;
    this.note(`seek ${seconds}`);
  };
  private common = { toPlay: () => this.note("play"), toPause: () => this.note("pause") };

  adapters() {
    return {
      onInterruption: () => undefined,
      android: {
        ...this.common,
        stop: this.stop,
        setOnCompletionListener: (listener: () => void) => void (this.onEnd = listener),
        initPlay: (url: string, _gains: number[], playStart: boolean, answer: (text: string) => void) =>
          this.load(url, playStart, (success) => answer(JSON.stringify({ success }))),
        // The position is taken when asked, not 5 ms later. Android counts in milliseconds, so a
        // length of 200 is sent as 200000.
        getCurrentPosition: (answer: (text: string) => void) =>
          void setTimeout(
            answer,
            5,
            JSON.stringify({ duration: this.length * 1000, currentPosition: this.time * 1000, bufferProgress: 100 }),
          ),
        progressChanged: (gains: number[]) => this.note(`gains ${gains}`),
        seekTo: (milliseconds: number) => this.seek(milliseconds / 1000),
      },
      ios: {
        ...this.common,
        toStop: this.stop,
        initPlay: (url: string, _gains: number[], playStart: boolean, answer: (reply: { result: boolean }) => void) =>
          this.load(url, playStart, (result) => answer({ result })),
        getCurrentPosition: (answer: (position: { totalDuration: number; currentTime: number }) => void) =>
          void setTimeout(answer, 5, { totalDuration: this.length, currentTime: this.time }),
        progressChanged: (gain: number, band: number) => this.note(`gain ${band} ${gain}`),
        seekTo: this.seek,
      },
    };
  }
}

/**
 * Kept between starts, so that the next one can stop the effects of the host before it.
 */
let host: EffectScope | undefined;

/** Restarts the player host, as after an app restart: the storage is kept. */
export function startOn(platform: Platform) {
  vi.clearAllTimers();
  for (const event of ["initPlay", "toPlay", "toPause", "stop", "seekTo", "progressChanged", "getCurrentPosition"] as const)
    events.off(event);
  // Must precede the host's start and `globalStore()`, which would otherwise find the earlier
  // store.
  setActivePinia(createPinia());
  const info = { ...systemInfo(), platform };
  system.install({ info: () => info });
  const player = new TestPlayer(platform);
  audioPlayer.install({ adapters: () => player.adapters() });
  host?.stop();
  host = startPlayerHost();
  return { player, store: globalStore() };
}
