import { BufferGeometry, Float32BufferAttribute, Vector2, Vector3 } from "three";

export type Point = [x: number, y: number, z: number];

/** The signed distance to a solid in millimetres, negative inside. */
export type Solid = (point: Vector3) => number;

export const vector = (point: Point) => new Vector3(...point);

export function ellipsoid(centre: Point, radii: Point): Solid {
  const [from, size] = [vector(centre), vector(radii)];
  return (point) => (point.clone().sub(from).divide(size).length() - 1) * Math.min(...radii);
}

/** A tube along `path`, whose radius goes from `radiusAt(0)` to `radiusAt(1)`. */
export function tube(path: Vector3[], radiusAt: (share: number) => number): Solid {
  return (point) => Math.min(...path.map((centre, index) => point.distanceTo(centre) - radiusAt(index / (path.length - 1))));
}

/** The signed distance to a closed outline in the plane. */
export function distanceToOutline(outline: Vector2[], point: Vector2): number {
  let nearest = Infinity;
  let isInside = false;
  outline.forEach((from, index) => {
    const to = outline.at(index - 1)!;
    const [edge, offset] = [to.clone().sub(from), point.clone().sub(from)];
    const along = Math.min(1, Math.max(0, offset.dot(edge) / edge.lengthSq()));
    nearest = Math.min(nearest, offset.addScaledVector(edge, -along).length());
    if (from.y > point.y !== to.y > point.y && point.x < from.x + (edge.x * (point.y - from.y)) / edge.y) isInside = !isInside;
  });
  return isInside ? -nearest : nearest;
}

/** The lesser of two distances, with a fillet of about `width` where they meet. */
export function smoothMin(a: number, b: number, width: number): number {
  const overlap = Math.max(width - Math.abs(a - b), 0) / width;
  return Math.min(a, b) - (overlap ** 3 * width) / 6;
}

export const smoothMax = (a: number, b: number, width: number) => -smoothMin(-a, -b, width);

const [right, up, front] = [new Vector3(1, 0, 0), new Vector3(0, 1, 0), new Vector3(0, 0, 1)];
const axes = [right, up, front];

function gradient(solid: Solid, point: Vector3): Vector3 {
  const step = 0.15;
  const slope = (axis: Vector3) => solid(point.clone().addScaledVector(axis, step)) - solid(point.clone().addScaledVector(axis, -step));
  return new Vector3().fromArray(axes.map(slope)).divideScalar(2 * step);
}

/** Moves a point that is near the surface onto it. */
export function ontoSurface(solid: Solid, start: Vector3): Vector3 {
  const point = start.clone();
  for (let round = 0; round < 5; round += 1) {
    const slope = gradient(solid, point);
    point.addScaledVector(slope, -solid(point) / Math.max(slope.lengthSq(), 0.25));
  }
  return point;
}

/**
 * The surface of a solid between two corners, as a surface net: a vertex in each cell that the surface
 * crosses, and a quad around each crossed edge. It stays open where it leaves the box.
 */
export function surfaceOf(solid: Solid, from: Point, to: Point, cell: number): BufferGeometry {
  const counts = vector(to).sub(vector(from)).divideScalar(cell).round();
  const placeOf = (corner: Vector3) => corner.clone().multiplyScalar(cell).add(vector(from));
  const positions: number[] = [];
  const normals: number[] = [];
  const indices: number[] = [];
  const vertices = new Map<string, number>();
  const signs = new Map<string, boolean>();

  function isInside(corner: Vector3) {
    const key = corner.toArray().join();
    if (!signs.has(key)) signs.set(key, solid(placeOf(corner)) < 0);
    return signs.get(key)!;
  }

  function vertexOf(corner: Vector3) {
    const key = corner.toArray().join();
    if (!vertices.has(key)) {
      const point = ontoSurface(solid, placeOf(corner.clone().addScalar(0.5)));
      vertices.set(key, vertices.size);
      positions.push(...point);
      normals.push(...gradient(solid, point).normalize());
    }
    return vertices.get(key)!;
  }

  /** Adds the quad around the edge from `corner` along `axis`, if the surface crosses it; `u` and `v` are the other axes. */
  function addQuad(corner: Vector3, axis: Vector3, u: Vector3, v: Vector3) {
    if (isInside(corner) === isInside(corner.clone().add(axis))) return;
    const [a, b] = [vertexOf(corner), vertexOf(corner.clone().sub(u))];
    const [c, d] = [vertexOf(corner.clone().sub(u).sub(v)), vertexOf(corner.clone().sub(v))];
    if (isInside(corner)) indices.push(a, b, c, a, c, d);
    else indices.push(d, c, b, d, b, a);
  }

  for (let x = 0; x < counts.x; x += 1) {
    for (let y = 0; y < counts.y; y += 1) {
      for (let z = 0; z < counts.z; z += 1) {
        const corner = new Vector3(x, y, z);
        addQuad(corner, right, up, front);
        addQuad(corner, up, front, right);
        addQuad(corner, front, right, up);
      }
    }
  }
  return new BufferGeometry()
    .setAttribute("position", new Float32BufferAttribute(positions, 3))
    .setAttribute("normal", new Float32BufferAttribute(normals, 3))
    .setIndex(indices);
}
