import { type DesignEntry, partTypes } from "@api/customization";
import { clipboard } from "@/kit/clipboard";
import { showToast } from "@/kit/dialogs";
import { guardTopPage } from "@/kit/pages";
import { shareSheet } from "@/kit/share";
import { type MessageKey, translate } from "@/locale";
import { encodeCustomShareCode } from "@/services/shares/customShareCode";
import { clearPendingCustomShare } from "@/services/shares/customShares";
import { storage } from "@/storage";
import type { CustomizationStore } from "@/store/customization";
import { faceplateText, logoText, optionName, shellText } from "@/store/customization/designTexts";

/** How long the app doesn't offer the user their own message back, in ms. */
const selfSkipTime = 120_000;

function buildCustomShareText(store: CustomizationStore): string {
  const parts: [label: MessageKey, value: string | undefined][] = [
    ["other.customShareLabelModel", store.model?.spuName],
    ["other.customShareLabelEarShape", store.getNavName()],
    ["other.customShareLabelPanel", faceplateText(store, optionName)],
    ["other.customShareLabelShell", shellText(store, optionName)],
    ["other.customShareLabelLogo", logoText(store)],
  ];
  const lines = parts.filter(([, value]) => value).map(([label, value]) => `${translate(label)}：${value}`);
  return [translate("other.customShareTextIntro"), ...lines, translate("other.customShareTextHint")].join("\n");
}

const skipOwnMessage = () => storage.set("customShareSelfSkipUntil", Date.now() + selfSkipTime);

async function shareCustomText(text: string, code: string) {
  const message = `${text}\n${translate("other.customShareCodeLabel")}${code}`;
  const copy = () =>
    clipboard
      .use()
      .write(message)
      .then(
        () => true,
        () => false,
      );
  // Already now: the app reads the clipboard when it returns from the share sheet, which may be before the sheet answers.
  skipOwnMessage();
  const openIfOnTop = guardTopPage();
  const isCopied = await copy();
  const isShared = await openIfOnTop(() =>
    shareSheet
      .use()
      .shareText(message)
      .catch(() => false),
  );
  const isOnClipboard = isCopied || (await copy());
  skipOwnMessage();
  clearPendingCustomShare();
  if (isShared) showToast(translate("showToast.shareSuccess"));
  else showToast(translate(isOnClipboard ? "showToast.copiedToClipboard" : "showToast.cloudShareFailed"));
}

/** Whoever opens the design orders a mold of their own ears, and gives their own number. */
const withoutPhoneNumber = (entry: DesignEntry) => (Number(entry.typeId) === partTypes.privateMold ? { ...entry, optionValue: "" } : entry);

/** Hands a complete design to the clipboard and the system's share sheet. */
export async function shareDesign(store: CustomizationStore) {
  const { model, series } = store;
  const customDetail = store.customDetail.map(withoutPhoneNumber);
  const code = encodeCustomShareCode({ spuId: model?.spuId ?? "", categoryId: series?.categoryId, customDetail });
  if (code) await shareCustomText(buildCustomShareText(store), code);
  else showToast(translate("showToast.cloudShareFailed"));
}
