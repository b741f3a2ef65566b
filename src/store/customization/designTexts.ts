/*
 * Puts the chosen design into words, part by part, and joins the parts in `customShowName`. The
 * texts start from `store.chosen`, so they follow the same modes as the price. For the faceplate
 * and the shell, `wordOf` decides whether an option is shown by its value, which is the default,
 * or by another word such as `optionName` gives.
 */
import { compact } from "es-toolkit";
import { type CustomOption, noColour } from "@api/customization";
import { translate } from "@/locale";
import type { CustomizationStore } from ".";
import { optionAt } from "./design";
import { faceplateModes, logoModes, noFinish } from "./state";

const codeOf = ({ optionValue }: CustomOption) => optionValue;

/** A colour's value is its code, so people read its name instead. */
export const optionName = ({ optionValue, exti }: CustomOption) => (optionValue.startsWith("#") && exti) || optionValue;

/** The colour that a shell colour's value stands for. */
export const shellColourOf = (store: CustomizationStore, value = "") => (value === noColour ? store.model?.modeling?.moColor : value) ?? "";

export function faceplateText(store: CustomizationStore, wordOf = codeOf): string {
  const { faceplate } = store.chosen;
  if (store.customCurrent === faceplateModes.picture) return faceplate.length ? translate("order.leftAndRightPicture") : "";
  // The option that adds no finish, when it is the one selected. The filter below compares by
  // identity, which works because `optionsAt` passes on the state's options uncopied.
  const unnamed = store.customAppearanceCurrent === noFinish && optionAt(store, "customAppearanceCurrent");
  return faceplate
    .filter((option) => option !== unnamed)
    .map(wordOf)
    .join(",");
}

export const shellText = (store: CustomizationStore, wordOf = codeOf) =>
  compact(store.chosen.shell.map((option) => shellColourOf(store, wordOf(option)))).join(",");

export function logoText(store: CustomizationStore): string {
  const [first] = store.chosen.logo;
  if (!first) return "";
  if (store.logoCurrent === logoModes.preset) return first.optionValue;
  // In these two modes `optionValue` holds the user's own text or picture, so a fixed phrase
  // stands in for it.
  return translate(store.logoCurrent === logoModes.letters ? "order.leftAndRightText" : "order.leftAndRightPicture");
}

/** The whole design; each part ends in "；". */
export const customShowName = (store: CustomizationStore) =>
  translate("order.designDescription", {
    series: store.series?.categoryName ?? "",
    model: store.model?.spuName ?? "",
    privateMold: store.getNavName(),
    faceplate: faceplateText(store),
    shell: shellText(store),
    logo: logoText(store),
  });
