import { type Locator, type Page, test as base, expect } from "@playwright/test";
import { startTemporaryServer } from "../scripts/prepare.mjs";
import type { ServerControls } from "../api/standIn";
import type { PhoneHandle } from "../src/simulator/handle";
import { ErrorLog } from "./errorLog";

declare global {
  var phone: PhoneHandle;
}

export interface StartOptions {
  platform?: "android" | "ios";
  language?: "en" | "zh-Hans";
  /** The country of the phone's address; with it comes the language of a first start. */
  country?: string;
  link?: string;
  /** A first start shows the splash guide; most tests begin after it. */
  firstStart?: boolean;
  /** The phone number of the user to log in as. */
  user?: string;
}

export class Phone {
  readonly errors: ErrorLog;

  constructor(
    readonly page: Page,
    readonly address: string,
  ) {
    this.errors = new ErrorLog(page);
  }

  /** Declares an error that this test provokes. Any other one fails the test. */
  expectError(pattern: RegExp) {
    this.errors.allow(pattern);
  }

  /** Starts the app on a fresh phone and waits for its first lasting page. */
  async start({ platform = "android", language = "en", country, link = "", firstStart = false, user }: StartOptions = {}) {
    await this.page.goto(`${this.address}/static/logo1.png`);
    await this.page.evaluate((firstStart) => {
      localStorage.clear();
      if (!firstStart) localStorage.setItem("app:splash-guide", "1");
    }, firstStart);
    if (country) await this.control({ country });
    await this.page.goto(`${this.address}/?${new URLSearchParams({ platform, language, link, trueFirstStart: firstStart ? "1" : "0" })}`);
    // Until the simulator has started, the name "phone" belongs to an element.
    await this.page.waitForFunction(() => "logInAs" in phone);
    await this.page.locator('[data-route]:not([data-route="pages/guide/guide"])').first().waitFor();
    if (user) await this.logIn(user);
  }

  /** The page in front; covered pages hold the same texts. */
  route(route: string) {
    return this.page.locator(`[data-route="${route}"]:not(.leaving)`);
  }

  async shows(route: string) {
    await expect(this.route(route).last()).toBeVisible();
    await expect(this.route(route).last()).not.toHaveClass(/covered/);
    await this.pagesAtRest();
  }

  /** A click on a page that is still sliding in, or under a fading mask, makes Playwright scroll towards its target, which turns a pager. */
  private pagesAtRest = () => this.page.waitForFunction(() => !document.querySelector("[data-route].entering, .mask.fade-leave-active"));

  async control(change: Partial<ServerControls>) {
    if (change.offline) this.expectError(/net::ERR_(EMPTY_RESPONSE|CONNECTION_\w+)/);
    if (change.loseAnswers) this.expectError(/net::ERR_CONTENT_LENGTH_MISMATCH/);
    await this.page.request.put(`${this.address}/stand-in/controls`, { data: change });
  }

  async open(url: string) {
    await this.page.evaluate((url) => phone.openPage(url).then(() => undefined), url);
    await this.pagesAtRest();
  }

  switchTab = (url: string) => this.page.evaluate((url) => phone.switchTab(url).then(() => undefined), url);
  systemBack = () => this.page.evaluate(() => phone.systemBack());
  logIn = (user: string) => this.page.evaluate((user) => phone.logInAs(user), user);
  copy = (text: string) => this.page.evaluate((text) => phone.copy(text), text);
  moveApp = (toFront: boolean) => this.page.evaluate((toFront) => phone.moveApp(toFront), toFront);

  toast = () => this.page.locator(".notice").last();
  storedUser = () => this.page.evaluate(() => localStorage.getItem("app:user-id"));

  /** What the server answers to the user who is logged in. */
  ask = (path: string) =>
    this.page.evaluate(async (path) => {
      const authorization = JSON.parse(localStorage.getItem("app:userInfo")!);
      return (await fetch(`/prod-api${path}`, { headers: { authorization } })).json();
    }, path);

  /** Sends a POST as the user who is logged in, and returns the answer. */
  async post(path: string, data: object) {
    const authorization = await this.page.evaluate(() => JSON.parse(localStorage.getItem("app:userInfo")!));
    return (await this.page.request.post(`${this.address}/prod-api${path}`, { headers: { authorization }, data })).json();
  }

  /** Stores a song with lyrics as the last one played, and restarts the app. */
  async restartWithSong() {
    const song = await this.page.evaluate(async () => {
      const { rows } = await (await fetch("/prod-api/playlist/playlists-by-tag?pageNum=1&pageSize=10")).json();
      // Other tests add songs with a line or two.
      const { song } = rows.find((row: { song?: { lyricsTimeline: string } }) => JSON.parse(row.song?.lyricsTimeline || "[]").length > 5);
      localStorage.setItem("app:musicInfo", JSON.stringify(song));
      localStorage.setItem("app:musicUrl", JSON.stringify(song.fileUrl));
      return song as { songId: number; title: string; lyricsTimeline: string };
    });
    await this.page.reload();
    return song;
  }

  /** The code in the newest message on the phone. */
  async code(): Promise<string> {
    const text = await this.page.getByTestId("message-banner").last().innerText();
    return /\d{6}/.exec(text)![0];
  }
}

export const button = (place: Locator, name: string | RegExp) => place.getByRole("button", { name, exact: true });

/** Answers the system's question for a permission. */
export const answerPermission = ({ page }: Phone, answer: "Allow" | "Refuse") => button(page.locator("#system"), answer).click();

/**
 * Click options for a target inside a sideways pager. While a closing dialog or page covers the target,
 * Playwright would scroll it to other places on the screen, which turns the pager.
 */
export const inPager = { scroll: "none" } as const;

/** Taps what opens a page. Taps within 300 ms of the last such one are dropped, so it tries until the page is there. */
export const tapTo = (phone: Phone, target: Locator, route: string, options?: typeof inPager) =>
  expect(async () => {
    if ((await phone.route(route).count()) === 0) await target.click({ ...options, timeout: 2000 });
    await expect(phone.route(route)).toHaveClass(/resting/, { timeout: 1500 });
  }).toPass();

export const otherCode = (code: string) => (code === "111111" ? "222222" : "111111");

interface TestServer {
  address: string;
  /** The controls as the server started with them. */
  defaults: ServerControls;
}

/** Every worker has a server of its own. Its records live on between tests; its controls are reset. */
export const test = base.extend<{ phone: Phone }, { server: TestServer }>({
  server: [
    // oxlint-disable-next-line no-empty-pattern -- Playwright wants the pattern
    async ({}, use) => {
      const { address, stop } = await startTemporaryServer();
      const defaults = await (await fetch(`${address}/stand-in/controls`, { method: "PUT", body: "{}" })).json();
      await use({ address, defaults });
      await stop();
    },
    { scope: "worker" },
  ],
  phone: async ({ page, server }, use) => {
    const phone = new Phone(page, server.address);
    await phone.control(server.defaults);
    await use(phone);
    expect(await phone.errors.take(), "errors that the test didn't declare with phone.expectError()").toEqual([]);
  },
});

export { expect } from "@playwright/test";
