/** Maps the image modes that pages pass to `object-fit` values. */
export const fits = { aspectFill: "cover", aspectFit: "contain", scaleToFill: "fill", widthFix: "fill" } as const;

export type ImageMode = keyof typeof fits;
