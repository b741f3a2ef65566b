import { type ClosingAnimation, type OpeningAnimation, backAtTap, closePages, openPage } from "@/kit/pages";
import { isLoggedIn } from "@/storage";
import { guardTaps } from "@/utils/guardTaps";

/**
 * Opens a page at a tap. One guard serves the whole app: a second tap within 300 ms is dropped.
 * What a program opens by itself calls `openPage` instead.
 */
export const jump = guardTaps((url: string, animation: OpeningAnimation = "pop-in") => openPage(url, animation), 300);

/** Goes one page back. It may be bound to a tap directly; a double tap then goes back once. */
export function back(animation?: ClosingAnimation | Event) {
  if (animation instanceof Event) backAtTap();
  else void closePages(1, animation);
}

/** The login guard of actions that need a user: opens the login page when there is none. */
export function ensureLoggedIn(): boolean {
  if (isLoggedIn()) return true;
  jump("/pages/front/login");
  return false;
}
