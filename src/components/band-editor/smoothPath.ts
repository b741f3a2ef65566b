export type Point = { x: number; y: number };

/** An SVG path through points that run from left to right. Between two points it stays between their heights (monotone cubic). */
export function smoothPath(points: Point[]): string {
  const slopeBetween = (from?: Point, to?: Point) => (from && to ? (to.y - from.y) / (to.x - from.x) : undefined);
  const slopes = points.map((point, index) => {
    const before = slopeBetween(points[index - 1], point);
    const after = slopeBetween(point, points[index + 1]);
    if (before === undefined || after === undefined) return before ?? after ?? 0;
    return before * after > 0 ? (2 * before * after) / (before + after) : 0;
  });
  return points
    .map(({ x, y }, index) => {
      const from = points[index - 1];
      if (!from) return `M${x} ${y}`;
      const reach = (x - from.x) / 3;
      return `C${from.x + reach} ${from.y + slopes[index - 1]! * reach} ${x - reach} ${y - slopes[index]! * reach} ${x} ${y}`;
    })
    .join("");
}
