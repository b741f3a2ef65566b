import { joinWords, translate } from "@/locale";
import { type Scale, snapToStep } from "../eq-slider/scale";

interface KeypadRules extends Scale {
  allowNegative: boolean;
}

const decimalsOf = (text: string | number) => String(text).split(".")[1]?.length ?? 0;

/** Twelve cells, three a line; an empty text is a blank cell. */
export const keypadButtons = ({ step, allowNegative }: KeypadRules) => [
  ..."123456789",
  allowNegative ? "-" : "",
  "0",
  decimalsOf(step) > 0 ? "." : "",
];

/** The input after a key press. It never takes more decimals than the step has. */
export function pressKey(input: string, key: string, rules: KeypadRules): string {
  if (!keypadButtons(rules).includes(key)) return input;
  if (key === "-") return input.startsWith("-") ? input.slice(1) : `-${input}`;
  if (key === "." && input.includes(".")) return input;
  if (decimalsOf(input + key) > decimalsOf(rules.step)) return input;
  // A digit replaces a lone 0.
  return key === "." ? input + key : input.replace(/^(-?)0$/, "$1") + key;
}

/** The typed number, or what is wrong with it. The step grid starts at 0, not at the minimum. */
export function readInput(input: string, rules: KeypadRules): { value: number } | { problem: string } {
  const typed = input === "" ? NaN : Number(input);
  if (!Number.isFinite(typed)) return { problem: translate("other.pleaseEnterValue") };
  if (typed > rules.max) return { problem: joinWords(translate("other.cannotExceedMaximum"), rules.max) };
  if (typed < rules.min) return { problem: joinWords(translate("other.cannotBeLessThanMinimum"), rules.min) };
  const value = snapToStep(typed, rules);
  return Math.abs(typed - value) < 1e-9 ? { value } : { problem: `${translate("other.mustMatchStep")} (${rules.step})` };
}
