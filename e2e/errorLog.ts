import type { Page, Request } from "@playwright/test";

/**
 * Collects what goes wrong in a page. Uncaught errors aren't enough: Vue's production build and the
 * page stack report through `console.error`, and an unknown operation answers HTTP 200 with `code` 404.
 */
export class ErrorLog {
  private readonly errors: string[] = [];
  // The browser asks for this icon by itself when a test opens a bare picture.
  private readonly allowed = [/\/favicon\.ico/];
  private readonly replyChecks: Promise<void>[] = [];

  constructor(page: Page) {
    page.on("pageerror", (error) => this.errors.push(`uncaught: ${error.stack || error.message}`));
    // The browser itself reports here every file that is missing and every HTTP error.
    page.on("console", (message) => {
      if (message.type() === "error") this.errors.push(`console.error: ${message.text()} (${message.location().url})`);
    });
    page.on("requestfinished", (request) => {
      if (request.url().includes("/prod-api/")) this.replyChecks.push(this.checkReply(request));
    });
  }

  private async checkReply(request: Request) {
    // A reload drops the body, and a test may fake a reply that isn't JSON.
    const reply = await request
      .response()
      .then((response) => response?.json())
      .catch(() => undefined);
    if (reply?.code === 404) this.errors.push(`code 404: ${request.method()} ${request.url()}`);
  }

  allow(pattern: RegExp) {
    this.allowed.push(pattern);
  }

  /** Returns the errors since the last call, without the allowed ones. */
  async take(): Promise<string[]> {
    await Promise.all(this.replyChecks.splice(0));
    return this.errors.splice(0).filter((error) => !this.allowed.some((pattern) => pattern.test(error)));
  }
}
