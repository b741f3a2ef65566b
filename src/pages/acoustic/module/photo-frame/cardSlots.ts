export interface SlideCard {
  picUrl: string;
  title: string;
  /** The page that a tap opens. */
  pageUrl?: string;
}

/** 0 is the middle; 1 and 2 lie to its left, 3 and 4 to its right. Cards beyond the second neighbour share 2 or 3. */
export function slotOf(index: number, currentIndex: number, count: number): number {
  const stepsAhead = (index - currentIndex + count) % count;
  const stepsBehind = count - stepsAhead;
  if (stepsAhead <= 1) return stepsAhead;
  if (stepsBehind === 1) return count === 4 ? 3 : 4;
  if (stepsAhead === 2 || stepsAhead < stepsBehind) return 2;
  // The card opposite the middle one lies to the left if it comes later in the list.
  return stepsAhead === stepsBehind && index > currentIndex ? 2 : 3;
}
