/** How a picture fills its box, by the names that pages give. */
export const fits = { aspectFill: "cover", aspectFit: "contain", scaleToFill: "fill", widthFix: "fill" } as const;

export type ImageMode = keyof typeof fits;
