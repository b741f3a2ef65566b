/*
 * Checks which source `loadVideos` reads for each type, and that the wanted video comes first.
 */
import { expect, test, vi } from "vitest";
import { getCollectedMvs, getMyMvVideos, getUserMvVideos } from "@/request/videos";
import { loadVideos } from "./videoLists";

vi.mock("@/request/videos");

/**
 * The two ids of a row differ by 10, so a search by the wrong key shows: 13 is the `myVideoId` of
 * row 3 but no row's `mvId`.
 */
const rows = [1, 2, 3].map((id) => ({ mvId: id, myVideoId: id + 10, mvFile: "" }));

test.each([
  [{ type: "other", userId: "7", mvId: "2" }, [2, 1, 3]],
  [{ type: "mv", mvId: "13" }, [3, 1, 2]],
  [{ type: "collect", mvId: "13" }, [1, 2, 3]],
  [{ type: "unknown" }, []],
])("%j shows the videos in this order", async (query: Record<string, string>, order) => {
  vi.mocked(getUserMvVideos).mockResolvedValue({ rows } as never);
  vi.mocked(getMyMvVideos).mockResolvedValue({ rows } as never);
  vi.mocked(getCollectedMvs).mockResolvedValue({ data: rows } as never);
  expect((await loadVideos(query)).map((row) => row.mvId)).toEqual(order);
});
