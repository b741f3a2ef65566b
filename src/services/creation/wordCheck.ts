import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { checkSensitiveText } from "@/request/moderation";

/** The restricted term in a text, or false. A filter that can't be reached lets the text through. */
async function checkSensitiveWords(text: string): Promise<string | false> {
  const reply = await checkSensitiveText(text).catch(() => undefined);
  return reply?.data?.containsSensitive ? reply.data.errorText : false;
}

/** Sends the texts to the server's word filter, in order. False, with a toast that names the term, at the first hit. */
export async function passesWordCheck(...texts: string[]): Promise<boolean> {
  for (const text of texts) {
    const term = await checkSensitiveWords(text);
    if (!term) continue;
    showToast(`${translate("other.contentContainsRestrictedWords")}，${translate("other.restrictedTerms")}${term}`);
    return false;
  }
  return true;
}
