/*
 * Checks that the lists of `useCreatedSongs` share their first request and then advance
 * independently, against a mocked reply that holds a page of every tier.
 */
import { range } from "es-toolkit";
import { expect, test, vi } from "vitest";
import { getCreatedSongs } from "@/request/songs";
import { useCreatedSongs } from "./useCreatedSongs";

vi.mock("@/request/songs");

test("one request starts all tiers, and each then pages by itself", async () => {
  vi.mocked(getCreatedSongs).mockImplementation(async ({ pageNum = 1 } = {}) => {
    // `tier(200, 25)` has the ids 200 to 224: page 1 holds 20 of them and page 2 the last 5, hence
    // 25 rows after one `getList`.
    const tier = (first: number, total: number) => ({
      rows: range(first, first + total)
        .slice((pageNum - 1) * 20, pageNum * 20)
        .map((songId) => ({ songId })),
      total,
    });
    return { data: { minimalPage: tier(100, 30), advancedPage: tier(200, 25), professionalPage: tier(300, 0) } } as never;
  });
  const { lists, initData } = useCreatedSongs();
  const lengths = () => lists.map(({ rows }) => rows.value.length);

  initData();
  await vi.waitFor(() => expect(lengths()).toEqual([20, 20, 0]));
  expect(getCreatedSongs).toHaveBeenCalledTimes(1);
  await lists[1]!.getList();
  expect(lengths()).toEqual([20, 25, 0]);
});
