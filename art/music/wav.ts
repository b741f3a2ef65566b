/*
 * Renders the piece whose slug is the first argument and writes it as a WAV file to the path given
 * second.
 */
import { renameSync, writeFileSync } from "node:fs";
import { pieces } from "./pieces";
import { render } from "./render";
import { Song } from "./song";
import { type Stereo, rate } from "./sound";

/** Uncompressed 16-bit PCM. */
function toWav({ left, right }: Stereo): Buffer {
  const headerSize = 44;
  const wav = Buffer.alloc(headerSize + left.length * 4);
  wav.write("RIFF", 0);
  // RIFF counts the bytes that follow this field, so the first 8 are left out.
  wav.writeUInt32LE(wav.length - 8, 4);
  wav.write("WAVEfmt ", 8);
  wav.writeUInt32LE(16, 16);
  wav.writeUInt16LE(1, 20); // PCM
  wav.writeUInt16LE(2, 22); // channels
  wav.writeUInt32LE(rate, 24);
  wav.writeUInt32LE(rate * 4, 28);
  wav.writeUInt16LE(4, 32);
  wav.writeUInt16LE(16, 34);
  wav.write("data", 36);
  wav.writeUInt32LE(left.length * 4, 40);
  // Clamping comes first because writeInt16LE throws on a value out of range: 1.2 becomes 32767.
  const sample = (value: number) => Math.round(Math.max(-1, Math.min(1, value)) * 32767);
  for (let i = 0; i < left.length; i++) {
    wav.writeInt16LE(sample(left[i]!), headerSize + i * 4);
    wav.writeInt16LE(sample(right[i]!), headerSize + i * 4 + 2);
  }
  return wav;
}

const [slug, file] = process.argv.slice(2);
writeFileSync(`${file}.new`, toWav(render(new Song(pieces.find((piece) => piece.slug === slug)!))));
// The file takes its final name once it is fully written, so a failed render leaves an earlier one
// as it was.
renameSync(`${file}.new`, file!);
