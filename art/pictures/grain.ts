import { crc32, deflateSync } from "node:zlib";
import { randomFrom } from "./random";

const size = 128;

function chunk(kind: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(kind, "latin1"), data]);
  const frame = Buffer.alloc(8);
  frame.writeUInt32BE(data.length, 0);
  frame.writeUInt32BE(crc32(body), 4);
  return Buffer.concat([frame.subarray(0, 4), body, frame.subarray(4)]);
}

/** The fibres of the paper as a small picture of two bits a pixel. A noise filter in the browser would look the same and take ten times as long to draw. */
function fibres(): string {
  const random = randomFrom("fibres");
  const header = Buffer.from([0, 0, 0, size, 0, 0, 0, size, 2, 3, 0, 0, 0]);
  const rows = Array.from({ length: size }, () => [0, ...Array.from({ length: size / 4 }, () => Math.floor(random() * 256))]);
  const file = Buffer.concat([
    Buffer.from("\x89PNG\r\n\x1a\n", "latin1"),
    chunk("IHDR", header),
    chunk("PLTE", Buffer.from([20, 14, 40, 20, 14, 40, 255, 255, 255, 255, 255, 255])),
    chunk("tRNS", Buffer.from([11, 2, 2, 11])),
    chunk("IDAT", deflateSync(Buffer.from(rows.flat()))),
    chunk("IEND", Buffer.alloc(0)),
  ]);
  return `data:image/png;base64,${file.toString("base64")}`;
}

export const grain = `<pattern id="grain" width="${size}" height="${size}" patternUnits="userSpaceOnUse"><image width="${size}" height="${size}" href="${fibres()}"/></pattern>`;
