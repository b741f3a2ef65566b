/*
 * Checks that a stored description is split into labelled parts.
 */
import { expect, test } from "vitest";
import { designFacts } from "./designFacts";

// Only the first colon ends the label, so "No. 5: Moon" stays whole. The blank part between two
// "；" is dropped.
test.each([
  ["Faceplate: Opaque,#f1e9de；", [{ label: "Faceplate", value: "Opaque, Ivory", colour: "#f1e9de" }]],
  ["腔体定制：实色,#000000；", [{ label: "腔体定制", value: "实色, #000000", colour: "#000000" }]],
  [
    "Logo: No. 5: Moon； ；Aria",
    [
      { label: "Logo", value: "No. 5: Moon" },
      { label: "", value: "Aria" },
    ],
  ],
  ["", []],
])("the description %j is shown part by part", (description, facts) =>
  expect(designFacts(description, [{ value: "#f1e9de", name: "Ivory" }])).toEqual(facts),
);
