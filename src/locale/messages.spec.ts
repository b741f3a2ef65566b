/*
 * Checks the English and Chinese catalogues against each other and each text by itself. The
 * catalogues are flattened to pairs of full key and text, so that a failure names the key.
 */
import { xor } from "es-toolkit";
import { describe, expect, it } from "vitest";
import { messages } from "./messages";

const { en, "zh-Hans": zh } = messages;

/**
 * Sorted, since word order differs between languages: "{b} of {a}" gives a, b. A repeated name
 * stays twice.
 */
const placeholdersOf = (text = "") => [...text.matchAll(/\{(\w+)\}/g)].map(([, name]) => name).sort();

const textsOf = (catalogue: typeof en) =>
  Object.entries(catalogue).flatMap(([group, texts]) => Object.entries(texts).map(([key, text]) => [`${group}.${key}`, text] as const));

describe("message catalogues", () => {
  it("have every text in both languages, except the unit that Chinese does without", () => {
    const keysOf = (catalogue: typeof en) => textsOf(catalogue).map(([key]) => key);
    expect(xor(keysOf(en), keysOf(zh))).toEqual(["auth.seconds"]);
  });

  // The compiler compares the English text with its callers.
  it("ask callers for the same values in both languages", () => {
    // A text "{b} of {a}" under the key x.y becomes "x.y a b". If the languages differ there,
    // `xor` keeps both strings.
    const placeholdersIn = (catalogue: typeof en) => textsOf(catalogue).map(([key, text]) => [key, ...placeholdersOf(text)].join(" "));
    expect(xor(placeholdersIn(en), placeholdersIn(zh))).toEqual(["auth.seconds"]);
  });

  it("hold plain texts on one line", () => {
    for (const [key, text] of [...textsOf(en), ...textsOf(zh)]) {
      // With whole placeholders taken out, a brace that is left belongs to a malformed one, such
      // as "{a b}", which `translate` wouldn't fill.
      expect(text.replace(/\{\w+\}/g, ""), key).not.toMatch(/[{}\r\n\u2028\u2029]/);
    }
  });

  it("have exactly one empty text", () => {
    const empty = (catalogue: typeof en) => textsOf(catalogue).flatMap(([key, text]) => (text.trim() ? [] : key));
    expect(empty(en)).toEqual(["other.totalItem"]);
    expect(en.other.totalItem).toBe("");
    expect(empty(zh)).toEqual([]);
  });
});
