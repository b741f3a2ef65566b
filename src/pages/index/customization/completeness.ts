/*
 * Judges a design by a list of checks and returns the text of the first that fails. All conditions
 * are worked out before the search, so each must cope with parts that are missing. The order of
 * the list decides which gap is told: model, contact, faceplate, then logo.
 */
import type { MessageKey } from "@/locale";
import type { CustomizationStore } from "@/store/customization";
import { faceplateModes, logoModes } from "@/store/customization/state";
import { userStore } from "@/store/user";
import { isValidPhone } from "@/utils/formValidation";

/** The text that names the first thing a design lacks; nothing when it is complete. */
export function firstGap(store: CustomizationStore): MessageKey | undefined {
  const { faceplate, logo, privateMold } = store.chosen;
  // Undefined when no private mold is chosen, which passes both contact checks. An empty contact
  // fails both, and is told as missing because that check comes first.
  const contact = privateMold[0]?.optionValue;
  // Spaces alone count as blank. A side that isn't there gives undefined, which is no gap.
  const isBlank = (side: number) => logo[side]?.optionValue.trim() === "";
  const [hasLetters, hasPictures] = [store.logoCurrent === logoModes.letters, store.logoCurrent === logoModes.pictures];
  const checks: [fails: boolean, text: MessageKey][] = [
    [!store.model?.modeling?.moFile || store.dataList.length === 0, "order.waitForModelLoading"],
    [contact === "", "order.step2CustomPrivateMoldNoContact"],
    [contact !== undefined && !isValidPhone(userStore().countryCodeValue, contact), "order.step2CustomPrivateMoldInvalidContact"],
    [store.customCurrent === faceplateModes.picture && !faceplate[0]?.optionValue, "order.step3PanelCustomizationNoGraphics"],
    [store.customCurrent === faceplateModes.preset && faceplate.length === 0, "order.step3NoPresetPanel"],
    [hasLetters && isBlank(0), "other.step4LogoLeftEmpty"],
    [hasLetters && isBlank(1), "other.step4LogoRightEmpty"],
    [hasPictures && isBlank(0), "other.step5LogoLeftGraphicMissing"],
    [hasPictures && isBlank(1), "other.step5LogoRightGraphicMissing"],
  ];
  return checks.find(([fails]) => fails)?.[1];
}
