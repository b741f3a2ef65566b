export interface SlideCard {
  picUrl: string;
  title: string;
  /** The page that a tap opens. */
  pageUrl?: string;
}

/** 0 is the middle; 1 and 2 lie to its left, 3 and 4 to its right. Cards beyond the second neighbour share 2 or 3. */
export function slotOf(index: number, currentIndex: number, count: number): number {
  let distance = index - currentIndex;
  if (Math.abs(distance) > count / 2) distance -= Math.sign(distance) * count;
  const isAhead = (steps: number) => distance === steps || distance === steps - Math.sign(steps) * count;
  if (distance === 0) return 0;
  if (isAhead(1)) return 1;
  if (isAhead(-1)) return count === 4 ? 3 : 4;
  return isAhead(2) || distance > 0 ? 2 : 3;
}
