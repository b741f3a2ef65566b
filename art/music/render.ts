/*
 * Turns a composed song into a finished stereo recording. Parts with notes are played one at a
 * time into a buffer of their own, run through their effects and set to their level, then added to
 * the dry mix and to a shared send. One reverb serves that send, and mastering comes last.
 */
import { loudness } from "./loudness";
import { master } from "./master";
import { reverb } from "./reverb";
import { add, decibels, samples, scale, silence, type Stereo } from "./sound";
import type { Song } from "./song";

/** Plays all parts of a song and mixes them by how loud each sounds. */
export function render(song: Song): Stereo {
  const { piece, parts, beat, kicks, random } = song;
  const end = Math.max(...parts.flatMap((part) => part.notes.map((note) => note.at + note.seconds)));
  const length = samples(end + piece.room.fade + 3);
  const mix = silence(length);
  const send = silence(length);

  for (const part of parts) {
    if (!part.notes.length) continue;
    const { level, pan = 0, reverb: wet = 0.15, effects = [] } = part.mix;
    const sound = silence(length);
    part.instrument(part.notes, sound, random);
    for (const effect of effects) effect(sound, { beat, kicks });
    // Measured after the effects, so that their gain doesn't shift the balance: a part at -20 with
    // a level of -14 is raised by 6 dB, about twice the amplitude.
    scale(sound, decibels(level - loudness(sound)));
    for (const [side, lean] of [
      ["left", 1 - Math.max(0, pan)],
      ["right", 1 + Math.min(0, pan)],
    ] as const) {
      add(sound[side], mix[side], 0, lean);
      add(sound[side], send[side], 0, lean * wet);
    }
  }

  const hall = reverb(send, piece.room);
  // Brings the hall to the loudness of the send, so that each part's reverb share means the same
  // in any room.
  scale(hall, decibels(loudness(send) - loudness(hall)));
  add(hall.left, mix.left, 0);
  add(hall.right, mix.right, 0);
  return master(mix, piece);
}
