import { settings } from "@/settings";

/** A chosen option of an earphone design. */
export interface DesignOption {
  typeId: number;
  optionId: number;
  /** A colour, the address of a picture, or nothing. */
  optionValue: string;
}

/** An earphone design as the customisation page hands it over. */
interface CustomDesign {
  /** The model. */
  spuId: string | number;
  /** The series. */
  categoryId?: string | number;
  customDetail: { typeId: string | number; optionId: string | number; optionValue?: string | null }[];
}

export const codeMarkers = ["VC#", "#VornelCustom#"];

const { objectStoreAcceleratedUrl: accelerated, objectStoreRegionalUrl: regional } = settings;
const plain = (url: string) => url.replace(/^https:/, "http:");

/** Abbreviations that keep codes short. A short form expands to the first long form that has it. */
const assetUrlPrefixes = [
  { long: accelerated, short: "~a/" },
  { long: plain(accelerated), short: "~a/" },
  { long: regional, short: "~g/" },
  { long: plain(regional), short: "~g/" },
];

function swapPrefix(value: unknown, from: "long" | "short", to: "long" | "short"): string {
  const text = String(value ?? "");
  const row = assetUrlPrefixes.find((prefixes) => text.startsWith(prefixes[from]));
  return row ? row[to] + text.slice(row[from].length) : text;
}

export const expandOptionValue = (value: unknown) => swapPrefix(value, "short", "long");

/** XORs bytes with the share-code key; applying it twice restores them. */
function scramble(bytes: Uint8Array): Uint8Array {
  const key = settings.customShareScrambleKey;
  return bytes.map((byte, index) => byte ^ key.charCodeAt(index % key.length));
}

/** The code of a design for a message to a friend; the empty text when there is nothing to share. */
export function encodeCustomShareCode({ spuId, categoryId, customDetail }: CustomDesign): string {
  if (!spuId || !customDetail?.length) return "";
  const wire = {
    v: 2,
    s: String(spuId),
    c: String(categoryId ?? "") || undefined,
    d: customDetail.map(({ typeId, optionId, optionValue }) => {
      const value = swapPrefix(optionValue, "long", "short");
      return [Number(typeId) || 0, Number(optionId) || 0, ...(value ? [value] : [])];
    }),
    t: Date.now(),
  };
  const bytes = scramble(new TextEncoder().encode(JSON.stringify(wire)));
  const base64 = btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(""));
  return `VC#${base64.replaceAll("+", "-").replaceAll("/", "_").replaceAll("=", "")}#`;
}

export const hasCustomShareCode = (text: string) => codeMarkers.some((marker) => text.includes(marker));

function findCode(text: string): string {
  for (const marker of codeMarkers) {
    const start = text.indexOf(marker);
    const code =
      start < 0
        ? ""
        : text
            .slice(start + marker.length)
            .split("#")[0]!
            .replace(/\s/g, "");
    if (code) return code;
  }
  return "";
}

/** The JSON in a text's first share code, tolerating characters that chat apps change; "" when there is none. */
export function decodeCustomShareCode(text: string): string {
  try {
    const base64 = findCode(text)
      .replaceAll("-", "+")
      .replaceAll("_", "/")
      .replace(/[^A-Za-z0-9+/]/g, "");
    const bytes = Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0));
    return new TextDecoder("utf-8", { fatal: true }).decode(scramble(bytes));
  } catch {
    console.info("[custom-share] decrypt error");
    return "";
  }
}
