import { clamp } from "es-toolkit";

/** How far the canvas reaches beyond the tracks, in px: room for the badge and for a thumb at the edge. */
export const bleed = { top: 36, side: 8, bottom: 16 };

const thumbRadius = 6;
const badge = { height: 22, padding: 8 };

export interface CurvePicture {
  /** Where each thumb lies, in percent from the top of its track. */
  depths: number[];
  /** The band under the finger. */
  held?: number;
  badgeText?: string;
}

/**
 * Fits the canvas to its present size, and returns the function that draws all that moves in a drag.
 * As elements, curve, thumbs and badge would cost a style, layout and paint pass in every frame.
 * The accent and the badge's font are the canvas's CSS `color` and `font`.
 */
export function createCurvePainter(canvas: HTMLCanvasElement) {
  const context = canvas.getContext("2d");
  if (!context) return undefined;
  const { clientWidth, clientHeight } = canvas;
  const width = clientWidth - 2 * bleed.side;
  const height = clientHeight - bleed.top - bleed.bottom;
  const { color, fontSize, fontFamily } = getComputedStyle(canvas);
  const accent = (opacity: number) => color.replace(")", `, ${opacity})`);

  canvas.width = Math.round(clientWidth * devicePixelRatio);
  canvas.height = Math.round(clientHeight * devicePixelRatio);
  context.scale(devicePixelRatio, devicePixelRatio);
  context.translate(bleed.side, bleed.top);
  Object.assign(context, { font: `600 ${fontSize} ${fontFamily}`, textAlign: "center", textBaseline: "middle", lineJoin: "round" });

  const shade = context.createLinearGradient(0, 0, 0, height);
  [0.75, 0.45, 0.05].forEach((opacity, stop) => shade.addColorStop(stop / 2, accent(opacity)));

  type Point = { x: number; y: number };

  const fill = (style: string | CanvasGradient) => {
    context.fillStyle = style;
    context.fill();
  };

  const stroke = (style: string, lineWidth: number) => {
    context.strokeStyle = style;
    context.lineWidth = lineWidth;
    context.stroke();
  };

  const traceLine = (points: Point[]) => {
    context.beginPath();
    for (const { x, y } of points) context.lineTo(x, y);
  };

  const traceCircle = ({ x, y }: Point, radius: number) => {
    context.beginPath();
    context.arc(x, y, radius, 0, 2 * Math.PI);
  };

  const drawCurve = (points: Point[]) => {
    traceLine([{ x: points[0]!.x, y: height }, ...points, { x: points.at(-1)!.x, y: height }]);
    fill(shade);
    traceLine(points);
    stroke(accent(0.85), 3);
  };

  const drawGuide = (thumb: Point) => {
    context.fillStyle = accent(0.75);
    context.fillRect(0, Math.round(thumb.y), width, 1);
    traceCircle(thumb, 15);
    fill(accent(0.18));
  };

  const drawBadge = (text: string, thumb: Point) => {
    const half = context.measureText(text).width / 2 + badge.padding;
    const x = clamp(thumb.x, half - bleed.side, width + bleed.side - half);
    context.beginPath();
    context.roundRect(x - half, -bleed.top, 2 * half, badge.height, badge.height / 2);
    fill(color);
    context.fillStyle = "white";
    context.fillText(text, x, badge.height / 2 - bleed.top + 1);
  };

  return ({ depths, held, badgeText }: CurvePicture) => {
    const points = depths.map((depth, band) => ({ x: ((band + 0.5) * width) / depths.length, y: (depth * height) / 100 }));
    const heldThumb = held === undefined ? undefined : points[held];
    context.clearRect(-bleed.side, -bleed.top, clientWidth, clientHeight);
    if (points.length > 1) drawCurve(points);
    if (heldThumb) drawGuide(heldThumb);
    for (const point of points) {
      traceCircle(point, point === heldThumb ? 1.3 * thumbRadius : thumbRadius);
      fill("white");
      stroke(color, 2);
    }
    if (heldThumb && badgeText) drawBadge(badgeText, heldThumb);
  };
}
