/*
 * Holds the texts and pictures of the product page and the entry banners. The operations pick the
 * language of each text and number the pictures by their position, so reordering a list changes
 * its ids.
 */
import type { Wording } from "../../core/operation";

/**
 * Each name becomes a path to a wide picture, such as "/media/custom/showcase/tide-wide.png".
 */
export const entryBanners = ["tide", "nebula", "hills"].map((name) => `/media/custom/showcase/${name}-wide.png`);

/**
 * The texts need the type Wording, because a plain array of strings has no fixed length and
 * couldn't be spread into the arguments of localized. In `details`, `satisfies` does this for all
 * entries at once.
 */
export const product = {
  title: ["Vornel Custom In-Ears", "Vornel 定制入耳式耳机"] as Wording,
  introduction: ["Your shape, your colors", "你的耳型，你的配色，手工打造"] as Wording,
  leadTime: ["15 to 20 working days", "15-20 个工作日"] as Wording,
  pictures: ["seam", "nebula", "marble", "walnut"].map((name) => `/media/custom/showcase/${name}.png`),
  /** `picture` lies below the object store's address. */
  details: [
    {
      heading: ["Shaped to one ear: yours", "只为你的耳朵而生"],
      text: [
        "A dealer takes an impression of your ear, and we print the shell from it in skin-safe resin. It seals without pressing, for hours.",
        "经销商为你采集耳印，我们以亲肤树脂打印成型。密闭而不压耳，久戴依然舒适。",
      ],
      picture: "/custom/showcase/abalone-wide.png",
    },
    {
      heading: ["A faceplate like no other", "独一无二的面板"],
      text: [
        "Choose a color, wood or shell, or send a picture of your own. Each plate is lacquered and polished by hand, five times over.",
        "纯色、木纹、贝母，或上传你自己的图案。每一块面板都经过五道手工上漆与抛光。",
      ],
      picture: "/custom/showcase/walnut-wide.png",
    },
    {
      heading: ["Tuned as a pair", "成对调校"],
      text: [
        "Left and right are measured and matched before they leave the workshop. If the fit isn't right, we rework it within 30 days.",
        "左右耳出厂前逐一测量配对。如佩戴不适，30 天内免费修模。",
      ],
      picture: "/custom/showcase/carbon-wide.png",
    },
  ] satisfies { heading: Wording; text: Wording; picture: string }[],
};
