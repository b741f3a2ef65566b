import { mix, type Palette } from "./colour";
import { grain } from "./grain";
import type { Random } from "./random";

export type Point = [x: number, y: number];
export type Stop = string | [colour: string, opacity: number];

/** Path data with rounded numbers: half the size, and nobody sees the difference. */
export function d(parts: TemplateStringsArray, ...values: (number | string)[]): string {
  return parts.reduce((text, part, i) => {
    const value = values[i - 1]!;
    return text + (typeof value === "number" ? Math.round(value * 10) / 10 : value) + part;
  });
}

/** A soft line through all the points. */
export function curve(points: Point[], closed = false): string {
  const last = points.length - 1;
  const at = (i: number): Point => (closed ? points[(i + points.length) % points.length]! : points[Math.max(0, Math.min(last, i))]!);

  let path = d`M${points[0]![0]} ${points[0]![1]}`;
  for (let i = 0; i < (closed ? points.length : last); i++) {
    const [a, b, c, e] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    path += d`C${b[0] + (c[0] - a[0]) / 6} ${b[1] + (c[1] - a[1]) / 6} ${c[0] - (e[0] - b[0]) / 6} ${c[1] - (e[1] - b[1]) / 6} ${c[0]} ${c[1]}`;
  }
  return closed ? `${path}Z` : path;
}

/** Widths of the faint strokes that lie under a sheet and add up to its soft shadow. A blur filter takes four times as long to draw. */
const shadow = [3, 8, 13, 19, 26, 33, 41];

/** Builds an SVG picture layer by layer. */
export class Paper {
  private defs: string[] = [];
  private sheets: string[] = [];

  constructor(
    readonly width: number,
    readonly height: number,
    readonly colours: Palette,
    readonly random: Random,
    private readonly names = { last: 0 },
  ) {}

  private name() {
    return `p${++this.names.last}`;
  }

  add(markup: string) {
    this.sheets.push(markup);
  }

  /** A linear gradient, from top to bottom unless a direction in degrees is given. */
  fade(stops: Stop[], degrees = 90): string {
    const turn = (degrees * Math.PI) / 180;
    const [x, y] = [Math.cos(turn) / 2, Math.sin(turn) / 2];
    return this.gradient(
      "linearGradient",
      d`x1="${50 - x * 100}%" y1="${50 - y * 100}%" x2="${50 + x * 100}%" y2="${50 + y * 100}%"`,
      stops,
    );
  }

  /** A gradient from the middle outwards. */
  glow(stops: Stop[], x = 50, y = 50, r = 50): string {
    return this.gradient("radialGradient", `cx="${x}%" cy="${y}%" r="${r}%"`, stops);
  }

  private gradient(kind: string, place: string, stops: Stop[]) {
    const name = this.name();
    const marks = stops.map((stop, i) => {
      const [colour, opacity] = typeof stop === "string" ? [stop, 1] : stop;
      const offset = Math.round((i / (stops.length - 1)) * 100);
      return `<stop offset="${offset}%" stop-color="${colour}"${opacity === 1 ? "" : ` stop-opacity="${opacity}"`}/>`;
    });
    this.defs.push(`<${kind} id="${name}" ${place}>${marks.join("")}</${kind}>`);
    return `url(#${name})`;
  }

  /** Clips what is added inside to the outline. */
  within(outline: string, draw: () => void) {
    const name = this.name();
    this.defs.push(`<clipPath id="${name}"><path d="${outline}"/></clipPath>`);
    this.add(`<g clip-path="url(#${name})">`);
    draw();
    this.add("</g>");
  }

