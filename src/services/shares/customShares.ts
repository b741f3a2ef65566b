import { openPage, topRoute } from "@/kit/pages";
import { pageUrl } from "@/kit/pageTypes";
import { translate } from "@/locale";
import { storage } from "@/storage";
import { type CustomSharePayload, customShareWords, parseCustomShareLink, parseCustomShareText, summaryOf } from "./customShareText";
import { pendingShares } from "./pendingShares";

const customizationPage = "pages/index/customization/customization";

function promptText({ summary }: CustomSharePayload): string {
  const pieces = summary.split(/\r?\n|\s\|\s/).map((piece) => piece.trim());
  const described = pieces.filter(Boolean).slice(0, 4);
  return [
    translate("other.customShareModalDetected"),
    ...(described.length ? described : [translate("other.customShareModalFriendShared")]),
    translate("other.customShareModalAskOpen"),
  ].join("\n");
}

export const customShares = pendingShares<CustomSharePayload>({
  tag: "[custom-share]",
  keys: {
    pending: "pendingCustomShareClipboard",
    handled: "customShareClipboardHandled",
    awaitsLogin: "customShareAutoOpen",
  },
  maxAge: 24 * 3_600_000,
  isComplete: ({ spuId, customDetail }) => Boolean(spuId && Array.isArray(customDetail) && customDetail.length),
  markParts: ({ spuId, ts, customDetail }) => [spuId, ts, customDetail.length],
  linkWords: customShareWords,
  parseLink: parseCustomShareLink,
  question: (design) => ({
    title: translate("other.customShareModalTitle"),
    content: promptText(design),
    confirmText: translate("other.customShareOpen"),
    cancelText: translate("showToast.cancel"),
  }),
  loginFirst: () => translate("other.customShareLoginFirst"),
  isPageOpen: () => topRoute() === customizationPage,
  accept(design) {
    // The page takes the design itself, once it has loaded what it needs.
    customShares.save(design);
    return openPage(pageUrl(customizationPage, { fromShare: 1 }));
  },
});

interface CustomShareCheckResult {
  /** A design is being offered, or the customisation page is about to take it. */
  shown: boolean;
  /** Design codes in the clipboard are to be left alone. */
  skipClipboard: boolean;
}

/** Offers a design from a launch link or from an earlier check. */
export function checkPendingCustomShare(): CustomShareCheckResult {
  if (!storage.has("customShareHandledLegacyCleared")) {
    // Older versions wrote marks of another form.
    storage.remove("customShareClipboardHandled");
    storage.set("customShareHandledLegacyCleared", 1);
  }
  customShares.captureLink();
  // A user who has just shared a design has its code in the clipboard.
  if (Date.now() < Number(storage.get("customShareSelfSkipUntil"))) return { shown: false, skipClipboard: true };
  storage.remove("customShareSelfSkipUntil");
  const shown = customShares.offerPending();
  return { shown, skipClipboard: shown };
}

/** Returns whether the text holds a design. */
export function handleCustomShareClipboard(text: string): boolean {
  const design = parseCustomShareText(text);
  if (design) customShares.receive({ ...design, summary: design.summary || summaryOf(text) });
  return Boolean(design);
}

/** A design that was opened before the login is offered again, once the login page has gone. */
export function repromptCustomShareAfterLogin() {
  setTimeout(customShares.offerPending, 500);
}

/** The accepted design, for the customisation page to take. */
export function takePendingCustomShare(): CustomSharePayload | undefined {
  const design = customShares.load();
  customShares.clear();
  return design;
}

export const clearPendingCustomShare = customShares.clear;
