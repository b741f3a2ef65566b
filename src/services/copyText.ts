import { clipboard } from "@/kit/clipboard";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";

/** Puts a text on the clipboard and says so. A failure is only logged. */
export async function copyText(text: string) {
  try {
    await clipboard.use().write(text);
    showToast(translate("showToast.copiedToClipboard"));
  } catch (error) {
    console.warn("[clipboard] nothing was copied", error);
  }
}
