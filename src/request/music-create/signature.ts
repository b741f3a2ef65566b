/*
 * Builds the signature in steps that feed each other: the hash of the body goes into the canonical
 * request, the hash of that into the text to sign, and a key derived from day and service signs
 * it. The request must carry the very `body` and `timestamp` passed here, or the signature won't
 * match.
 */
import { hmac } from "@noble/hashes/hmac.js";
import { sha256 } from "@noble/hashes/sha2.js";
import { bytesToHex, utf8ToBytes } from "@noble/hashes/utils.js";
import { settings } from "@/settings";

const algorithm = "TC3-HMAC-SHA256";
const signedHeaders = "content-type;host";

const digest = (text: string) => bytesToHex(sha256(utf8ToBytes(text)));
const sign = (key: Uint8Array, text: string): Uint8Array => hmac(sha256, key, utf8ToBytes(text));

/** The "Authorization" header of a request to the picture service. `timestamp` is in seconds. */
export function imageApiAuthorization(body: string, timestamp: number): string {
  const { imageApiHost, imageApiSecretId, imageApiSecretKey } = settings;
  // The day is taken in UTC: 86399 and 86400 seconds give different days and so different keys.
  const utcDate = new Date(timestamp * 1000).toISOString().slice(0, 10);
  const scopeParts = [utcDate, "aiart", "tc3_request"];
  const scope = scopeParts.join("/");
  const canonicalHeaders = `content-type:application/json\nhost:${imageApiHost}\n`;
  const canonicalRequest = ["POST", "/", "", canonicalHeaders, signedHeaders, digest(body)].join("\n");
  // Each result is the key for the next part, so the order of `scopeParts` matters.
  const signingKey = scopeParts.reduce<Uint8Array>(sign, utf8ToBytes(`TC3${imageApiSecretKey}`));
  const signature = bytesToHex(sign(signingKey, [algorithm, timestamp, scope, digest(canonicalRequest)].join("\n")));
  return `${algorithm} Credential=${imageApiSecretId}/${scope}, SignedHeaders=${signedHeaders}, Signature=${signature}`;
}
