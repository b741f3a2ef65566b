// Builds the earphones of the 3D preview: npx tsx art/models/make.ts
import { writeFileSync } from "node:fs";
import { Box3, Sphere } from "three";
import { earphone } from "./earphone";
import { type Part, type Surface, glb } from "./glb";
import { shapes } from "./shapes";

const resin = (colour: string): Surface => ({ colour, metallic: 0, roughness: 0.1, isResin: true });

/** The app paints "a2" in the shell's colour, and "a1", "0222" and "088" in the faceplate's. */
const surfaces = (shell: string): Record<string, Surface> => ({
  a1: resin("#ece8f4"),
  "0222": resin("#ece8f4"),
  "088": resin("#ece8f4"),
  a2: resin(shell),
  gold: { colour: "#f2cf8a", metallic: 1, roughness: 0.3 },
  steel: { colour: "#e4e6ea", metallic: 0.7, roughness: 0.4 },
  copper: { colour: "#f0955c", metallic: 0.8, roughness: 0.35 },
  board: { colour: "#1f7a55", metallic: 0, roughness: 0.5 },
  white: { colour: "#f5f2ea", metallic: 0, roughness: 0.5 },
  black: { colour: "#121216", metallic: 0, roughness: 0.6 },
});

/** The radius that fills the preview's box from every side, at the preview's scale of 5. */
const radius = 3.55;

/** Turns the earphone so that faceplate, shell and canal are all seen at first, and centres it. */
function pose(parts: Part[]) {
  const geometries = parts.map(({ geometry }) => geometry.rotateY(0.55).rotateX(-0.12));
  const bounds = new Box3();
  for (const geometry of geometries) {
    geometry.computeBoundingBox();
    bounds.union(geometry.boundingBox!);
  }
  const { center, radius: corner } = bounds.getBoundingSphere(new Sphere());
  // The corners of the box are empty.
  const scale = radius / (corner * 0.74);
  for (const geometry of geometries) geometry.translate(-center.x, -center.y, -center.z).scale(scale, scale, scale);
}

for (const [name, shape] of Object.entries(shapes)) {
  const parts = earphone(shape);
  pose(parts);
  const file = glb(parts, surfaces(shape.shell));
  writeFileSync(new URL(`../../public/static/models/${name}.glb`, import.meta.url), file);
  console.info(`${name}.glb  ${Math.round(file.length / 1024)} kB`);
}
