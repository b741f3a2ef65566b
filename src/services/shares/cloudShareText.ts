/*
 * Turns a file of the cloud drive into a message that others can open, then hands that message
 * over. Creating the share and sending the text are separate steps, so a caller must check for
 * undefined in between.
 */
import type { CloudMusicItem } from "@api/cloudDrive";
import { showToast } from "@/kit/dialogs";
import { shareSheet } from "@/kit/share";
import { translate } from "@/locale";
import { createCloudShare } from "@/request/cloudDrive";
import { settings } from "@/settings";
import { copyText } from "../copyText";

function buildCloudShareHref(url: string): string {
  // Complete web addresses pass unchanged, in upper or lower case. A path such as "/share/abc"
  // goes behind "/#" on the base address, and anything else, such as another scheme, gives the
  // base address alone.
  if (/^https?:\/\//i.test(url)) return url;
  return url.startsWith("/") ? `${settings.cloudShareBaseUrl}/#${url}` : settings.cloudShareBaseUrl;
}

function buildCloudShareText({ title, shareUrl, extractCode }: { title?: string; shareUrl: string; extractCode: string }): string {
  const lines = [
    translate("showToast.cloudShareTextIntro"),
    title && translate("showToast.cloudShareSongLabel") + title,
    translate("showToast.cloudShareLinkLabel") + shareUrl,
    translate("showToast.cloudShareExtractCodeLabel") + extractCode,
  ];
  // Drops the title's line when there is no title.
  return lines.filter(Boolean).join("\n");
}

/** Creates a share of a file and returns the text for its receivers; undefined without both a link and a code. */
export async function createCloudShareText({ fileId, id, title }: CloudMusicItem, expireDays: number): Promise<string | undefined> {
  // A failed request counts as no share, so callers needn't catch it.
  const reply = await createCloudShare({ fileIds: [fileId || id || ""], expireDays }).catch(() => undefined);
  // The fields may be inside "data" or at the top level, under either spelling.
  const share = reply?.data ?? reply;
  const link = share?.shareUrl || share?.share_url || share?.url;
  const extractCode = share?.extractCode || share?.extract_code;
  return link && extractCode ? buildCloudShareText({ title, shareUrl: buildCloudShareHref(link), extractCode }) : undefined;
}

/** Hands a text to the system's share, else to the clipboard. */
export async function shareCloudText(text: string) {
  if (await shareSheet.use().shareText(text)) showToast(translate("showToast.shareSuccess"));
  else await copyText(text);
}
