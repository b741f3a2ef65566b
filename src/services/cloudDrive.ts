import type { ApiReply } from "@/request/types";
import type { CloudMusicItem } from "@api/cloudDrive";
import { displayArtist } from "@/locale/artist";

/** An item's id for selections and requests; "" when it has none. */
export const cloudItemKey = ({ fileId, id }: CloudMusicItem) => String(fileId || id || "");

type Page = Partial<Record<"rows" | "list" | "records" | "total", unknown>>;

/** Reads a page of the drive, wherever the server has put its items and their total. */
export function normalizeCloudListResponse(reply: Partial<ApiReply> & { list?: unknown }): { list: CloudMusicItem[]; total: number } {
  const data = reply.data as Page | unknown[] | null | undefined;
  const isPage = typeof data === "object" && data !== null && !Array.isArray(data);
  const { rows, list, records, total }: Page = isPage ? data : { rows: Array.isArray(data) ? data : reply.rows, list: reply.list };
  const found = rows ?? list ?? records;
  const items: CloudMusicItem[] = Array.isArray(found) ? found : [];
  const count = Number.parseInt(String(total ?? reply.total), 10);
  return { list: items, total: count >= 0 ? count : items.length };
}

/** Converts a drive item to an entry of the player's list. Its URL is fetched just before it plays. */
export function buildCloudPlayItem<Item extends CloudMusicItem>(row: Item) {
  const artist = displayArtist(row.artist);
  return { ...row, fileId: row.fileId || row.id, title: row.title || "", artist, nickName: artist, isCloudMusic: true };
}
