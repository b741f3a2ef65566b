import { compact } from "es-toolkit";

interface NamedColour {
  value: string;
  name: string;
}

/** Splits a design's description into label and value for each part. A colour's value gives way to its name. */
export function designFacts(description: string, colours: NamedColour[]) {
  return compact(description.split("；").map((line) => line.trim())).map((line) => {
    const [, label = "", choices = line] = /^(.*?)[:：]\s*(.*)$/.exec(line) ?? [];
    const words = choices.split(",").map((word) => word.trim());
    return {
      label,
      value: words.map((word) => colours.find(({ value }) => value === word)?.name ?? word).join(", "),
      colour: words.find((word) => /^#[\da-f]{6}$/i.test(word)),
    };
  });
}
