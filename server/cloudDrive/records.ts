/*
 * Holds the cloud files and their shares in two collections, keyed by fileId and shareCode and
 * filled from the seed.
 */
import { collection } from "../core/records";
import { seededCloudFiles, seededCloudShares } from "./seed";
import type { CloudFile, CloudShare } from "./types";

export const files = collection<CloudFile>("cloudFiles", "fileId", seededCloudFiles);
export const shares = collection<CloudShare>("cloudShares", "shareCode", () => seededCloudShares);
