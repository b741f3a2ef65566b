import { type ClosingAnimation, type OpeningAnimation, closePages, openPage } from "@/kit/pages";
import { isLoggedIn } from "@/storage";

const guardTime = 300;
let lastJump = Number.NEGATIVE_INFINITY;

/**
 * Opens a page at a tap. One guard serves the whole app: a second tap within 300 ms is dropped.
 * What a program opens by itself calls `openPage` instead.
 */
export function jump(url: string, animation: OpeningAnimation = "pop-in") {
  const now = performance.now();
  if (now - lastJump < guardTime) return;
  lastJump = now;
  void openPage(url, animation);
}

/** Goes one page back. It may be bound to a tap directly, whose event names no animation. */
export function back(animation?: ClosingAnimation | Event) {
  void closePages(1, typeof animation === "string" ? animation : undefined);
}

/** The login guard of actions that need a user: opens the login page when there is none. */
export function ensureLoggedIn(): boolean {
  if (isLoggedIn()) return true;
  void openPage("/pages/front/login");
  return false;
}
