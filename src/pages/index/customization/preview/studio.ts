import {
  AmbientLight,
  CanvasTexture,
  DirectionalLight,
  EquirectangularReflectionMapping,
  HemisphereLight,
  type Light,
  PointLight,
  SRGBColorSpace,
} from "three";

function placed(light: Light, x: number, y: number, z: number) {
  light.position.set(x, y, z);
  return light;
}

export const lights = () => [
  new HemisphereLight("#fff", "#444", 0.3),
  new AmbientLight("#fff", 0.2),
  placed(new DirectionalLight("#fff", 0.8), 10, 50, 10),
  placed(new DirectionalLight("#fff", 0.3), -20, 30, 20),
  placed(new DirectionalLight("#fff", 0.4), 0, 20, -30),
  placed(new PointLight("#fff", 0.5, 50), 5, 15, 5),
];

/** Each is [x, y, width, height] on the panorama. */
const softboxes = [
  [152, 24, 18, 42],
  [212, 34, 12, 50],
  [176, 6, 60, 12],
  [20, 28, 34, 30],
  [88, 40, 12, 40],
] as const;

/** The panorama of a photo studio. Resin and metal only look glossy with something to reflect. */
export function surroundings() {
  const canvas = Object.assign(document.createElement("canvas"), { width: 256, height: 128 });
  const context = canvas.getContext("2d")!;
  const wall = context.createLinearGradient(0, 0, 0, canvas.height);
  wall.addColorStop(0, "#3e3e3e");
  wall.addColorStop(0.55, "#2c2c2c");
  wall.addColorStop(1, "#1e1e1e");
  context.fillStyle = wall;
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.fillStyle = "#fff";
  for (const [x, y, width, height] of softboxes) context.fillRect(x, y, width, height);
  return Object.assign(new CanvasTexture(canvas), { mapping: EquirectangularReflectionMapping, colorSpace: SRGBColorSpace });
}

/** How much brighter than the panorama the studio is. */
export const surroundingsIntensity = 5;
