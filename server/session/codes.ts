import { randomInt } from "node:crypto";
import { deliver } from "../standIn/controls";
import type { Call } from "../core/operation";

const lifetime = 5 * 60_000;
/** Limits brute-forcing of the six digits. */
const allowedTries = 5;
const codes = new Map<string, { code: string; expires: number; tries: number }>();

/** Sends a verification code to a number or an e-mail address. It takes the place of an earlier one. */
export function sendCode(kind: "sms" | "mail", to: string, { locale }: Pick<Call, "locale">) {
  for (const [address, { expires }] of codes) if (expires < Date.now()) codes.delete(address);
  const code = String(randomInt(100_000, 1_000_000));
  codes.set(to, { code, expires: Date.now() + lifetime, tries: 0 });
  const text =
    locale === "en" ? `${code} is your VornelMusic code. It lasts five minutes.` : `【VornelMusic】验证码 ${code}，5 分钟内有效。`;
  deliver(kind, to, text);
}

/** Checks a code; a right one is used up. */
export function useCode(to: string, code: unknown): boolean {
  const sent = codes.get(to);
  if (!sent || sent.expires < Date.now() || sent.tries === allowedTries) return false;
  sent.tries += 1;
  if (sent.code !== String(code).trim()) return false;
  codes.delete(to);
  return true;
}
