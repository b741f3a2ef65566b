/*
 * Describes a stored custom preset: band lists with a name, owner and model.
 */
import type { EqBandLists } from "@api/eq";

export interface CustomPreset extends EqBandLists {
  id: number;
  userId: number;
  modelId: number;
  name: string;
}
