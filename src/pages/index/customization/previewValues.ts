import { noColour } from "@api/customization";
import type { CustomizationStore } from "@/store/customization";
import { optionAt } from "@/store/customization/design";
import { faceplateModes } from "@/store/customization/state";
import type { StepKey } from "./steps";

/** The properties of the 3D preview. */
export function previewValues(store: CustomizationStore, step: StepKey) {
  const isColoured = store.customCurrent === faceplateModes.colour;
  const picture = (!isColoured && store.chosen.faceplate[0]?.image) || "";
  // On the shell's step the picture would be laid on the shell. The faceplate keeps the one it has.
  const texturePaths = step === "cavity" ? "" : picture;
  // A colour takes an earlier picture off, which a picture that was removed needs too.
  const bareColour = picture ? "" : noColour;
  return {
    modelPath: store.model?.modeling?.moFile ?? "",
    primaryColour: store.model?.modeling,
    targetMaterialNames: [step === "cavity" ? "a2" : "a1"],
    texturePaths,
    isRepeat: Boolean(texturePaths) && store.customCurrent === faceplateModes.picture,
    colorPaths: isColoured ? (optionAt(store, "customColorCurrent")?.optionValue ?? "") : bareColour,
    cavityColorPaths: store.chosen.shell[1]?.optionValue ?? "",
    customOpacityCurrent: isColoured ? store.customOpacityCurrent : 0,
    cavityOpacityCurrent: store.cavityOpacityCurrent,
  };
}
