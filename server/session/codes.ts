import { randomInt } from "node:crypto";
import { deliver } from "../standIn/controls";
import type { Call } from "../core/operation";

const lifetime = 5 * 60_000;
/** Limits brute-forcing of the six digits. */
const allowedTries = 5;
const codes = new Map<string, { code: string; expires: number; tries: number; phoneCode?: string }>();

/** Sends a verification code to a number or an e-mail address. It takes the place of an earlier one. */
export function sendCode(kind: "sms" | "mail", to: string, { locale }: Pick<Call, "locale">, phoneCode?: string) {
  for (const [address, { expires }] of codes) if (expires < Date.now()) codes.delete(address);
  const code = String(randomInt(100_000, 1_000_000));
  codes.set(to, { code, expires: Date.now() + lifetime, tries: 0, phoneCode });
  const text =
    locale === "en" ? `${code} is your VornelMusic code. It lasts five minutes.` : `【VornelMusic】验证码 ${code}，5 分钟内有效。`;
  deliver(kind, to, text);
}

/** The calling code under which a number was sent its code, for a request that names only the number. */
export function callingCodeOf(number: string): string | undefined {
  return [...codes].findLast(([to, { phoneCode }]) => phoneCode && to === phoneCode + number)?.[1].phoneCode;
}

function isRight(to: string, code: unknown): boolean {
  const sent = codes.get(to);
  if (!sent || sent.expires < Date.now() || sent.tries === allowedTries) return false;
  if (sent.code === String(code).trim()) return true;
  sent.tries += 1;
  return false;
}

export type Proof = [to: string, code: unknown];

/** Checks codes, and uses them up only if all are right: a typo in one mustn't cost the other. */
export function useCodes(...proofs: Proof[]): boolean {
  if (!proofs.every(([to, code]) => isRight(to, code))) return false;
  for (const [to] of proofs) codes.delete(to);
  return true;
}
