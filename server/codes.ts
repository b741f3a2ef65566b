import { randomInt } from "node:crypto";
import { deliver } from "./controls";

const lifetime = 5 * 60_000;
const codes = new Map<string, { code: string; expires: number }>();

/** Sends a verification code to a number or an e-mail address. */
export function sendCode(kind: "sms" | "mail", to: string) {
  const code = String(randomInt(100_000, 1_000_000));
  codes.set(to, { code, expires: Date.now() + lifetime });
  deliver(kind, to, `VornelMusic: ${code}`);
}

/** Checks a code; a right one is used up. */
export function useCode(to: string, code: unknown): boolean {
  const sent = codes.get(to);
  if (!sent || sent.expires < Date.now() || sent.code !== String(code)) return false;
  codes.delete(to);
  return true;
}
