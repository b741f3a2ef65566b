/** A hue in degrees and a chroma, as `oklch()` takes them. */
export interface Tone {
  hue: number;
  chroma: number;
}

/** Around a cover that can't be read. */
export const plainTone: Tone = { hue: 300, chroma: 0.03 };

const samples = 16;

/** Light as the eye adds it up, from one channel of a picture. */
const linear = (value: number) => (value / 255) ** 2.2;

/** How far a colour leans to red or green, and to yellow or blue. */
function leaning(red: number, green: number, blue: number): [number, number] {
  const [r, g, b] = [linear(red), linear(green), linear(blue)];
  const l = Math.cbrt(0.4122 * r + 0.5363 * g + 0.0514 * b);
  const m = Math.cbrt(0.2119 * r + 0.6807 * g + 0.1074 * b);
  const s = Math.cbrt(0.0883 * r + 0.2817 * g + 0.63 * b);
  return [1.978 * l - 2.4286 * m + 0.4506 * s, 0.0259 * l + 0.7828 * m - 0.8087 * s];
}

/** The colour that a picture leaves in the eye. Vivid parts count for more than their size. */
function toneOf(pixels: Uint8ClampedArray): Tone {
  let [a, b, weight] = [0, 0, 0.001];
  for (let index = 0; index < pixels.length; index += 4) {
    const [x, y] = leaning(pixels[index]!, pixels[index + 1]!, pixels[index + 2]!);
    const vividness = Math.hypot(x, y);
    a += x * vividness;
    b += y * vividness;
    weight += vividness;
  }
  return { hue: (Math.atan2(b, a) * 180) / Math.PI, chroma: Math.min(Math.hypot(a, b) / weight, 0.12) };
}

export async function coverTone(address: string): Promise<Tone> {
  const picture = new Image();
  // Only pictures that are asked for like this may be read when they come from another origin.
  picture.crossOrigin = "anonymous";
  picture.src = address;
  try {
    await picture.decode();
    const canvas = document.createElement("canvas");
    canvas.width = canvas.height = samples;
    const context = canvas.getContext("2d", { willReadFrequently: true })!;
    context.drawImage(picture, 0, 0, samples, samples);
    return toneOf(context.getImageData(0, 0, samples, samples).data);
  } catch {
    return plainTone;
  }
}
