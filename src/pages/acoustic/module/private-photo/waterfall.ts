/** Height over width of a picture; 1 when it can't be loaded. */
export async function measureRatio(address: string): Promise<number> {
  const picture = new Image();
  picture.src = address;
  await picture.decode().catch(() => undefined);
  return picture.naturalHeight / picture.naturalWidth || 1;
}

/** Puts each entry into the column that is shorter then. `leftStart` is what the left one holds already, in column widths. */
export function waterfall<Entry extends { ratio: number }>(entries: Entry[], leftStart: number): Entry[][] {
  const [left, right] = [
    { height: leftStart, entries: [] as Entry[] },
    { height: 0, entries: [] as Entry[] },
  ];
  for (const entry of entries) {
    const column = left.height <= right.height ? left : right;
    column.entries.push(entry);
    column.height += entry.ratio;
  }
  return [left.entries, right.entries];
}
