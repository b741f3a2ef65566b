/*
 * Replaces `window.open` to run the default opener once with a window and once blocked, checking
 * that only the block calls the failure callback.
 */
import { expect, test, vi } from "vitest";
import { urlOpener } from "./openUrl";

test("a browser that opens the address reports no failure, one that blocks it does", () => {
  let isBlocked = false;
  const opened = { opener: window as Window | null };
  // As browsers do: the caller gets no window when it asks for "noopener".
  vi.stubGlobal("open", (_url: string, _target: string, features = "") => (isBlocked || features.includes("noopener") ? null : opened));
  const failed = vi.fn();

  urlOpener.use().open("https://example.com", failed);
  expect(failed).not.toHaveBeenCalled();
  // Cutting this link keeps the new page from reaching back into the app's window.
  expect(opened.opener).toBeNull();

  isBlocked = true;
  urlOpener.use().open("https://example.com", failed);
  expect(failed).toHaveBeenCalledOnce();
});
