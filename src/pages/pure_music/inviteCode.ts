import { clipboard } from "@/kit/clipboard";
import { isLoggedIn } from "@/storage";

/** The code of a friend's invitation in a text; nothing when it holds none. */
export function readInviteCode(text: string): string | undefined {
  if (!text.includes("VornelMusic")) return undefined;
  return /【参与活动】(.*?)\/\//.exec(text)?.[1];
}

/** Looks for an invitation on the clipboard. Somebody who is logged in needs none. */
export async function checkClipboardInvite(): Promise<string | undefined> {
  if (isLoggedIn()) return undefined;
  return readInviteCode(
    await clipboard
      .use()
      .read()
      .catch(() => ""),
  );
}
