import { type ClosingAnimation, type OpeningAnimation, backAtTap, closePages, openPage } from "@/kit/pages";
import type { OpenerEnd, PageUrl } from "@/kit/pageTypes";
import { isLoggedIn } from "@/storage";
import { guardTaps } from "@/utils/guardTaps";

const guardJump = guardTaps((open: () => void) => open(), 300);
/** The page that the last tap asked for, while it loads. */
let opening = "";

/**
 * Opens a page at a tap. One guard serves the whole app: a second tap within 300 ms is dropped, and so is
 * one that asks for the page that is still loading.
 * Returns the channel to the page, or undefined for a dropped tap. Code that navigates by itself calls `openPage`.
 */
export function jump<Path>(url: PageUrl<Path>, animation: OpeningAnimation = "pop-in") {
  let channel: Promise<OpenerEnd<Path> | undefined> = Promise.resolve(undefined);
  if (url === opening) return channel;
  guardJump(() => {
    opening = url;
    channel = openPage(url, animation).finally(() => {
      if (opening === url) opening = "";
    });
  });
  return channel;
}

/** Goes one page back. It may be bound to a tap directly; a double tap then goes back once. */
export function back(animation?: ClosingAnimation | Event) {
  if (animation instanceof Event) backAtTap();
  else void closePages(1, animation);
}

/** The login guard of actions that need a user: opens the login page when there is none. */
export function ensureLoggedIn(): boolean {
  if (isLoggedIn()) return true;
  void jump("/pages/front/login");
  return false;
}
