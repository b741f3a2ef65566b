import { type DesignOption, codeMarkers, decodeCustomShareCode, expandOptionValue, hasCustomShareCode } from "./customShareCode";
import { shareLinkQuery } from "./shareLink";

/** An earphone design that somebody shared. */
export interface CustomSharePayload {
  spuId: string;
  categoryId: string;
  customDetail: DesignOption[];
  /** What the prompt says about it. */
  summary: string;
  /** When it was shared, in epoch ms; 0 when the text doesn't say. */
  ts: number;
}

type Fields = Record<string, unknown>;

/** Written by older versions: the whole design as JSON. */
const plainMarker = "VORNEL_CUSTOM_SHARE:";
const anyMarker = new RegExp([...codeMarkers, plainMarker].join("|"));
export const customShareWords = /custom-share/i;

const isRecord = (value: unknown): value is Fields => typeof value === "object" && value !== null;

function readOption(option: unknown): DesignOption {
  const [typeId, optionId, optionValue] = Array.isArray(option)
    ? option
    : isRecord(option)
      ? [option.typeId, option.optionId, option.optionValue]
      : [];
  return { typeId: Number(typeId) || 0, optionId: Number(optionId) || 0, optionValue: expandOptionValue(optionValue) };
}

/** A design from either form of its JSON; nothing without a model or without options. */
function normalizeCustomSharePayload(value: unknown): CustomSharePayload | undefined {
  if (!isRecord(value)) return undefined;
  const { v, s, c, d, t } = value;
  let design = value;
  let customDetail: unknown[] = [];
  if (Number(v) === 2 || (s && Array.isArray(d))) {
    design = { spuId: s || value.spuId, categoryId: c ?? value.categoryId, summary: value.summary, ts: t || value.ts };
    if (Array.isArray(d)) customDetail = d.map(readOption).filter(({ typeId, optionId }) => typeId && optionId);
  } else if (Array.isArray(value.customDetail)) {
    customDetail = value.customDetail.filter(isRecord).map((option) => ({ ...option, optionValue: expandOptionValue(option.optionValue) }));
  }
  if (!design.spuId || customDetail.length === 0) return undefined;
  return {
    ...design,
    spuId: String(design.spuId),
    categoryId: String(design.categoryId ?? ""),
    customDetail: customDetail as DesignOption[],
    summary: String(design.summary ?? ""),
    ts: Number(design.ts) || 0,
  };
}

/** The first whole JSON object in a text; the empty text when there is none. */
function extractJsonObject(text: string): string {
  const start = text.indexOf("{");
  if (start < 0) return "";
  let depth = 0;
  for (const { 0: token, index } of text.slice(start).matchAll(/"(?:[^"\\]|\\.)*"|[{}]/gs)) {
    if (token === "{") depth += 1;
    if (token === "}") depth -= 1;
    if (depth === 0) return text.slice(start, start + index + 1);
  }
  return "";
}

function findJson(text: string): string {
  // A text with a code is read by its code alone, even when that is damaged.
  if (hasCustomShareCode(text)) return decodeCustomShareCode(text);
  if (text.includes(plainMarker)) return extractJsonObject(text.slice(text.indexOf(plainMarker)));
  return text.includes('"spuId"') && text.includes('"customDetail"') ? extractJsonObject(text) : "";
}

/** Parses the design in a text, in any format that any app version has written. */
export function parseCustomShareText(text: string): CustomSharePayload | undefined {
  try {
    return normalizeCustomSharePayload(JSON.parse(findJson(text)));
  } catch {
    return undefined;
  }
}

/** Parses a share link. Throws on a malformed escape. */
export function parseCustomShareLink(link: string): CustomSharePayload | undefined {
  const value = shareLinkQuery(link).findLast(([name]) => ["payload", "data", "d"].includes(name))?.[1];
  if (!value) return undefined;
  const isText = hasCustomShareCode(value) || value.startsWith(plainMarker) || value.includes("{");
  const design = parseCustomShareText(isText ? value : `VC#${value}#`);
  return design && { ...design, ts: design.ts || Date.now() };
}

/** What a message says before its code, without the code's label. */
export function summaryOf(text: string): string {
  const end = text.search(anyMarker);
  if (end < 0) return "";
  return text
    .slice(0, end)
    .replace(/识别码\s*[:：]?\s*$/, "")
    .replace(/\bcode\s*:\s*$/i, "")
    .replace(/識別碼\s*[:：]?\s*$/, "")
    .trim();
}
