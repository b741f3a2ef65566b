import { shareLinkQuery } from "./shareLink";

/** Files of somebody's cloud drive, offered to whoever has both codes. */
export interface CloudSharePayload {
  shareCode: string;
  extractCode: string;
  title: string;
  fileCount: number;
  /** When it was shared, in epoch ms; 0 when the text doesn't say. */
  ts: number;
}

const textMarker = "VORNEL_CLOUD_SHARE:";
export const cloudShareWords = /cloud-share|sharecode=/i;

/** Parses a share link. Throws on a malformed escape. */
export function parseCloudShareLink(link: string): CloudSharePayload | undefined {
  const query = shareLinkQuery(link);
  const last = (...names: string[]) => query.findLast(([name]) => names.includes(name))?.[1];
  const inPath = /cloud-share\/([^/?#]*)/i.exec(link)?.[1] ?? "";
  const shareCode = last("sharecode", "share_code") ?? decodeURIComponent(inPath);
  const extractCode = last("code", "extractcode", "extract_code", "pwd");
  if (!shareCode || !extractCode) return undefined;
  return { shareCode, extractCode, title: "", fileCount: 0, ts: Date.now() };
}

/** Reads a text from the clipboard. */
export function parseCloudShareText(text: string): CloudSharePayload | undefined {
  const marked = text.trim();
  if (!marked.startsWith(textMarker)) return undefined;
  try {
    const { shareCode, extractCode, title, fileCount, ts } = JSON.parse(marked.slice(textMarker.length));
    if (!shareCode || !extractCode) return undefined;
    return {
      shareCode: String(shareCode),
      extractCode: String(extractCode),
      title: String(title ?? ""),
      fileCount: Number(fileCount) || 0,
      ts: Number(ts) || 0,
    };
  } catch {
    return undefined;
  }
}
