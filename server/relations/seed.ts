/** Who follows whom from the start. */
export const seededFollows: [userId: number, targetUserId: number][] = [
  [101, 102],
  [102, 101],
  [103, 101],
  [104, 101],
  [105, 102],
  [106, 102],
];
