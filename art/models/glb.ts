/*
 * Groups parts by material, merges each group into one mesh and packs the result into a binary
 * glTF held in memory. The merged arrays pass through the inner `accessor`, which appends to lists
 * shared by the whole call and returns the index that the JSON refers to. The meshes therefore
 * have to be built before the description, which reads those lists and their total length.
 */
import { groupBy } from "es-toolkit";
import { type BufferGeometry, Color } from "three";
import { mergeGeometries } from "three/addons/utils/BufferGeometryUtils.js";

export interface Part {
  material: string;
  geometry: BufferGeometry;
}

export interface Surface {
  colour: string;
  metallic: number;
  roughness: number;
  /** Resin: it is seen from inside when it is translucent, and can carry a picture. */
  isResin?: boolean;
}

const componentTypes = { float: 5126, unsignedShort: 5123 };

/**
 * `-bytes.length & 3` is the gap to the next multiple of four: 6 bytes gain 2, while 8 gain none.
 */
const padded = (bytes: Buffer, filler: number) => Buffer.concat([bytes, Buffer.alloc(-bytes.length & 3, filler)]);
const words = (...values: number[]) => Buffer.from(new Uint32Array(values).buffer);

/** A binary glTF file with one mesh for each material. */
export function glb(parts: Part[], surfaces: Record<string, Surface>): Buffer {
  const buffers: Buffer[] = [];
  const bufferViews: object[] = [];
  const accessors: object[] = [];
  const byteLength = () => buffers.reduce((sum, buffer) => sum + buffer.length, 0);

  function accessor(values: Float32Array | Uint16Array, width: number, bounds = {}) {
    bufferViews.push({ buffer: 0, byteOffset: byteLength(), byteLength: values.byteLength });
    // The whole underlying buffer is taken, so `values` must own all of it, as the fresh copies
    // from `Float32Array.from` do. Padding shifts the next view's offset but is not counted in
    // this view's length.
    buffers.push(padded(Buffer.from(values.buffer), 0));
    const componentType = values instanceof Float32Array ? componentTypes.float : componentTypes.unsignedShort;
    const type = width === 1 ? "SCALAR" : `VEC${width}`;
    return accessors.push({ bufferView: bufferViews.length - 1, componentType, type, count: values.length / width, ...bounds }) - 1;
  }

  const groups = Object.entries(groupBy(parts, (part) => part.material)).map(([name, members]) => {
    const surface = surfaces[name];
    if (!surface) throw new Error(`The material "${name}" has no surface`);
    return { name, members, surface };
  });
  const meshes = groups.map(({ members, surface }, material) => {
    // Merging needs the same attributes on all members of a group. Deleting `uv` also changes the
    // caller's geometry.
    const merged = mergeGeometries(members.map(({ geometry }) => (surface.isResin ? geometry : geometry.deleteAttribute("uv"))));
    const values = (attribute: string) => Float32Array.from(merged.getAttribute(attribute).array);
    merged.computeBoundingBox();
    const { min, max } = merged.boundingBox!;
    const attributes = {
      POSITION: accessor(values("position"), 3, { min: min.toArray(), max: max.toArray() }),
      NORMAL: accessor(values("normal"), 3),
      ...(merged.hasAttribute("uv") && { TEXCOORD_0: accessor(values("uv"), 2) }),
    };
    // Indices are stored in 16 bits, so the vertices of one material must stay below that limit.
    // `material` is the group's position, which matches `materials` because both lists map the
    // same `groups`.
    return { primitives: [{ attributes, indices: accessor(Uint16Array.from(merged.index!.array), 1), material }] };
  });

  const materials = groups.map(({ name, surface }) => {
    const { colour, metallic, roughness, isResin = false } = surface;
    // `Color` turns the hex value into linear components, which glTF expects here; the 1 is full
    // opacity.
    const baseColorFactor = [...new Color(colour).toArray(), 1];
    return { name, doubleSided: isResin, pbrMetallicRoughness: { baseColorFactor, metallicFactor: metallic, roughnessFactor: roughness } };
  });

  const description = {
    asset: { version: "2.0" },
    scene: 0,
    scenes: [{ nodes: meshes.map((_, index) => index) }],
    nodes: meshes.map((_, mesh) => ({ mesh })),
    meshes,
    materials,
    accessors,
    bufferViews,
    buffers: [{ byteLength: byteLength() }],
  };
  const chunk = (type: string, content: Buffer) => [words(content.length), Buffer.from(type), content];
  // Spaces keep the padded text valid JSON, where zero bytes would not.
  const json = padded(Buffer.from(JSON.stringify(description)), 0x20);
  const chunks = Buffer.concat([...chunk("JSON", json), ...chunk("BIN\0", Buffer.concat(buffers))]);
  // The total includes the 12 bytes of this header: chunks of 100 bytes give 112.
  return Buffer.concat([Buffer.from("glTF"), words(2, 12 + chunks.length), chunks]);
}
