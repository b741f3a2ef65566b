/*
 * Builds an in-ear earphone as a list of parts, each a mesh with the name of its material. The
 * faceplate lies at z = 0 and domes towards +z, while the body reaches down into -z. The body is
 * described as a distance function and then turned into a mesh; the other parts are simple
 * geometries, many of them built along +y at the origin and then moved into place by `put`. The
 * distance function has to exist first, because the socket and the vent use it to find the wall.
 */
import {
  Box2,
  BufferGeometry,
  CatmullRomCurve3,
  CylinderGeometry,
  Float32BufferAttribute,
  LatheGeometry,
  Quaternion,
  TorusGeometry,
  TubeGeometry,
  Vector2,
  Vector3,
} from "three";
import { RoundedBoxGeometry } from "three/addons/geometries/RoundedBoxGeometry.js";
import { mergeVertices } from "three/addons/utils/BufferGeometryUtils.js";
import type { Part } from "./glb";
import type { Shape } from "./shapes";
import {
  type Point,
  type Solid,
  distanceToOutline,
  ellipsoid,
  ontoSurface,
  smoothMax,
  smoothMin,
  surfaceOf,
  tube,
  vector,
} from "./surface";

const curveThrough = (points: Point[], closed = false) => new CatmullRomCurve3(points.map(vector), closed);

/** Stands a geometry that was built along +y at `place`, pointing in `direction`. */
function put(geometry: BufferGeometry, place: Vector3, direction: Vector3) {
  // setFromUnitVectors needs unit lengths, so `direction` may have any length but zero. It is
  // cloned because normalize changes a vector in place. The geometry itself is changed and
  // returned, so each call needs a fresh one.
  const turn = new Quaternion().setFromUnitVectors(new Vector3(0, 1, 0), direction.clone().normalize());
  return geometry.applyQuaternion(turn).translate(place.x, place.y, place.z);
}

/**
 * mergeVertices joins only vertices whose attributes all agree. Texture coordinates would keep
 * some of them apart, so they go first.
 */
const box = (size: Point, radius: number) => mergeVertices(new RoundedBoxGeometry(...size, 2, radius).deleteAttribute("uv"));
const disc = (radius: number, height: number) => new CylinderGeometry(radius, radius, height, 24);
/**
 * A torus is built around the z axis; the quarter turn puts its axis on y, as `put` expects.
 */
const ring = (radius: number, thickness: number) => new TorusGeometry(radius, thickness, 8, 32).rotateX(Math.PI / 2);
const wire = (points: Point[], radius: number) => new TubeGeometry(curveThrough(points), 20, radius, 8);

/**
 * The result is negative inside the body and positive outside, so smoothMax intersects two solids
 * and smoothMin joins them. Nothing here closes the wall above z = 0.
 */
function shellOf(shape: Shape, outline: Vector2[]): Solid {
  const canal = curveThrough(shape.canal.path);
  const [base, tip] = shape.canal.radii;
  // The radius is `base` at share 0 and `tip` at share 1. The power makes it narrow early: halfway
  // along, only about a third of the difference is left.
  const stem = tube(canal.getSpacedPoints(80), (share) => tip + (base - tip) * (1 - share) ** 1.6);
  const [end, direction] = [canal.getPoint(1), canal.getTangent(1)];
  const bulges = shape.bulges.map(({ centre, radii }) => ellipsoid(centre, radii));

  return (point) => {
    // Draws the wall in as it goes deeper: nothing at z = 0, 2.2 units at z = -10.
    const taper = 0.022 * Math.min(point.z, 0) ** 2;
    // The second term turns positive below -depth and so forms the floor; the 6 rounds the edge
    // between floor and wall.
    const wall = smoothMax(distanceToOutline(outline, new Vector2(point.x, point.y)) + taper, -point.z - shape.depth, 6);
    // The dot product is positive beyond the canal's end, which cuts the stem off flat, square to
    // its direction.
    const cutStem = smoothMax(stem(point), point.clone().sub(end).dot(direction), 1.4);
    const ear = bulges.reduce((distance, bulge) => smoothMin(distance, bulge(point), 2.5), cutStem);
    // The fillet fades out towards the faceplate, so that the wall meets its outline.
    return smoothMin(wall, ear, Math.min(4, 0.01 - Math.min(point.z, 0)));
  };
}

