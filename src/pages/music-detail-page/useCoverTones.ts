import { shallowRef, watch } from "vue";

/** A hue in degrees and a chroma, as `oklch()` takes them. */
export interface Tone {
  hue: number;
  chroma: number;
}

/** The fallback for a cover that can't be read. */
const plainTone: Tone = { hue: 300, chroma: 0.03 };

const samples = 16;

/** Converts an sRGB channel to linear light. */
const linear = (value: number) => (value / 255) ** 2.2;

/** The a (green to red) and b (blue to yellow) axes of a colour in Oklab. */
function oklabAxes(red: number, green: number, blue: number): [number, number] {
  const [r, g, b] = [linear(red), linear(green), linear(blue)];
  const l = Math.cbrt(0.4122 * r + 0.5363 * g + 0.0514 * b);
  const m = Math.cbrt(0.2119 * r + 0.6807 * g + 0.1074 * b);
  const s = Math.cbrt(0.0883 * r + 0.2817 * g + 0.63 * b);
  return [1.978 * l - 2.4286 * m + 0.4506 * s, 0.0259 * l + 0.7828 * m - 0.8087 * s];
}

/** A picture's dominant colour. Saturated pixels weigh more. */
function toneOf(pixels: Uint8ClampedArray): Tone {
  let [a, b, weight] = [0, 0, 0.001];
  for (let index = 0; index < pixels.length; index += 4) {
    const [x, y] = oklabAxes(pixels[index]!, pixels[index + 1]!, pixels[index + 2]!);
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
    // Downscaled off the main thread.
    const bitmap = await createImageBitmap(picture, { resizeWidth: samples, resizeHeight: samples });
    const context = new OffscreenCanvas(samples, samples).getContext("2d", { willReadFrequently: true })!;
    context.drawImage(bitmap, 0, 0);
    return toneOf(context.getImageData(0, 0, samples, samples).data);
  } catch {
    return plainTone;
  }
}

let latest = plainTone;

/** The background tones for a cover: the previous one, and the new one that fades in over it. */
export function useCoverTones(cover: () => string) {
  const tones = shallowRef([latest]);
  watch(
    cover,
    async (address) => {
      const tone = await readTone(address);
      if (address !== cover() || tone.hue === latest.hue) return;
      tones.value = [latest, tone];
      // Start with the last tone, so that reopening the page doesn't flash.
      latest = tone;
    },
    { immediate: true },
  );
  return tones;
}
