import { clipboard } from "@/kit/clipboard";
import { hideToast } from "@/kit/dialogs";
import { isIOS } from "@/kit/system";
import { storage } from "@/storage";
import { cloudShares, handleCloudShareClipboard, showPendingCloudShare } from "./cloudShares";
import { checkPendingCustomShare, customShares, handleCustomShareClipboard } from "./customShares";

const log = (decision: string) => console.info(`[share-clipboard] ${decision}`);

/** Stores a share from the launch link, to be offered later. Returns whether the link was a share link. */
export const captureLaunchShare = () => cloudShares.captureLink() || customShares.captureLink();

/** The iOS clipboard's change count; undefined elsewhere. */
function readPasteboardChangeCount(): number | undefined {
  const count = isIOS() ? clipboard.use().changeCount() : Number.NaN;
  return Number.isFinite(count) ? count : undefined;
}

/** Checks for shares whenever the app comes to the foreground: pending ones first, then the clipboard. */
export async function dispatchClipboardShare() {
  const isCloudShown = showPendingCloudShare();
  const design = checkPendingCustomShare();
  if (isCloudShown || design.shown) return log("skip read, pending shown");

  const count = readPasteboardChangeCount();
  if (count !== undefined && count === Number(storage.get("share_clipboard_pb_change_count"))) {
    return log("skip read, iOS pasteboard unchanged");
  }
  const text = await clipboard
    .use()
    .read()
    .catch(() => log("clipboard read fail (ignored)"));
  if (count !== undefined) storage.set("share_clipboard_pb_change_count", count);

  if (!text) return undefined;
  // Some phones show a system toast for a clipboard read.
  hideToast();
  if (handleCloudShareClipboard(text)) return log("matched cloud");
  if (!design.skipClipboard && handleCustomShareClipboard(text)) return log("matched custom");
  return log("no share payload matched");
}
