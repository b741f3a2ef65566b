import type { MusicInfo } from "@api/songs";

export const appLogoPath = "/static/logo1.png";

/** The picture of a track wherever it plays; a file has none of its own. */
export const trackCover = ({ coverOri, coverUrl }: MusicInfo) => coverOri || coverUrl || "/static/logo4.png";

const pictureEnding = /\.(jpe?g|png|gif|webp|svg|bmp|ico)(\?.*)?$/i;
const pictureWord = /[^/](photo|image|img|pic|avatar)[^/]*$/i;

/** Whether an address looks like a picture's. Many servers name pictures without an ending. */
export function isImageUrl(address: string): boolean {
  return pictureEnding.test(address) || pictureWord.test(address.split("?")[0]!) || /^data:image\//i.test(address);
}

interface Colour {
  r: number;
  g: number;
  b: number;
  /** From 0 to 1. */
  a: number;
}

/** Reads "#f0a", "#f0a8", "#ff00aa" and "#ff00aa88", with or without the "#". */
export function hexToRgbaObject(text: string): Colour {
  let digits = text.replace("#", "");
  if (digits.length === 3 || digits.length === 4) digits = digits.replace(/./gs, "$&$&");
  if (digits.length !== 6 && digits.length !== 8) throw new Error("Invalid hex color format");
  const [r, g, b, alpha] = [0, 2, 4, 6].map((start) => Number.parseInt(digits.slice(start, start + 2) || "ff", 16));
  return { r: r!, g: g!, b: b!, a: alpha! / 255 };
}
