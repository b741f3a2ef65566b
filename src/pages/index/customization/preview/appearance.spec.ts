/*
 * Applies looks to five materials through a `Painter` and compares those that end up different
 * from their start. `model` builds a new painter for each case, with a loader whose textures carry
 * the requested name, so a picture can be recognised in the result. The first group covers colour,
 * opacity and picture in sequence; the others cover pictures that arrive late, fail to load or are
 * replaced.
 */
import { MeshStandardMaterial, Texture } from "three";
import { describe, expect, it, vi } from "vitest";
import { type Appearance, Painter } from "./appearance";

/**
 * Each look is completed from these values and not from the look before it. A second look that
 * gives only targets therefore has no picture and no colour of its own.
 */
const nothing: Appearance = {
  targetMaterialNames: ["a1"],
  texturePaths: "",
  isRepeat: false,
  colorPaths: "",
  cavityColorPaths: "",
  customOpacityCurrent: 0,
  cavityOpacityCurrent: 0,
  moColor: "#123456",
};

function model(load = async (name: string) => Object.assign(new Texture(), { name })) {
  // All start in the same grey. No case expects "gold" to change, so painting it by mistake would
  // fail the comparison.
  const materials = ["a1", "0222", "088", "a2", "gold"].map((name) => new MeshStandardMaterial({ name, color: "#808080" }));
  const painter = new Painter(materials, load, () => undefined);
  return {
    materials,
    apply: (look: Partial<Appearance>) => painter.apply({ ...nothing, ...look }),
    /** The materials that differ from the model file, as "colour opacity picture". */
    changed: () =>
      Object.fromEntries(
        materials
          .map(({ name, color, opacity, map }) => [name, `${color.getHexString()} ${opacity} ${map?.name ?? ""}`.trim()])
          .filter(([, look]) => look !== "808080 1"),
      ),
  };
}

/**
 * A faceplate colour paints these three materials together.
 */
const faceplate = (look: string) => ({ a1: look, "0222": look, "088": look });
/**
 * Opacity choice 1 shows as 0.5, and choice 2 as 0.8 in the cases below.
 */
const red = { colorPaths: "#ff0000", customOpacityCurrent: 1 };

describe("the look of the 3D model", () => {
  // The looks of a row are applied in order to one painter. "#" stands for no colour and leaves an
  // earlier one in place. A picture turns its material white and opaque, because three.js
  // multiplies a texture by the material's colour. The empty result means that the material is
  // back to its starting grey.
  it.each<[string, Partial<Appearance>[], object]>([
    ["a translucent faceplate", [red], faceplate("ff0000 0.5")],
    ["a shell in the model's own colour", [{ cavityColorPaths: "#", cavityOpacityCurrent: 2 }], { a2: "123456 0.8" }],
    ["no colour changes only the opacity", [red, { colorPaths: "#", customOpacityCurrent: 2 }], faceplate("ff0000 0.8")],
    ["an unknown opacity changes only the colour", [red, { colorPaths: "#00f", customOpacityCurrent: 7 }], faceplate("0000ff 0.5")],
    ["a picture isn't tinted by an earlier colour", [red, { ...red, texturePaths: "cat" }], { a1: "ffffff 1 cat" }],
    ["a picture stays on other steps", [{ texturePaths: "cat" }, { targetMaterialNames: ["a2"] }], { a1: "ffffff 1 cat" }],
    ["a colour takes the picture off", [{ texturePaths: "cat" }, red], faceplate("ff0000 0.5")],
    ["no colour takes it off too", [{ texturePaths: "cat" }, { colorPaths: "#" }], {}],
    ["a picture without targets", [{ texturePaths: "cat", targetMaterialNames: [] }], { "0222": "ffffff 1 cat", "088": "ffffff 1 cat" }],
  ])("%s", async (_, looks, expected) => {
    const { apply, changed } = model();
    // Awaited one by one, so that a picture is in place before the next look is applied.
    for (const look of looks) await apply(look);
    expect(changed()).toEqual(expected);
  });

  it.each<[string, Partial<Appearance>, object]>([
    ["picture", { texturePaths: "dog" }, { a1: "ffffff 1 dog" }],
    ["colour", red, faceplate("ff0000 0.5")],
  ])("drops a picture that arrives after a newer %s", async (_, newer, expected) => {
    const { apply, changed } = model(async (name) => {
      // "cat" takes 20 ms and "dog" none, so the older picture arrives last.
      await new Promise((resolve) => setTimeout(resolve, name === "cat" ? 20 : 0));
      return Object.assign(new Texture(), { name });
    });
    // Both are started before either is done; in sequence there would be nothing to drop.
    await Promise.all([apply({ texturePaths: "cat" }), apply(newer)]);
    expect(changed()).toEqual(expected);
  });

  it("keeps the look when a picture doesn't load, and tries it again with the next change", async () => {
    // Only the first call is rejected; later ones load normally.
    const load = vi.fn(async (name: string) => Object.assign(new Texture(), { name })).mockRejectedValueOnce(new Error("offline"));
    const { apply, changed } = model(load);
    await apply(red);
    // The failed load doesn't reject `apply`, and the red look stays although this look names no
    // colour.
    await apply({ texturePaths: "cat" });
    expect(changed()).toEqual(faceplate("ff0000 0.5"));
    // The same look once more: it must not be skipped as unchanged after the failure.
    await apply({ texturePaths: "cat" });
    expect(changed()).toEqual({ a1: "ffffff 1 cat" });
  });

  it("frees a picture that is replaced", async () => {
    const { apply, materials } = model();
    await apply({ texturePaths: "cat" });
    // Taken before the replacement, since `map` holds the other texture afterwards.
    const dispose = vi.spyOn(materials[0]!.map!, "dispose");
    await apply({ texturePaths: "dog" });
    expect(dispose).toHaveBeenCalled();
  });
});
