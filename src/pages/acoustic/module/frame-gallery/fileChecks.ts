import { fileAt } from "@/kit/files";
import type { MediaKind, PickedMedia } from "@/kit/media";
import { probeFormat } from "@/kit/mediaFormat";
import type { MessageKey } from "@/locale";

const mebibyte = 1024 ** 2;

export const limits = {
  image: {
    formats: ["webp", "jpg", "jpeg", "png"],
    wrongFormat: "other.imageFormatLimit",
    bytes: 10 * mebibyte,
    tooLarge: "other.imageMaxSize10MB",
  },
  video: { formats: ["mp4"], wrongFormat: "other.videoFormatLimit", bytes: 100 * mebibyte, tooLarge: "other.videoMaxSize100MB" },
} satisfies Record<MediaKind, { formats: string[]; wrongFormat: MessageKey; bytes: number; tooLarge: MessageKey }>;

const videoExtensions = ["mp4", "mov", "webm", "avi", "mkv", "m4v", "3gp"];

/** In lower case; empty for names such as ".png" and "photo.". */
const getFileExt = (path: string) => /[^/]\.([^./]+)$/.exec(path.replace(/[?#].*/s, ""))?.[1]!.toLowerCase() ?? "";

/** Why the frame doesn't take a file, if it doesn't. A file whose size can't be read passes. */
export async function refusalOf(path: string, kind: MediaKind): Promise<MessageKey | undefined> {
  const { formats, wrongFormat, bytes, tooLarge } = limits[kind];
  if (!formats.includes(getFileExt(path)) && !formats.includes((await probeFormat(path)) ?? "")) return wrongFormat;
  return ((await fileAt(path))?.size ?? 0) > bytes ? tooLarge : undefined;
}

/** Some pickers hand out the video itself as its thumbnail. */
export const thumbnailOf = ({ url, thumb }: PickedMedia) =>
  thumb && thumb !== url && !videoExtensions.includes(getFileExt(thumb)) ? thumb : undefined;
