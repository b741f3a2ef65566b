/** A random number generator seeded by a text. */
export interface Random {
  (): number;
  between(low: number, high: number): number;
  whole(low: number, high: number): number;
  chance(share: number): boolean;
  pick<T>(choices: readonly T[]): T;
}

export function hashText(text: string): number {
  let hash = 0x811c9dc5;
  for (let i = 0; i < text.length; i++) {
    hash = Math.imul(hash ^ text.charCodeAt(i), 0x01000193);
  }
  // Mixes the high bits down into the low ones, which a remainder such as % 3 depends on; >>> 0
  // then makes the result a whole number from 0 to 4294967295.
  hash = Math.imul(hash ^ (hash >>> 15), 0x2c1b3c6d);
  return (hash ^ (hash >>> 13)) >>> 0;
}

/**
 * The same text gives the same sequence. Each helper takes one number from the shared state, so an
 * added or moved call shifts the later ones.
 */
export function randomFrom(text: string): Random {
  let state = hashText(text);

  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };

  return Object.assign(next, {
    between: (low: number, high: number) => low + next() * (high - low),
    // The + 1 lets high itself come up: whole(0, 3) gives 0, 1, 2 or 3.
    whole: (low: number, high: number) => Math.floor(low + next() * (high - low + 1)),
    chance: (share: number) => next() < share,
    pick: <T>(choices: readonly T[]) => choices[Math.floor(next() * choices.length)]!,
  });
}
