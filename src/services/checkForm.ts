import { showToast } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";

/** Shows the text of the first check that fails; true when there is none. */
export function checkForm(...checks: [fails: boolean, text: MessageKey][]): boolean {
  const failed = checks.find(([fails]) => fails);
  if (failed) showToast(translate(failed[1]));
  return !failed;
}
