import { type Color, DoubleSide, LinearFilter, type MeshStandardMaterial, RepeatWrapping, SRGBColorSpace, type Texture } from "three";
import { noColour } from "@api/customization";

/** What the wizard has chosen. An empty text means that the step or the mode says nothing about it. */
export interface Appearance {
  targetMaterialNames: string[];
  texturePaths: string;
  isRepeat: boolean;
  colorPaths: string;
  cavityColorPaths: string;
  customOpacityCurrent: number;
  cavityOpacityCurrent: number;
  /** The shell's colour when `cavityColorPaths` is `noColour`. */
  moColor: string;
}

type Paintable = Pick<MeshStandardMaterial, "name" | "color" | "map" | "opacity" | "transparent" | "depthWrite" | "side" | "needsUpdate">;

const faceplateNames = ["a1", "0222", "088"];
const shellNames = ["a2"];
const defaultPictureTargets = ["0222", "088"];

/** By the position of the chosen opacity in its list. */
const opacities = [1, 0.5, 0.8];

function setOpacity(material: Paintable, code: number) {
  const opacity = opacities[code];
  if (opacity === undefined) return;
  Object.assign(material, { opacity, transparent: opacity < 1, depthWrite: opacity === 1, needsUpdate: true });
}

function paint(material: Paintable, colour: string, opacityCode: number) {
  // "#" alone names no colour.
  if (/^#([\da-f]{3}){1,2}$/i.test(colour)) material.color.set(colour);
  setOpacity(material, opacityCode);
}

/** Dresses the materials of one model. A picture stays on until a colour or another picture replaces it. */
export class Painter {
  /** The picture that is laid or loading. */
  private picture?: { path: string };
  private readonly ownColours: Map<Paintable, Color>;

  constructor(
    private readonly materials: Paintable[],
    private readonly loadTexture: (path: string) => Promise<Texture>,
    private readonly onChange: () => void,
  ) {
    this.ownColours = new Map(materials.map((material) => [material, material.color.clone()]));
  }

  async apply(look: Appearance) {
    if (look.colorPaths && !look.texturePaths) {
      this.removePicture();
      for (const material of this.named(faceplateNames)) paint(material, look.colorPaths, look.customOpacityCurrent);
    }
    if (look.cavityColorPaths) {
      const colour = look.cavityColorPaths === noColour ? look.moColor : look.cavityColorPaths;
      for (const material of this.named(shellNames)) paint(material, colour, look.cavityOpacityCurrent);
    }
    this.onChange();
    if (look.texturePaths && look.texturePaths !== this.picture?.path) await this.layPicture(look);
  }

  /** Also drops a picture that is still loading. */
  removePicture() {
    this.picture = undefined;
    for (const material of this.materials) {
      if (material.map?.userData.isPicture !== true) continue;
      material.map.dispose();
      material.color.copy(this.ownColours.get(material)!);
      Object.assign(material, { map: null, needsUpdate: true });
    }
  }

  private named = (names: string[]) => this.materials.filter((material) => names.includes(material.name));

  private async layPicture({ texturePaths: path, targetMaterialNames, isRepeat }: Appearance) {
    const picture = (this.picture = { path });
    const texture = await this.loadTexture(path).catch(() => undefined);
    if (this.picture !== picture) return texture?.dispose();
    if (!texture) return void (this.picture = undefined);

    Object.assign(texture, { minFilter: LinearFilter, magFilter: LinearFilter, generateMipmaps: false, colorSpace: SRGBColorSpace });
    texture.userData.isPicture = true;
    // A model's v axis runs downwards: either of these shows the picture upright.
    if (isRepeat) {
      texture.wrapS = texture.wrapT = RepeatWrapping;
      texture.repeat.set(1, -1);
    } else texture.flipY = false;

    this.removePicture();
    this.picture = picture;
    for (const material of this.named(faceplateNames)) {
      material.color.copy(this.ownColours.get(material)!);
      setOpacity(material, 0);
    }
    for (const material of this.named(targetMaterialNames.length > 0 ? targetMaterialNames : defaultPictureTargets)) {
      material.color.set("#fff");
      Object.assign(material, { map: texture, side: DoubleSide, needsUpdate: true });
    }
    this.onChange();
  }
}
