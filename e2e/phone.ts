import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { type Page, test as base, expect } from "@playwright/test";
import { root, startServer } from "../scripts/prepare.mjs";
import type { ServerControls } from "../src/simulator/server";

/** What the simulator offers in the page. */
interface PhoneHandle {
  state: { clipboard: string; launchLink: string };
  openPage(url: string): Promise<unknown>;
  switchTab(url: string): Promise<unknown>;
  systemBack(): void;
  moveApp(toFront: boolean): void;
  logInAs(phone: string): Promise<void>;
  setControls(change: Partial<ServerControls>): Promise<void>;
  copy(text: string): void;
}

declare global {
  var phone: PhoneHandle;
}

interface StartOptions {
  platform?: "android" | "ios";
  language?: "en" | "zh-Hans";
  /** The country of the phone's address; with it comes the language of a first start. */
  country?: string;
  link?: string;
  /** A first start shows the splash guide; most roads begin after it. */
  firstStart?: boolean;
  /** The number of a listener who is logged in. */
  listener?: string;
}

export class Phone {
  readonly errors: string[] = [];

  constructor(
    readonly page: Page,
    private readonly address: string,
  ) {
    page.on("pageerror", (error) => this.errors.push(String(error.stack ?? error)));
  }

  /** Starts the app on a fresh phone and waits for its first lasting page. */
  async start({ platform = "android", language = "en", country, link = "", firstStart = false, listener }: StartOptions = {}) {
    await this.page.goto(`${this.address}/static/logo1.png`);
    await this.page.evaluate(
      ({ firstStart, language }) => {
        localStorage.clear();
        if (firstStart) return;
        localStorage.setItem("app:splash-guide", "1");
        localStorage.setItem("app:locale", JSON.stringify(language));
      },
      { firstStart, language },
    );
    if (country) await this.control({ country });
    await this.page.goto(`${this.address}/?${new URLSearchParams({ platform, language, link })}`);
    // Until the simulator has started, the name "phone" belongs to an element.
    await this.page.waitForFunction(() => "logInAs" in phone);
    await this.page.locator('[data-route]:not([data-route="pages/guide/guide"])').first().waitFor();
    if (listener) await this.logIn(listener);
  }

  /** The page in front; covered pages hold the same texts. */
  route(route: string) {
    return this.page.locator(`[data-route="${route}"]:not(.leaving)`);
  }

  async shows(route: string) {
    await expect(this.route(route).last()).toBeVisible();
    await expect(this.route(route).last()).not.toHaveClass(/covered/);
  }

  control = (change: Partial<ServerControls>) =>
    this.page.request.put(`${this.address}/stand-in/controls`, { data: change }).then(() => undefined);
  open = (url: string) => this.page.evaluate((url) => phone.openPage(url).then(() => undefined), url);
  switchTab = (url: string) => this.page.evaluate((url) => phone.switchTab(url).then(() => undefined), url);
  systemBack = () => this.page.evaluate(() => phone.systemBack());
  logIn = (listener: string) => this.page.evaluate((listener) => phone.logInAs(listener), listener);
  copy = (text: string) => this.page.evaluate((text) => phone.copy(text), text);
  moveApp = (toFront: boolean) => this.page.evaluate((toFront) => phone.moveApp(toFront), toFront);

  toast = () => this.page.getByRole("status").last();
  storedUser = () => this.page.evaluate(() => localStorage.getItem("app:user-id"));

  /** What the server answers to the listener who is logged in. */
  ask = (path: string) =>
    this.page.evaluate(async (path) => {
      const authorization = JSON.parse(localStorage.getItem("app:userInfo")!);
      return (await fetch(`/prod-api${path}`, { headers: { authorization } })).json();
    }, path);

  /** Leaves a song with words in the player, as if it had been heard before, and starts the app again. */
  async restartWithSong() {
    const song = await this.page.evaluate(async () => {
      const { rows } = await (await fetch("/prod-api/playlist/playlists-by-tag?pageNum=1&pageSize=10")).json();
      const { song } = rows.find((row: { song?: { lyricsTimeline: string } }) => row.song && row.song.lyricsTimeline !== "[]");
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

export const otherCode = (code: string) => (code === "111111" ? "222222" : "111111");

/** Every worker has a server of its own, with a state of its own. */
export const test = base.extend<{ phone: Phone }, { address: string }>({
  address: [
    // oxlint-disable-next-line no-empty-pattern -- Playwright wants the pattern
    async ({}, use, worker) => {
      const port = Number(process.env.E2E_PORT ?? 4300) + worker.workerIndex;
      const server = startServer({
        port,
        dist: process.env.DIST ?? join(root, "dist"),
        data: mkdtempSync(join(tmpdir(), "vornel-")),
        stdio: ["ignore", "pipe", "inherit"],
      });
      await new Promise((resolve) => server.stdout!.once("data", resolve));
      await use(`http://127.0.0.1:${port}`);
      server.kill();
    },
    { scope: "worker" },
  ],
  phone: async ({ page, address }, use) => {
    const phone = new Phone(page, address);
    await phone.control({
      maintenance: false,
      offline: false,
      delay: 0,
      tokenSeconds: 7200,
      country: "CN",
      offersUpdate: false,
      announcements: false,
    });
    await use(phone);
    expect(phone.errors).toEqual([]);
  },
});

export { expect } from "@playwright/test";
