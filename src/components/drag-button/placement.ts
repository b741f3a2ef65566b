export interface Position {
  left: number;
  top: number;
}

/** The button and the part of the screen that it may lie on, in px. */
interface Bounds {
  windowWidth: number;
  windowHeight: number;
  width: number;
  height: number;
}

/** The margin kept to every border. */
const edge = 10;
/** A stored position may have been rounded up. */
const slack = 1;

const farthest = ({ windowWidth, windowHeight, width, height }: Bounds): Position => ({
  left: Math.max(edge, windowWidth - width - edge),
  top: Math.max(edge, windowHeight - height - edge),
});

export function clampPosition({ left, top }: Position, bounds: Bounds): Position {
  const most = farthest(bounds);
  return { left: Math.min(Math.max(left, edge), most.left), top: Math.min(Math.max(top, edge), most.top) };
}

/** The stored position, or the lower right corner when that is off screen. */
export function startPosition(stored: Position, bounds: Bounds): Position {
  const most = farthest(bounds);
  const fits = stored.left >= edge && stored.top >= edge && stored.left <= most.left + slack && stored.top <= most.top + slack;
  return fits ? clampPosition(stored, bounds) : most;
}

/** The nearer side; the middle belongs to the right one. */
export function dockPosition({ left, top }: Position, bounds: Bounds): Position {
  const isLeft = left < bounds.windowWidth / 2 - bounds.width / 2;
  return { left: isLeft ? edge : farthest(bounds).left, top };
}
