import { noColour } from "@api/customization";
import type { CustomizationStore } from "@/store/customization";
import { optionAt } from "@/store/customization/design";
import { faceplateModes } from "@/store/customization/state";

/** The properties of the 3D preview. */
export function previewValues(store: CustomizationStore) {
  const isColoured = store.customCurrent === faceplateModes.colour;
  const texturePaths = (!isColoured && store.chosen.faceplate[0]?.image) || "";
  // A colour takes an earlier picture off, which a picture that was removed needs too.
  const bareColour = texturePaths ? "" : noColour;
  return {
    modelPath: store.model?.modeling?.moFile ?? "",
    primaryColour: store.model?.modeling,
    targetMaterialNames: ["a1"],
    texturePaths,
    isRepeat: Boolean(texturePaths) && store.customCurrent === faceplateModes.picture,
    colorPaths: isColoured ? (optionAt(store, "customColorCurrent")?.optionValue ?? "") : bareColour,
    cavityColorPaths: store.chosen.shell[1]?.optionValue ?? "",
    customOpacityCurrent: isColoured ? store.customOpacityCurrent : 0,
    cavityOpacityCurrent: store.cavityOpacityCurrent,
  };
}
