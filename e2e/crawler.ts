import type { Request } from "@playwright/test";
import { parseUrl } from "../src/kit/url";
import { homeTab, routes } from "../src/routes";
import { findLastLeaks } from "./leaks";
import type { Phone, StartOptions } from "./phone";

/** A page has settled when it has started no request for this long, in ms. */
const quietTime = 60;
const settleTimeout = 15_000;

const routeOf = (address: string) => routes.find(({ path }) => path === parseUrl(address).route);

/** Looks at the page in front and returns what is wrong. */
export type Inspection = (phone: Phone, address: string) => Promise<string[]>;

/** Opens one page after another in the same running app, and restarts it only when a page leaves something behind. */
export class Crawler {
  private readonly openRequests = new Set<Request>();
  private requestCount = 0;
  private storedUser: string | null = null;

  constructor(
    private readonly device: Phone,
    private readonly options: StartOptions,
    private readonly inspections: Inspection[],
  ) {
    device.page.on("request", (request) => {
      // Streams stay open.
      if (["eventsource", "media"].includes(request.resourceType())) return;
      this.openRequests.add(request);
      this.requestCount += 1;
    });
    device.page.on("requestfinished", (request) => this.openRequests.delete(request));
    device.page.on("requestfailed", (request) => this.openRequests.delete(request));
  }

  async start() {
    await this.device.start(this.options);
    await this.device.shows(parseUrl(homeTab).route);
    // Requests that a restart has cut off never report their end.
    this.openRequests.clear();
    await this.settle();
    for (const inspect of this.inspections) await inspect(this.device, homeTab);
    this.storedUser = await this.device.storedUser();
  }

  /** Opens an address, waits for its requests, inspects it, returns what the screen showed, and goes back to the home tab. */
  async visit(address: string) {
    const wasOpened = await this.device.page.evaluate(open, { address, ...routeOf(address)! });
    const unanswered = await this.settle();
    const screen = await this.device.page.evaluate(readScreen);
    const faults: string[] = [];
    for (const inspect of this.inspections) faults.push(...(await inspect(this.device, address)));
    faults.push(...(await this.leave(screen.frontRoute)));
    return { wasOpened, unanswered, faults, ...screen };
  }

  /** Returns the requests that are still open after the time-out. */
  private async settle(): Promise<string[]> {
    const deadline = Date.now() + settleTimeout;
    while (Date.now() < deadline) {
      const wasIdle = this.openRequests.size === 0;
      const countBefore = this.requestCount;
      await this.device.page.evaluate(loadPicturesAndWait, quietTime);
      if (wasIdle && this.requestCount === countBefore) break;
    }
    return [...this.openRequests].map((request) => request.url());
  }

  /**
   * A page may take the back press, refuse to be left, end the session, or leave a dialog or mask open. Then the app restarts,
   * and this returns what it would forget: the timers, listeners and sounds of earlier pages.
   */
  private async leave(frontRoute: string): Promise<string[]> {
    if (!routeOf(frontRoute)?.isQuit) await this.device.systemBack();
    await this.device.switchTab(homeTab);
    const screen = await this.device.page.evaluate(readScreen);
    const isHome = `/${screen.frontRoute}` === homeTab && !screen.hasOverlay;
    if (isHome && (await this.device.storedUser()) === this.storedUser) return [];
    const leaks = await findLastLeaks(this.device);
    await this.start();
    return leaks;
  }
}

// The functions below run in the page.

/** Returns whether the page came into the document, even if it redirected at once. */
async function open({ address, path, isTab }: { address: string; path: string; isTab?: boolean }) {
  const isThere = () => document.querySelector(`[data-route="${path}"]:not(.leaving)`) !== null;
  let wasThere = false;
  const observer = new MutationObserver(() => (wasThere ||= isThere()));
  observer.observe(document.querySelector("#screen .app")!, { childList: true });
  await (isTab ? phone.switchTab(address) : phone.openPage(address, "none"));
  observer.disconnect();
  return wasThere || isThere();
}

function loadPicturesAndWait(time: number) {
  // Pictures under /media can't be missing: the server draws those that it doesn't have.
  for (const picture of document.querySelectorAll('#screen img[loading="lazy"]:not([src*="/media/"])')) picture.removeAttribute("loading");
  return new Promise((resolve) => setTimeout(resolve, time));
}

function readScreen() {
  const screen = document.getElementById("screen")!;
  const front = [...screen.querySelectorAll<HTMLElement>("[data-route]:not(.covered, .leaving)")]
    .toSorted((a, b) => Number(a.style.zIndex) - Number(b.style.zIndex))
    .at(-1);
  const content = front?.querySelector<HTMLElement>(".page-scroll");
  const graphics = [...(content?.querySelectorAll("img, svg, canvas, video, iframe") ?? [])];
  // The page before may still be sliding out.
  const layers = [...screen.querySelectorAll<HTMLElement>(".app > :not(.covered, .leaving)")];
  const labels = layers
    .flatMap((layer) => [...layer.querySelectorAll("*")])
    .flatMap((element) => ["placeholder", "aria-label", "alt", "title"].flatMap((name) => element.getAttribute(name) ?? []));
  return {
    frontRoute: front?.dataset.route ?? "",
    isBlank: !content?.innerText.trim() && !graphics.some((element) => element.checkVisibility()),
    text: [...layers.map((layer) => layer.innerText), ...labels].join("\n"),
    brokenPictures: [...(front?.querySelectorAll("img") ?? [])]
      .filter((picture) => picture.getAttribute("src") && picture.complete && picture.naturalWidth === 0)
      .map((picture) => picture.src),
    hasOverlay:
      document.querySelector('#screen .app > :not([data-route], .toast-place, .double-tap-layer), #system [role$="dialog"]') !== null,
  };
}
