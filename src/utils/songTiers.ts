import type { Data, Rows } from "@api/operation";
import { type SongsByTier, tiers } from "@api/songs";

/** Reads one tier of the created songs (1 to 3, as a number or as text from a query). */
export const readTier =
  (mode: number | string) =>
  <Row>({ data }: Data<SongsByTier<Row>>): Rows<Row> =>
    data[tiers[Number(mode) - 1] ?? "minimalPage"];

/** Reads all three tiers as one list. */
export function readAllTiers<Row>({ data }: Data<SongsByTier<Row>>): Rows<Row> {
  const pages = tiers.map((tier) => data[tier]);
  return { rows: pages.flatMap((tier) => tier.rows), total: pages.reduce((sum, tier) => sum + tier.total, 0) };
}
