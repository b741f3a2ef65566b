/*
 * Takes a cloud share from a link or a clipboard text through its question to the user's own
 * drive. The shared pending-share machinery is given the rules for cloud shares, and calls back
 * for the question's text and for the saving. Details from the server are optional throughout: the
 * two codes are all that saving needs.
 */
import { delay } from "es-toolkit";
import type { CloudShareInfo } from "@api/cloudDrive";
import { showToast, unlessDismissed, withLoading } from "@/kit/dialogs";
import { openPage } from "@/kit/pages";
import type { ApiReply } from "@/request/types";
import { accessCloudShare, saveCloudShare } from "@/request/cloudDrive";
import { displayArtist } from "@/locale/artist";
import { type CloudSharePayload, cloudShareWords, parseCloudShareLink, parseCloudShareText } from "./cloudShareCode";
import { pendingShares } from "./pendingShares";

/**
 * Only the codes go to the server; title, count and time serve the prompt and the bookkeeping
 * here.
 */
const bothCodes = ({ shareCode, extractCode }: CloudSharePayload) => ({ shareCode, extractCode });

async function fetchCloudShareInfo(share: CloudSharePayload): Promise<CloudShareInfo | undefined> {
  try {
    const { data } = await accessCloudShare(bothCodes(share));
    if (!data) return undefined;
    const items = Array.isArray(data.items) ? data.items : [];
    // A missing or zero count falls back to the number of listed items.
    return { title: data.title || items[0]?.title || "", fileCount: Number(data.fileCount) || items.length, items };
  } catch {
    // The share can be accepted without a preview.
    return undefined;
  }
}

/** These texts are Chinese in every language of the app. */
function buildCloudSharePrompt(share: CloudSharePayload, info?: CloudShareInfo): string {
  // The server's title and count win over those in the copied text.
  const title = info?.title || share.title;
  const count = info?.fileCount || share.fileCount;
  const items = info?.items ?? [];
  // Items without a title are dropped before the first three are taken.
  const names = items.flatMap((item) => item.title || []).slice(0, 3);
  // A single name equal to the title would only repeat it, so a share of one song "A" titled "A"
  // shows its artist instead.
  const listsNames = names.length > 1 || (names.length === 1 && names[0] !== title);
  const lines = ["检测到云盘分享"];
  if (title) lines.push(`分享内容：${title}`);
  if (count > 1) lines.push(`共 ${count} 首歌曲`);
  if (listsNames) lines.push(names.join("、") + (count > names.length ? "…" : ""));
  else if (items[0]) lines.push(`歌手：${displayArtist(items[0].artist)}`);
  if (!title && names.length === 0) lines.push("分享内容加载失败，仍可尝试转存");
  return [...lines, "是否转存到我的云盘？"].join("\n");
}

async function saveToDrive(share: CloudSharePayload) {
  try {
    await withLoading("转存中...", () => saveCloudShare(bothCodes(share)));
  } catch (failure) {
    // Prefers the server's own message. The user stays on the current page, and the drive isn't
    // opened.
    showToast((failure as Partial<ApiReply>).msg || "转存失败");
    return;
  }
  showToast("转存成功");
  await delay(400);
  await openPage("/pages/ostrel/music-list/cloud-music-list/cloud-music-list");
}

export const cloudShares = pendingShares<CloudSharePayload>({
  tag: "[cloud-share]",
  keys: { pending: "pendingCloudShareClipboard", handled: "cloudShareClipboardHandled" },
  maxAge: 10 * 60_000,
  isComplete: ({ shareCode, extractCode }) => Boolean(shareCode && extractCode),
  // The time is among the parts, so the same codes with another time give a different mark.
  markParts: ({ shareCode, extractCode, ts }) => [shareCode, extractCode, ts],
  linkWords: cloudShareWords,
  parseLink: parseCloudShareLink,
  async question(share) {
    // Without details, the prompt is built from what the share itself says.
    const info = await unlessDismissed("加载中...", () => fetchCloudShareInfo(share));
    return { title: "转存到云盘", content: buildCloudSharePrompt(share, info), confirmText: "转存", cancelText: "取消" };
  },
  loginFirst: () => "请先登录后再转存",
  accept: saveToDrive,
});

/** Offers a share from a launch link or from an earlier check. Returns whether there is one. */
export function showPendingCloudShare(): boolean {
  // Comes first, so that a share in the launch link can be offered by this same call.
  cloudShares.captureLink();
  return cloudShares.offerPending();
}

/** Returns whether the text is a cloud-drive share, in which case no other parser needs to run. */
export function handleCloudShareClipboard(text: string): boolean {
  const share = parseCloudShareText(text);
  if (share) cloudShares.receive(share);
  // Depends on the parsing alone: a share that isn't offered again still ends the dispatcher's
  // search.
  return Boolean(share);
}
