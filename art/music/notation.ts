export interface Written {
  /** Semitones above the "1" of the key; none for a rest. */
  step?: number;
  at: number;
  beats: number;
}

const major = [0, 2, 4, 5, 7, 9, 11];

function length(marks: string): number {
  let beats = 1;
  for (const mark of marks) {
    if (mark === "-") beats += 1;
    else if (mark === "_") beats /= 2;
    else if (mark === "=") beats /= 4;
    else if (mark === ".") beats *= 1.5;
    else if (mark === "t") beats *= 2 / 3;
  }
  return beats;
}

/**
 * Reads a melody in numbered notation, phrase by phrase: "3 5 6_ 5_ 3 | 2- 0 / 5, | 1'---".
 * Digits are degrees of the key and 0 rests; ' and , move by octaves, # and b by semitones;
 * - adds a beat, _ halves, = quarters, . makes half as long again, t is one of a triplet.
 * "|" parts bars, which must be full, save that a short first bar is an upbeat; "/" ends a phrase anywhere.
 */
export function melody(text: string, beatsPerBar: number): Written[][] {
  const phrases: Written[][] = [[]];
  let at = 0;
  let upbeat = true;
  for (const mark of text.trim().split(/\s+/)) {
    if (mark === "/") {
      phrases.push([]);
    } else if (mark === "|") {
      if (upbeat && at < beatsPerBar) {
        for (const note of phrases.flat()) note.at -= at;
        at = 0;
      }
      upbeat = false;
      if (Math.abs(at / beatsPerBar - Math.round(at / beatsPerBar)) > 1e-6)
        throw new Error(`The bar before beat ${at} isn't full: ${text}`);
    } else {
      const [, sign, digit, octaves = "", marks = ""] = /^([#b]?)([0-7])([',]*)([-_=.t]*)$/.exec(mark) ?? [];
      if (!digit) throw new Error(`Can't read the note "${mark}" in ${text}`);
      const beats = length(marks);
      if (digit !== "0") {
        const shift = [...octaves].reduce((sum, octave) => sum + (octave === "'" ? 12 : -12), 0);
        const step = major[Number(digit) - 1]! + shift + (sign === "#" ? 1 : sign === "b" ? -1 : 0);
        phrases.at(-1)!.push({ step, at, beats });
      }
      at += beats;
    }
  }
  return phrases.filter((phrase) => phrase.length > 0);
}

/** Vowels that are written but not sung. */
const silent = /e?'|(?<=^ev)e(?=ry)|(?<=^som)e(?=[a-z])|(?<=[^aeiouy].*)(?<![^aeiouy]l)e$|(?<=[^dt])ed$|(?<=[^sxzcg])es$/g;

/** How many notes it takes to sing a line: one for each Chinese character, one for each English syllable. */
export function syllables(line: string): number {
  const characters = line.match(/\p{Script=Han}/gu)?.length ?? 0;
  const words = line.toLowerCase().match(/[a-z']+/g) ?? [];
  return words.reduce((sum, word) => sum + Math.max(1, word.replace(silent, "").match(/[aeiouy]+/g)?.length ?? 0), characters);
}

/** Gives a phrase as many notes as the line has syllables, where it has too few, by parting the longest ones. */
export function fit(phrase: Written[], count: number): Written[] {
  const notes = [...phrase];
  while (notes.length < count) {
    const inner = notes.slice(0, -1);
    const longest = inner.length ? inner.reduce((best, note, i) => (note.beats > inner[best]!.beats + 1e-6 ? i : best), 0) : 0;
    const note = notes[longest]!;
    const beats = note.beats / 2;
    notes.splice(longest, 1, { ...note, beats }, { ...note, at: note.at + beats, beats });
  }
  return notes;
}
