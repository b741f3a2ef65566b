import { type MessageKey, locale, translate } from "@/locale";
import { settings } from "@/settings";

/** A manual's picture in the language of the app. */
export const manualPicture = (name: string) => `${settings.manualPictureFolder}/${name}-${locale.value === "zh-Hans" ? "zh" : "en"}.webp`;

/** The sections that every manual begins with. */
const firstSections: MessageKey[] = [
  "other.productInfoAccessories",
  "other.setupAndFitIllustrations",
  "other.userOperationGuide",
  "other.productParameters",
  "other.faq",
];

export const manualSections = (family: string, lastSections: MessageKey[]) =>
  [...firstSections, ...lastSections].map((title, index) => ({
    title: `${index + 1}.${translate(title)}`,
    image: manualPicture(`${family}-${index + 1}`),
  }));