/** Rings from the outline inwards, each [share of the outline's size, height]. The picture covers the outline's square. */
function plate(outline: Vector2[], rings: [scale: number, z: number][]): BufferGeometry {
  // The longer side scales both texture axes, so the picture isn't stretched on an outline that is
  // wider than high.
  const bounds = new Box2().setFromPoints(outline);
  const centre = bounds.getCenter(new Vector2());
  const side = Math.max(...bounds.getSize(new Vector2()));
  // Rings shrink towards the origin, not towards the centre of the bounds, so the origin must lie
  // inside the outline.
  const points = rings.flatMap(([scale, z]) => outline.map(({ x, y }): Point => [x * scale, y * scale, z]));
  const count = outline.length;
  // Leaving out one ring's worth of points gives one quad for each point of every ring but the
  // last, since `index` counts from 0 again.
  const indices = points.slice(count).flatMap((_, index) => {
    // Wraps round within the same ring: with 96 points, 95 is followed by 0 and 191 by 96.
    const next = index - (index % count) + ((index + 1) % count);
    return [index, next, next + count, index, next + count, index + count];
  });
  // v falls as y rises. With a side of 20, a point 5 right of the centre and 5 above it gets
  // (0.75, 0.25).
  const uv = points.flatMap(([x, y]) => [0.5 + (x - centre.x) / side, 0.5 - (y - centre.y) / side]);
  const geometry = new BufferGeometry()
    .setAttribute("position", new Float32BufferAttribute(points.flat(), 3))
    .setAttribute("uv", new Float32BufferAttribute(uv, 2))
    .setIndex(indices);
  geometry.computeVertexNormals();
  return geometry;
}

function faceplate(outline: Vector2[]): Part[] {
  // Starts at scale 0.985 and height 0.5, exactly where `band` ends, and rises to 2.4. The minimum
  // of 0.0001 keeps the last ring from collapsing into a single point.
  const dome = Array.from({ length: 17 }, (_, index): [number, number] => {
    const angle = (index / 16) * (Math.PI / 2);
    return [Math.max(0.985 * Math.cos(angle) ** 0.8, 0.0001), 0.5 + 1.9 * Math.sin(angle) ** 0.9];
  });
  const seam = curveThrough(
    outline.map(({ x, y }) => [x, y, -0.35]),
    true,
  );
  // prettier-ignore
  const band: [number, number][] = [[1.004, -0.4], [1.006, 0], [1, 0.3], [0.985, 0.5]];
  return [
    { material: "a1", geometry: plate(outline, dome) },
    { material: "0222", geometry: plate(outline, band) },
    { material: "gold", geometry: new TubeGeometry(seam, 96, 0.2, 6, true) },
  ];
}

/** The two-pin socket for the cable, and the vent of the bass driver. */
function openings(shape: Shape, shell: Solid): Part[] {
  // Starts from an outline point at z = -3, where the taper is only about 0.2, so the wall is
  // near. The indices must exist in the shape's outline.
  const onWall = (index: number) => ontoSurface(shell, vector([...shape.outline[index]!, -3]));
  const [socket, vent] = [onWall(shape.socketAt), onWall(1)];
  // Points straight away from the z axis, level with the faceplate. The clone matters, as setZ
  // would otherwise move the place itself.
  const outwards = (place: Vector3) => place.clone().setZ(0);
  // Socket parts are first shifted along y, which becomes the way out of the wall: the black box,
  // 4.4 high and moved by -0.9, reaches from 3.1 inside to 1.3 outside, where the two pin rings
  // lie.
  const inSocket = (geometry: BufferGeometry) => put(geometry, socket, outwards(socket));
  return [
    { material: "gold", geometry: inSocket(box([5.4, 2.2, 3.4], 0.9).translate(0, -0.5, 0)) },
    { material: "black", geometry: inSocket(box([4.4, 4.4, 2.5], 0.6).translate(0, -0.9, 0)) },
    ...[-0.95, 0.95].map((x) => ({ material: "gold", geometry: inSocket(ring(0.42, 0.13).translate(x, 1.3, 0)) })),
    { material: "088", geometry: put(ring(0.55, 0.12), vent, outwards(vent)) },
    { material: "black", geometry: put(disc(0.5, 0.2), vent, outwards(vent)) },
  ];
}

