/** The bits of the headset's codec mask. */
const codecLdac = 1;
const codecAptx = 2;
const codecAptxAdaptive = 4;

export const codecModeList = [
  { key: "quality", title: "other.codecModeQuality", value: codecAptxAdaptive },
  { key: "ldac", title: "other.codecModeLdac", value: codecLdac },
  { key: "connection", title: "other.codecModeConnection", value: codecAptx },
  { key: "all", title: "other.codecModeAll", value: 0 },
] as const;

export type CodecMode = (typeof codecModeList)[number];

/** A mask with several of the bits stands for no mode. Higher bits play no part. */
export function codecModeOf(mask: unknown): CodecMode | undefined {
  const bits = Math.max(Number(mask) || 0, 0) & (codecLdac | codecAptx | codecAptxAdaptive);
  return codecModeList.find(({ value }) => value === bits);
}
