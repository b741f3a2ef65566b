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
