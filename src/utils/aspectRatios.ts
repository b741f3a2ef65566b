const formats = {
  "16:9": { size: "1280:720", hint: "横版构图，16:9比例" },
  "9:16": { size: "720:1280", hint: "竖版构图，9:16比例" },
  "4:3": { size: "1024:768", hint: "横版构图，4:3比例" },
  "3:4": { size: "768:1024", hint: "竖版构图，3:4比例" },
  "1:1": { size: "1024:1024", hint: "正方形构图，1:1比例" },
};

export type AspectRatio = keyof typeof formats;

/** The size of a picture job in pixels, and the hint for its prompt. An unknown ratio is square, without a hint. */
export function pictureFormat(ratio: string): { size: string; hint?: string } {
  return Object.hasOwn(formats, ratio) ? formats[ratio as AspectRatio] : { size: "1024:1024" };
}
