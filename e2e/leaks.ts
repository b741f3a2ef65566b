import { watchMedia } from "./media";
import type { Phone } from "./phone";

/** How long a closed page may take to end what it has started, in ms: it slides out, and its last toast stays for a while. */
const graceTime = 2000;

/** What may outlive the page that starts it, and why. */
const mayStay: { thing: RegExp; reason: string }[] = [
  { thing: /listener of "creationsForgotten"/, reason: "the store of drawings loads with its first page, and stays" },
];

interface Thing {
  name: string;
  /** The address that was open when it was first seen, and the page that it belongs to. */
  address: string;
  route: string;
  leftAt?: number;
}

declare global {
  /** Intervals, and callbacks that a callback has scheduled. */
  var repeatingTimers: Map<string, { identity: object; name: string }>;
  /** What has been seen running, by identity. */
  var seenThings: Map<unknown, Thing>;
}

/** Call it before the app starts. */
export async function watchLeaks(phone: Phone) {
  await watchMedia(phone);
  await phone.page.addInitScript(watchTimers);
}

/** Names the timers, listeners and sounds of earlier pages that still run. Each is named once. */
export const findLeaks = async (phone: Phone, address: string) => (await compare(phone, address)).leaks;

/** As `findLeaks`, for the last pages that were open. */
export async function findLastLeaks(phone: Phone): Promise<string[]> {
  const all: string[] = [];
  for (;;) {
    const { leaks, isUncertain } = await compare(phone, "");
    all.push(...leaks);
    if (!isUncertain) return all;
    await phone.page.waitForTimeout(200);
  }
}

async function compare({ page }: Phone, address: string) {
  const { leaks, isUncertain } = await page.evaluate(compareThings, { address, graceTime });
  return { leaks: leaks.filter((leak) => !mayStay.some(({ thing }) => thing.test(leak))), isUncertain };
}

// The functions below run in the page.

function watchTimers() {
  const timers = (window.repeatingTimers = new Map());
  window.seenThings = new Map();
  /** Stands for a row of callbacks that each schedule the next. */
  let row: object | undefined;
  const origin = () => /assets\/[^)\s]+/.exec(new Error().stack!.split("\n").slice(3).join("\n"))?.[0] ?? "";

  const { setInterval, clearInterval } = window;
  Object.assign(window, {
    setInterval(callback: () => void, period?: number, ...rest: []) {
      const id = setInterval(callback, period, ...rest);
      timers.set(`timer ${id}`, { identity: {}, name: `an interval of ${period} ms (${origin()})` });
      return id;
    },
    clearInterval(id: number) {
      timers.delete(`timer ${id}`);
      clearInterval(id);
    },
  });

  for (const [start, end, kind] of [
    ["setTimeout", "clearTimeout", "timer"],
    ["requestAnimationFrame", "cancelAnimationFrame", "frame"],
  ] as const) {
    const schedule = window[start] as (callback: (...values: unknown[]) => void, ...rest: unknown[]) => number;
    const cancel = window[end];
    Object.assign(window, {
      [start](callback: (...values: unknown[]) => void, ...rest: unknown[]) {
        const identity = row ?? {};
        const run = (...values: unknown[]) => {
          timers.delete(`${kind} ${id}`);
          row = identity;
          try {
            callback(...values);
          } finally {
            row = undefined;
          }
        };
        const id = schedule(run, ...rest);
        if (row) timers.set(`${kind} ${id}`, { identity, name: `a repeated ${kind} (${origin()})` });
        return id;
      },
      [end](id: number) {
        timers.delete(`${kind} ${id}`);
        cancel(id);
      },
    });
  }
}

function compareThings({ address, graceTime }: { address: string; graceTime: number }) {
  const running = new Map<unknown, string>();
  for (const { identity, name } of repeatingTimers.values()) running.set(identity, name);
  for (const [event, handlers] of phone.listeners) for (const handler of handlers) running.set(handler, `a listener of "${event}"`);
  for (const media of started) if (!media.paused) running.set(media, `a sounding ${media.localName}`);

  for (const thing of seenThings.keys()) if (!running.has(thing)) seenThings.delete(thing);
  const routesInDocument = [...document.querySelectorAll<HTMLElement>("[data-route]:not(.leaving)")].map(({ dataset }) => dataset.route!);
  const now = performance.now();
  const leaks: string[] = [];
  let isUncertain = false;
  for (const [thing, name] of running) {
    const seen = seenThings.get(thing);
    if (!seen) seenThings.set(thing, { name, address, route: routesInDocument.at(-1) ?? "" });
    else if (seen.address !== address && !routesInDocument.includes(seen.route)) {
      seen.leftAt ??= now;
      if (now - seen.leftAt < graceTime) {
        isUncertain ||= seen.leftAt !== Infinity;
        continue;
      }
      leaks.push(`${seen.address} has left ${name}`);
      // Named once.
      seen.leftAt = Infinity;
    }
  }
  return { leaks, isUncertain };
}
