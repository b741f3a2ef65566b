/*
 * Turns temporary credentials into the fields of a form upload to an object store. A policy fixes
 * the key, bucket, time span and size limit, and its hash is signed with a key derived from the
 * secret and that time span, so none of them can change after signing.
 */
import { hmac } from "@noble/hashes/hmac.js";
import { sha1 } from "@noble/hashes/legacy.js";
import { bytesToHex, utf8ToBytes } from "@noble/hashes/utils.js";
import type { StsData } from "@api/cloudUpload";

/** In seconds, for credentials that name no end. */
const defaultValidity = 900;
/**
 * 1 GiB. Without this floor the default fileSize of 0 would allow only an empty file.
 */
const leastSizeLimit = 1024 ** 3;

const hmacHex = (key: string, message: string) => bytesToHex(hmac(sha1, utf8ToBytes(key), utf8ToBytes(message)));

/** The signed fields of a form upload. The order of the fields and of the conditions belongs to the wire format. */
export function buildPostObjectForm(stsData: StsData, cosKey: string, fileSize = 0): Record<string, string> {
  const { tmpSecretId, tmpSecretKey, sessionToken } = stsData.credentials;
  const key = cosKey.replace(/^\//, "");
  const start = Number(stsData.startTime) || Math.floor(Date.now() / 1000);
  const end = Number(stsData.expiredTime) || start + defaultValidity;
  const keyTime = `${start};${end}`;
  const token = sessionToken ? { "x-cos-security-token": sessionToken } : undefined;
  // Kept as bytes, because the form and the signature must use the same ones, and btoa throws on
  // characters above U+00FF, which a key may contain.
  const policy = utf8ToBytes(
    JSON.stringify({
      expiration: new Date(end * 1000).toISOString(),
      conditions: [
        { "q-sign-algorithm": "sha1" },
        { "q-ak": tmpSecretId },
        { "q-sign-time": keyTime },
        { bucket: stsData.bucket },
        { key },
        ["content-length-range", 0, Math.max(fileSize, leastSizeLimit)],
        ...(token ? [token] : []),
      ],
    }),
  );
  return {
    key,
    policy: btoa(String.fromCharCode(...policy)),
    success_action_status: "200",
    "q-sign-algorithm": "sha1",
    "q-ak": tmpSecretId,
    "q-key-time": keyTime,
    "q-signature": hmacHex(hmacHex(tmpSecretKey, keyTime), bytesToHex(sha1(policy))),
    ...token,
  };
}
