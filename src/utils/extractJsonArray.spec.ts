/*
 * Pins the order in which the possible arrays of an answer are tried: fences, the first balanced
 * brackets, scenes, then the longest span that parses.
 */
import { expect, test } from "vitest";
import { extractJsonArray } from "./extractJsonArray";

// The json fence is matched in any case, so [3] wins although a plain fence stands earlier.
test.each([
  ["a json fence before any other array", "See [1]:\n```\n[2]\n```\n```JSON\n[3]\n```", [3]],
  ["a plain fence", "See [1]:\n```\n[2]\n```", [2]],
  ["brackets and quotes in strings", String.raw`Here: ["a]", "\"]"] and ["a much longer one"]`, ["a]", '"]']],
  ["scenes after a broken array", '[oops] [{"mvId": 1}] ["a much longer one"]', [{ mvId: 1 }]],
  ["the longest array after a broken one", "[oops] [1] [[2], [3]]", [[2], [3]]],
  ["an empty array", "[]", []],
  ["nothing", 'No "list" here ][', undefined],
])("finds %s", (_, text, array) => expect(extractJsonArray(text)).toEqual(array));
