import { pbkdf2Async } from "@noble/hashes/pbkdf2.js";
import { sha256 } from "@noble/hashes/sha2.js";
import { bytesToHex, randomBytes } from "@noble/hashes/utils.js";
import type { YouthModeRecord } from "@/storage";

/** Stored with each digest, so that it can be raised later. */
const newIterations = 30_000;

const digestOf = async (code: string, salt: string, iterations: number) =>
  bytesToHex(await pbkdf2Async(sha256, code, salt, { c: iterations }));

export async function protectCode(code: string): Promise<YouthModeRecord> {
  const salt = bytesToHex(randomBytes(16));
  return { salt, iterations: newIterations, digest: await digestOf(code, salt, newIterations) };
}

/** No code matches a damaged record; the identity check replaces it. */
export async function matchesCode(code: string, record: YouthModeRecord): Promise<boolean> {
  try {
    return "password" in record ? code === record.password : (await digestOf(code, record.salt, record.iterations)) === record.digest;
  } catch {
    return false;
  }
}