function outlet(shape: Shape): Part[] {
  const canal = curveThrough(shape.canal.path);
  const atEnd = (geometry: BufferGeometry) => put(geometry, canal.getPoint(1), canal.getTangent(1));
  // The height of the nozzle's top, the 3.5 that ends `profile`. Without a nozzle the bores sit on
  // the stem's cut end.
  const height = shape.hasNozzle ? 3.5 : 0;
  const bores = [0, 1, 2].flatMap((index) => {
    // Moves a bore 1.1 off the axis and then turns it about that axis by 0, 120 or 240 degrees. In
    // the other order all three would coincide.
    const bore = (geometry: BufferGeometry) => atEnd(geometry.translate(1.1, height, 0).rotateY((index * 2 * Math.PI) / 3));
    return [
      { material: "black", geometry: bore(disc(0.62, 0.2)) },
      { material: "steel", geometry: bore(ring(0.66, 0.12)) },
    ];
  });
  if (!shape.hasNozzle) return bores;
  // prettier-ignore
  const profile = [[2.6, -0.6], [2.7, 0], [2.6, 0.3], [2.35, 0.45], [2.35, 2.2], [2.4, 2.4], [2.75, 2.6], [2.75, 3.1], [2.5, 3.45], [2.3, 3.5], [0, 3.5]];
  // Each pair is a radius and a height, spun around y. The profile starts at -0.6, sunk into the
  // stem, and ends at radius 0 to close the top.
  const nozzle = new LatheGeometry(
    profile.map(([x, y]) => new Vector2(x, y)),
    32,
  );
  return [{ material: "gold", geometry: atEnd(nozzle) }, ...bores];
}

/** What shows through translucent resin: a dynamic driver, three armatures, the crossover, sound tubes and wires. */
function drivers(shape: Shape): Part[] {
  const canal = curveThrough(shape.canal.path);
  // The discs of the driver share one centre, so each narrower one must be taller to show: heights
  // of 2.8, 3 and 3.4 leave steps of 0.1 and 0.2 at either end.
  const bass = (geometry: BufferGeometry) => put(geometry, new Vector3(2.4, -0.8, -4.6), new Vector3(0.1, 0, 1));
  // prettier-ignore
  const armatures: Point[] = [[-4.2, 1.6, -2.6], [-3.6, -2.4, -3], [-3.2, 0, -6]];
  // Leads from an armature into the canal, through points at 45, 70 and 96 per cent of its length.
  // Offsets of -0.9, 0 and 0.9 in y keep the three tubes side by side.
  const soundTube = (from: Point, index: number) => {
    const offset = new Vector3(0, 0.9 * (index - 1), 0);
    return wire([from, ...[0.45, 0.7, 0.96].map((share) => canal.getPointAt(share).add(offset).toArray())], 0.45);
  };
  // The cable socket's outline point; the last wire starts at three quarters of it, inside the
  // wall.
  const [x, y] = shape.outline[shape.socketAt]!;
  return [
    { material: "steel", geometry: bass(disc(3.9, 2.8)) },
    { material: "black", geometry: bass(disc(3.1, 3)) },
    { material: "copper", geometry: bass(disc(1.5, 3.4)) },
    { material: "gold", geometry: bass(ring(3.7, 0.35).translate(0, 1.4, 0)) },
    { material: "board", geometry: box([5, 2.4, 0.5], 0.2).translate(0, 4.6, -2) },
    ...[-1.5, 0, 1.5].map((at) => ({ material: "copper", geometry: box([0.9, 1.4, 1.3], 0.15).translate(at, 4.6, -2) })),
    ...armatures.flatMap((place, index) => [
      {
        material: "steel",
        geometry: box([3.8, 2.5, 1.9], 0.3)
          .rotateZ(0.45)
          .translate(...place),
      },
      { material: "white", geometry: soundTube(place, index) },
      { material: "copper", geometry: wire([place, [-2.2 + index * 0.5, 3, -1.4 - index], [index - 1.5, 4.4, -2.2]], 0.11) },
    ]),
    {
      material: "copper",
      geometry: wire(
        [
          [x * 0.75, y * 0.75, -3],
          [-3.6, 5, -2],
          [-2, 4.8, -2],
        ],
        0.14,
      ),
    },
  ];
}

export function earphone(shape: Shape): Part[] {
  const edge = curveThrough(
    shape.outline.map(([x, y]) => [x, y, 0]),
    true,
  );
  // On a closed curve getSpacedPoints returns count + 1 points, the first and last being the same.
  // Dropping one leaves exactly `count`, as `plate` closes its rings itself.
  const outlineOf = (count: number) =>
    edge
      .getSpacedPoints(count)
      .slice(1)
      .map(({ x, y }) => new Vector2(x, y));
  // The same solid gives the body's mesh and places the openings, so the socket and vent follow
  // any change in the wall.
  const shell = shellOf(shape, outlineOf(240));
  return [
    { material: "a2", geometry: surfaceOf(shell, [-18, -12, -21.45], [12, 13, 0.1], 0.55) },
    ...faceplate(outlineOf(96)),
    ...openings(shape, shell),
    ...outlet(shape),
    ...drivers(shape),
  ];
}
