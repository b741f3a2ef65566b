import { clipboard } from "@/kit/clipboard";
import { showToast } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";

/** Puts a text on the clipboard and says so. A failure is only logged. */
export async function copyText(text: string, toast: MessageKey = "showToast.copiedToClipboard") {
  try {
    await clipboard.use().write(text);
    showToast(translate(toast));
  } catch (error) {
    console.warn("[clipboard] nothing was copied", error);
  }
}
