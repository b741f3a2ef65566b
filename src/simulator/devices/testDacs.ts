import { createPinia, setActivePinia } from "pinia";
import { afterEach, beforeEach, vi } from "vitest";
import { dialogs, hideToast } from "@/kit/dialogs";
import { plugins } from "@/kit/plugins";
import { dismissQuestion } from "../systemSheet";
import { dacs, eraseDac } from "./dacs";
import { createQv5Session } from "./qv5Plugin";
import { qv50Session } from "./qv50Plugin";

export const wait = (ms = 1000) => vi.advanceTimersByTimeAsync(ms);

/** Lets time pass until a promise has settled, and returns its value or its error. */
export async function outcomeOf(work: Promise<unknown>) {
  const outcome = work.catch((error) => ({ rejected: error }));
  await vi.runAllTimersAsync();
  return outcome;
}

/** For unit tests: fake time, new stores, and both DACs attached, allowed and erased. Returns methods to lay over the plugins' own. */
export function useTestDacs() {
  const overrides: Record<string, unknown> = {};

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(console, "warn").mockReturnValue();
    vi.spyOn(console, "info").mockReturnValue();
    setActivePinia(createPinia());
    plugins.install({ load: (id) => ({ ...(id === "ostrel_qv5" ? createQv5Session() : qv50Session), ...overrides }) });
    for (const dac of Object.values(dacs)) {
      dac.inReach = false;
      Object.assign(dac, { inReach: true, permission: "granted", answers: "promptly", answersAsText: false, refusesNextCommand: false });
      eraseDac(dac);
    }
    dacs.qv5.silentErase = false;
  });

  afterEach(() => {
    for (const name of Object.keys(overrides)) delete overrides[name];
    dismissQuestion();
    hideToast();
    dialogs.length = 0;
    vi.clearAllMocks();
    vi.useRealTimers();
  });

  return overrides;
}

/** A plugin method that always gives this reply. */
export const answering = (reply: unknown) => vi.fn((...values: unknown[]) => setTimeout(values.at(-1) as () => void, 10, reply));