  /** A cut sheet: it throws a soft shadow on what lies below and shows the light on its edge. */
  sheet(outline: string, fill: string, lift = 1) {
    const name = this.name();
    this.defs.push(`<path id="${name}" d="${outline}"/>`);
    const strokes = shadow.map((width) => d`<use href="#${name}" stroke-width="${width * lift}"/>`);
    this.add(
      `<g fill="none" stroke="${mix(this.colours.land[2], "#000000", 0.3)}" stroke-opacity=".03" stroke-linejoin="round">${strokes.join("")}</g>` +
        `<use href="#${name}" fill="${fill}" stroke="#fff" stroke-opacity=".16"/>`,
    );
  }

  /** A flat piece, without a shadow. */
  shape(outline: string, fill: string, opacity = 1) {
    this.add(`<path d="${outline}" fill="${fill}"${opacity === 1 ? "" : ` opacity="${opacity}"`}/>`);
  }

  line(path: string, colour: string, width: number, opacity = 1) {
    this.add(
      d`<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"` +
        `${opacity === 1 ? "" : ` opacity="${opacity}"`}/>`,
    );
  }

  disc(x: number, y: number, r: number, fill: string, opacity = 1) {
    this.add(d`<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}"` + `${opacity === 1 ? "" : ` opacity="${opacity}"`}/>`);
  }

  /** Embeds a picture with its own size and palette. */
  hang(x: number, y: number, width: number, inner: [width: number, height: number], colours: Palette, draw: (paper: Paper) => void) {
    const picture = new Paper(...inner, colours, this.random, this.names);
    draw(picture);
    const [w, h] = inner;
    this.add(
      d`<svg x="${x}" y="${y}" width="${width}" height="${(width * h) / w}" viewBox="0 0 ${w} ${h}"><defs>${picture.defs.join("")}</defs>${picture.sheets.join("")}</svg>`,
    );
  }

  /** The colour of land at a depth from 0 (far away, in the haze) to 1 (close to the eye). */
  land(depth: number): string {
    const [far, middle, near] = this.colours.land;
    return depth < 0.5 ? mix(far, middle, depth * 2) : mix(middle, near, depth * 2 - 1);
  }

  toSvg({ grained = true } = {}): string {
    const { width, height } = this;
    const cover = grained ? `<rect width="${width}" height="${height}" fill="url(#grain)"/>` : "";
    return (
      `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">` +
      `<defs>${grained ? grain : ""}${this.defs.join("")}</defs>${this.sheets.join("")}${cover}</svg>`
    );
  }
}

/**
 * An outline with two equal halves, given by its right half as a chain of Bézier curves: start, then two handles and an
 * end for each curve, in units of `size` from the middle of its top.
 */
export function mirrored(x: number, y: number, size: number, half: number[]): string {
  const right: Point[] = [];
  for (let i = 0; i < half.length; i += 2) right.push([half[i]! * size, half[i + 1]! * size]);
  const chain = (points: Point[], sign: number) => {
    let path = "";
    for (let i = 1; i < points.length; i += 3) {
      path += `C${points
        .slice(i, i + 3)
        .map(([px, py]) => d`${x + sign * px} ${y + py}`)
        .join(" ")}`;
    }
    return path;
  };
  const [top, foot] = [right[0]!, right.at(-1)!];
  return d`M${x + top[0]} ${y + top[1]}${chain(right, 1)}L${x - foot[0]} ${y + foot[1]}${chain([...right].reverse(), -1)}Z`;
}

/** The outline of a circle. */
export const circle = (x: number, y: number, r: number) => d`M${x - r} ${y}a${r} ${r} 0 1 1 ${r * 2} 0a${r} ${r} 0 1 1 ${-r * 2} 0Z`;

/** The outline of a box with round corners. */
export function box(x: number, y: number, width: number, height: number, r = 0): string {
  return d`M${x + r} ${y}h${width - 2 * r}a${r} ${r} 0 0 1 ${r} ${r}v${height - 2 * r}a${r} ${r} 0 0 1 ${-r} ${r}h${2 * r - width}a${r} ${r} 0 0 1 ${-r} ${-r}v${2 * r - height}a${r} ${r} 0 0 1 ${r} ${-r}Z`;
}
