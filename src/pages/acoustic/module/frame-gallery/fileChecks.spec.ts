import { expect, test } from "vitest";
import { saveFile, temporaryFolder } from "@/kit/files";
import type { MediaKind } from "@/kit/media";
import { refusalOf, thumbnailOf } from "./fileChecks";

const bytes = (text: string) => Uint8Array.from(text, (character) => character.charCodeAt(0));

test.each<[MediaKind, string, Uint8Array<ArrayBuffer>, string | undefined]>([
  ["image", "photo.PNG", new Uint8Array(10_485_760), undefined],
  ["image", "large.jpg", new Uint8Array(10_485_761), "other.imageMaxSize10MB"],
  ["image", ".png", bytes("GIF89a"), "other.imageFormatLimit"],
  ["image", "photo.", bytes("\xff\xd8\xff\xe0"), undefined],
  ["image", "photo.bin", bytes("RIFF\n\0\0\0WEBP"), undefined],
  ["video", "film.mov", bytes("\0\0\0\x14ftypqt  "), "other.videoFormatLimit"],
  ["video", "film", bytes("\0\0\0\x20ftypisom"), undefined],
])("the check of the %s %s", async (kind, name, content, refusal) => {
  await saveFile(temporaryFolder + name, new Blob([content]));
  expect(await refusalOf(temporaryFolder + name, kind)).toBe(refusal);
});

test.each([
  ["/still.jpg", "/still.jpg"],
  ["/film", undefined],
  ["/copy.MP4?a=b.c", undefined],
])("the thumbnail %s gives the cover %s", (thumb, cover) => {
  expect(thumbnailOf({ url: "/film", thumb })).toBe(cover);
});
