export interface Position {
  left: number;
  top: number;
}

/** The button and the part of the screen that it may lie on, in px. */
interface Ground {
  windowWidth: number;
  windowHeight: number;
  width: number;
  height: number;
}

/** The margin kept to every border. */
const edge = 10;
/** A stored position may have been rounded up. */
const slack = 1;

const farthest = ({ windowWidth, windowHeight, width, height }: Ground): Position => ({
  left: Math.max(edge, windowWidth - width - edge),
  top: Math.max(edge, windowHeight - height - edge),
});

export function clampPosition({ left, top }: Position, ground: Ground): Position {
  const most = farthest(ground);
  return { left: Math.min(Math.max(left, edge), most.left), top: Math.min(Math.max(top, edge), most.top) };
}

/** Where the button was left, or the lower right corner when that is no place on this screen. */
export function startPosition(stored: Position, ground: Ground): Position {
  const most = farthest(ground);
  const fits = stored.left >= edge && stored.top >= edge && stored.left <= most.left + slack && stored.top <= most.top + slack;
  return fits ? clampPosition(stored, ground) : most;
}

/** The nearer side; the middle belongs to the right one. */
export function dockPosition({ left, top }: Position, ground: Ground): Position {
  const isLeft = left < ground.windowWidth / 2 - ground.width / 2;
  return { left: isLeft ? edge : farthest(ground).left, top };
}
