import type { Declaration, Plugin } from "postcss";

const length = String.raw`(?:-?[\d.]+(?:rpx|px)|var\(--size-\w+\))`;
/** The size, and a line height that is a length too. */
const textSizes = {
  "font-size": new RegExp(`^${length}$`, "g"),
  "line-height": new RegExp(`^${length}$`, "g"),
  font: new RegExp(`(?<= )${length}(?= |/)`, "g"),
};

/**
 * Lets style sheets say `24rpx`: one rpx is 1/750 of the width of the phone's screen.
 * Text grows with the font size that is set in the browser.
 */
export const rpxToCss: Plugin = {
  postcssPlugin: "rpx",
  Declaration(declaration: Declaration) {
    const sizes = textSizes[declaration.prop as keyof typeof textSizes];
    if (sizes && !declaration.value.includes("--larger-text")) {
      declaration.value = declaration.value.replace(sizes, (size) => `calc(${size} + var(--larger-text, 0px))`);
    }
    if (declaration.value.includes("rpx")) {
      declaration.value = declaration.value.replace(/(-?\d*\.?\d+)rpx\b/g, (_, length: string) => `calc(var(--rpx) * ${length})`);
    }
  },
};
