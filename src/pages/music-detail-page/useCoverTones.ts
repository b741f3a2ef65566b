import { shallowRef, watch } from "vue";

/** A hue in degrees and a chroma, as `oklch()` takes them. */
export interface Tone {
  hue: number;
  chroma: number;
}

/** Around a cover that can't be read. */
const plainTone: Tone = { hue: 300, chroma: 0.03 };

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

async function readTone(address: string): Promise<Tone> {
  try {
    const picture = await (await fetch(address)).blob();
    // Made small by the browser, beside the page's own work.
    const bitmap = await createImageBitmap(picture, { resizeWidth: samples, resizeHeight: samples });
    const context = new OffscreenCanvas(samples, samples).getContext("2d", { willReadFrequently: true })!;
    context.drawImage(bitmap, 0, 0);
    return toneOf(context.getImageData(0, 0, samples, samples).data);
  } catch {
    return plainTone;
  }
}

let latest = plainTone;

/** The tones around a cover: the one that goes, and over it the one that comes. */
export function useCoverTones(cover: () => string) {
  const tones = shallowRef([latest]);
  watch(
    cover,
    async (address) => {
      const tone = await readTone(address);
      if (address !== cover() || tone.hue === latest.hue) return;
      tones.value = [latest, tone];
      // The page opens again as it was left.
      latest = tone;
    },
    { immediate: true },
  );
  return tones;
}
