import type { Declaration, Plugin } from "postcss";

/** Lets style sheets say `24rpx`: one rpx is 1/750 of the width of the phone's screen. */
export const rpxToCss: Plugin = {
  postcssPlugin: "rpx",
  Declaration(declaration: Declaration) {
    if (declaration.value.includes("rpx")) {
      declaration.value = declaration.value.replace(/(-?\d*\.?\d+)rpx\b/g, (_, length: string) => `calc(var(--rpx) * ${length})`);
    }
  },
};
