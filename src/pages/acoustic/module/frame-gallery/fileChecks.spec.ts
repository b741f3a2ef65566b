/*
 * Covers the checks a file passes before its upload: format, size and the choice of a cover. The
 * files are saved in the temporary folder, because the checks read them by path.
 */
import { expect, test } from "vitest";
import { fileAt, saveFile, temporaryFolder } from "@/kit/files";
import type { MediaKind } from "@/kit/media";
import { refusalOf, thumbnailOf } from "./fileChecks";

/**
 * One byte for each character, so that "\xff" becomes the single byte 255 and a string can spell a
 * file's signature.
 */
const bytes = (text: string) => Uint8Array.from(text, (character) => character.charCodeAt(0));

// Where the name gives no accepted extension, the content decides: "photo." passes as a JPEG,
// while ".png" has no extension and holds a GIF.
test.each<[MediaKind, string, Uint8Array<ArrayBuffer>, string | undefined]>([
  ["image", ".png", bytes("GIF89a"), "other.imageFormatLimit"],
  ["image", "photo.", bytes("\xff\xd8\xff\xe0"), undefined],
  ["image", "photo.bin", bytes("RIFF\n\0\0\0WEBP"), undefined],
  ["video", "film.mov", bytes("\0\0\0\x14ftypqt  "), "other.videoFormatLimit"],
  ["video", "film", bytes("\0\0\0\x20ftypisom"), undefined],
])("the check of the %s %s", async (kind, name, content, refusal) => {
  await saveFile(temporaryFolder + name, new Blob([content]));
  expect(await refusalOf(temporaryFolder + name, kind)).toBe(refusal);
});

// The limit itself passes: 10 × 1024² is 10,485,760 bytes, and one byte more is refused.
test.each<[MediaKind, string, number, string | undefined]>([
  ["image", "photo.PNG", 10_485_760, undefined],
  ["image", "large.jpg", 10_485_761, "other.imageMaxSize10MB"],
  ["video", "film.mp4", 104_857_600, undefined],
  ["video", "long.mp4", 104_857_601, "other.videoMaxSize100MB"],
])("the check of the %s %s with %i bytes", async (kind, name, size, refusal) => {
  const path = temporaryFolder + name;
  await saveFile(path, new Blob());
  // Fakes the size instead of storing 100 MB. It works because `fileAt` hands out the same object
  // when the check asks again.
  Object.defineProperty(await fileAt(path), "size", { value: size });
  expect(await refusalOf(path, kind)).toBe(refusal);
});

test.each([
  ["/still.jpg", "/still.jpg"],
  ["/film", undefined],
  ["/copy.MP4?a=b.c", undefined],
])("the thumbnail %s gives the cover %s", (thumb, cover) => {
  expect(thumbnailOf({ url: "/film", thumb })).toBe(cover);
});
