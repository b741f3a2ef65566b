/*
 * Fetches the videos for a type and moves the wanted one to the front; the others keep their
 * order.
 */
import type { QueryOf } from "@/kit/pageTypes";
import type { MusicVideo } from "@api/videos";
import { getCollectedMvs, getMyMvVideos, getUserMvVideos } from "@/request/videos";

type VideoRow = Partial<MusicVideo> & { mvFile: string };

/** The videos of a user, the user's own ones or the collected ones, the wanted one first. */
export async function loadVideos({ type, userId = "", mvId }: QueryOf<"pages/ostrel/videopage">): Promise<VideoRow[]> {
  const rows = await rowsOf(type, userId);
  // The query holds text, so the row's id is turned into a string to be compared. An id that is
  // missing or not found leaves the rows as they came.
  const idKey = type === "mv" ? "myVideoId" : "mvId";
  const wanted = rows.find((row) => String(row[idKey]) === mvId);
  return wanted ? [wanted, ...rows.filter((row) => row !== wanted)] : rows;
}

/**
 * An unknown type gives no rows and sends no request.
 */
async function rowsOf(type: string | undefined, userId: string): Promise<VideoRow[]> {
  if (type === "other") return (await getUserMvVideos({ userId })).rows;
  if (type === "mv") return (await getMyMvVideos()).rows;
  if (type === "collect") return (await getCollectedMvs()).data ?? [];
  return [];
}
