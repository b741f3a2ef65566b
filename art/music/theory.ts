/** Semitones above the root by degree: a chord's own tones, and what stands in for those it lacks. */
export interface Chord {
  root: number;
  bass: number;
  tones: number[];
}

const letters: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

const qualities: Record<string, number[]> = {
  "": [0, 4, 7],
  m: [0, 3, 7],
  5: [0, 7],
  sus2: [0, 2, 7],
  sus4: [0, 5, 7],
  add9: [0, 4, 7, 14],
  madd9: [0, 3, 7, 14],
  6: [0, 4, 7, 9],
  m6: [0, 3, 7, 9],
  69: [0, 4, 7, 9, 14],
  7: [0, 4, 7, 10],
  maj7: [0, 4, 7, 11],
  m7: [0, 3, 7, 10],
  "7sus4": [0, 5, 7, 10],
  "7b9": [0, 4, 7, 10, 13],
  "7#9": [0, 4, 7, 10, 15],
  9: [0, 4, 7, 10, 14],
  13: [0, 4, 10, 14, 21],
  maj9: [0, 4, 7, 11, 14],
  m9: [0, 3, 7, 10, 14],
  m7b5: [0, 3, 6, 10],
  dim: [0, 3, 6],
  dim7: [0, 3, 6, 9],
  aug: [0, 4, 8],
};

export function pitchClass(name: string): number {
  const letter = letters[name[0]!];
  if (letter === undefined) throw new Error(`No note is called "${name}"`);
  return (letter + (name[1] === "#" ? 1 : name[1] === "b" ? 11 : 0)) % 12;
}

/** Reads "F#m7b5" or "C/E". */
export function chord(name: string): Chord {
  const [, root = "", quality = "", bass] = /^([A-G][#b]?)([^/]*)(?:\/(.+))?$/.exec(name) ?? [];
  const tones = qualities[quality];
  if (!root || !tones) throw new Error(`No chord is called "${name}"`);
  return { root: pitchClass(root), bass: pitchClass(bass ?? root), tones };
}

/** The semitones from the root to a degree: 1, 3, 5, 7, 8 and so on, as this chord has them. */
export function degree({ tones }: Chord, number: number): number {
  const octave = Math.floor((number - 1) / 7);
  const within = (number - 1) % 7;
  const near = (low: number, high: number, otherwise: number) => tones.find((tone) => tone >= low && tone <= high) ?? otherwise;
  const scale = [0, near(13, 15, 14) - 12, near(2, 5, 7), 5, near(6, 8, 7), 9, near(9, 11, 12)];
  return scale[within]! + 12 * octave;
}

/** The chord's voicing nearest to the previous one, lowest tone at or above `floor`. */
export function voicing({ root, tones }: Chord, floor: number, before?: number[]): number[] {
  const classes = (tones.length > 4 ? tones.filter((tone) => tone !== 0) : tones).map((tone) => (root + tone) % 12);
  const hands = classes.map((lowest) => {
    const base = floor + ((((lowest - floor) % 12) + 12) % 12);
    return classes.map((pitch) => base + ((((pitch - base) % 12) + 12) % 12)).sort((a, b) => a - b);
  });
  const centre = (hand: number[]) => hand.reduce((sum, key) => sum + key, 0) / hand.length;
  const aim = before ? centre(before) : floor + 8;
  return hands.sort((a, b) => Math.abs(centre(a) - aim) - Math.abs(centre(b) - aim))[0]!;
}
