/*
 * Holds the drawing styles as plain data. The drawing store maps them to its `styleList`,
 * translating the title and building the picture's path from the sample number, while value and
 * prompt pass through unchanged. The image form starts with style 1, so an entry with that value
 * has to exist.
 */
import type { MessageKey } from "@/locale";

/**
 * Values must stay unique and keep their meaning: giving one to another style would change what a
 * stored drawing refers to.
 */
export interface DrawingStyle {
  /** Stored drawings carry it. */
  value: number;
  /**
   * A key instead of a text, because the store translates it inside a computed.
   */
  title: MessageKey;
  /** The number of its sample picture. */
  sample: number;
  /** What the picture service is told. */
  prompt: string;
}

/**
 * The store keeps this order. A value is not an index, since value 1 sits at index 0. Sample
 * numbers don't simply follow the values either: style 1 uses 24, while styles 2 to 10 use 15 to
 * 23, so style 2 shows `15.png`. The prompts are fixed English, whatever the app's language, and
 * each one asks for a 1:1 ratio itself.
 */
export const styles: DrawingStyle[] = [
  {
    value: 1,
    title: "other.styleRandomBlindBox",
    sample: 24,
    prompt:
      "random style, 1:1 ratio, surprising technique, mixed media, playful lighting, unexpected palette, bold shapes, varied textures, collectible look, polished finish",
  },
  {
    value: 2,
    title: "other.styleRealisticPhoto",
    sample: 15,
    prompt:
      "realistic photography, 1:1 ratio, prime lens, shallow depth of field, natural light, soft shadows, true colours, lifelike textures, fine grain, sharp focus",
  },
  {
    value: 3,
    title: "other.styleVintageOldManga",
    sample: 16,
    prompt:
      "vintage old manga, 1:1 ratio, hand-inked lines, screentone shading, cross-hatching, hard light, faded sepia, yellowed paper, print grain, nostalgic finish",
  },
  {
    value: 4,
    title: "other.styleChinese3D",
    sample: 17,
    prompt:
      "Chinese style 3D, 1:1 ratio, sculpted forms, traditional ornament, misty light, jade green, gold accents, silk textures, porcelain sheen, elegant finish",
  },
  {
    value: 5,
    title: "other.styleCartoonC4D",
    sample: 18,
    prompt:
      "cartoon C4D, 1:1 ratio, rounded modelling, toy proportions, studio lighting, soft shadows, candy colours, smooth plastic, clean background, glossy finish",
  },
  {
    value: 6,
    title: "other.styleGhibli",
    sample: 19,
    prompt:
      "Ghibli style, 1:1 ratio, hand-painted animation, gentle outlines, warm daylight, lush greens, clear skies, watercolour textures, quiet mood, storybook finish",
  },
  {
    value: 7,
    title: "other.styleRealSceneIllustration",
    sample: 20,
    prompt:
      "real scene illustration, 1:1 ratio, drawn figures, photographic setting, clean line work, afternoon light, warm colours, gouache textures, everyday detail, editorial finish",
  },
  {
    value: 8,
    title: "other.style3DPolaroid",
    sample: 21,
    prompt:
      "3D Polaroid style, 1:1 ratio, white instant frame, subject leaving the frame, miniature depth, soft flash, pastel colours, paper texture, slight vignette, matte finish",
  },
  {
    value: 9,
    title: "other.styleCGRendering",
    sample: 22,
    prompt:
      "CG rendering, 1:1 ratio, ray tracing, detailed modelling, volumetric light, rim light, cool colours, physical materials, crisp reflections, cinematic finish",
  },
  {
    value: 10,
    title: "other.style3DCartoon",
    sample: 23,
    prompt:
      "3D cartoon, 1:1 ratio, stylised modelling, expressive faces, bright key light, soft bounce light, vivid colours, velvety surfaces, cheerful mood, feature-film finish",
  },
];
