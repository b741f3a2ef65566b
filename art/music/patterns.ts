import type { Part, Section, Song } from "./song";

/** A bass that steps to each chord from close by: root, a tone or two of the chord, then the neighbour of what comes next. */
export function walk(song: Song, bass: Part, section: Section, floor: number, touch = 0.7) {
  const over = (key: number) => floor + ((((key - floor) % 12) + 12) % 12);
  let last = floor + 7;
  section.chords.forEach(({ at, beats, chord }, i) => {
    const near = [over(chord.bass), over(chord.bass) - 12].filter((key) => key >= floor - 2);
    const root = near.toSorted((a, b) => Math.abs(a - last) - Math.abs(b - last))[0]!;
    const next = section.chords[i + 1]?.chord.bass ?? section.chords[0]!.chord.bass;
    const goal = [over(next), over(next) - 12, over(next) + 12].toSorted((a, b) => Math.abs(a - root - 3) - Math.abs(b - root - 3))[0]!;
    const third = root + (chord.tones.find((tone) => tone === 3 || tone === 4) ?? 5);
    const fifth = root + (chord.tones.find((tone) => tone >= 6 && tone <= 8) ?? 7);
    const inner = song.random.chance(0.5) ? [third, fifth] : [fifth, third];
    const steps = [root, ...inner, goal + (song.random.chance(0.5) ? 1 : -1)];
    if (beats < 4) steps.splice(1, 4 - beats);
    steps.slice(0, beats).forEach((key, step) => bass.play(at + step, 0.92, key, touch * (step % 2 ? 0.9 : 1)));
    last = steps.at(-1)!;
  });
}
