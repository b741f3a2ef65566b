import { isEqual, sumBy, uniq } from "es-toolkit";
import { type CustomDesign, maxLogoLetters, partTypes } from "@api/customization";
import { toCents } from "@api/price";
import { isOwnFile } from "../core/addresses";
import { type Call, address, field, refuse } from "../core/operation";
import { choicesOf, findChoice, findModel, optionValueOf } from "../customization/catalogue";
import type { Choice, Group } from "../customization/types";
import type { Design } from "./types";

/** The options of a checked design, with their records. */
export function choicesIn({ spuId, options }: Design) {
  const model = findModel(spuId)!;
  return options.map(({ optionId, input }) => ({ ...findChoice(model, optionId)!, input }));
}

export const priceOf = (design: Design) =>
  (toCents(findModel(design.spuId)!.basePrice) + sumBy(choicesIn(design), ({ choice }) => toCents(choice.price))) / 100;

/** The design as the wizard restores it. */
export const shownDesign = (design: Design, call: Call): CustomDesign => ({
  spuId: design.spuId,
  categoryId: findModel(design.spuId)!.categoryId,
  customDetail: choicesIn(design).map(({ group, choice, input }) => ({
    typeId: group.typeId,
    optionId: choice.optionId,
    optionValue: input ?? optionValueOf(choice, call),
  })),
});

/** The design as other users get it: a private mold stays chosen, but without its contact. */
export const withoutPhoneNumber = (design: Design): Design => ({
  spuId: design.spuId,
  options: choicesIn(design).map(({ choice, input }) => ({ optionId: choice.optionId, input: choice.input === "phone" ? "" : input })),
});

export const isPhoneNumber = (value: string) => value.length <= 30 && value.replace(/\D/g, "").length >= 4;

const inputChecks: Record<NonNullable<Choice["input"]>, (value: string) => boolean> = {
  picture: isOwnFile,
  letters: (value) => value.trim() !== "" && [...value].length <= maxLogoLetters,
  phone: isPhoneNumber,
};

/** Whether the choices of one part come from one group, and hold one of each of its lists. */
function isWhole(chosen: { group: Group; choice: Choice }[]): boolean {
  const group = chosen[0]?.group;
  if (!group || chosen.some((other) => other.group.head.optionId !== group.head.optionId)) return false;
  return isEqual(chosen.map(({ choice }) => choice.sort).sort(), uniq(choicesOf(group).map(({ sort }) => sort)).sort());
}

const refuseDesign: (call: Call) => never = (call) => refuse("This design is not valid", "定制信息有误", call);

/** The design in an order's body. Of an entry, only the option and what the user filled in are the app's to say. */
export function readDesign(call: Call): Design {
  const { spuId, customDetail } = call.body;
  const model = findModel(spuId);
  if (!model || !Array.isArray(customDetail)) refuseDesign(call);
  const options = customDetail.map((entry) => {
    const { choice } = findChoice(model, field(entry, "optionId")) ?? refuseDesign(call);
    if (!choice.input) return { optionId: choice.optionId };
    const input = address(field(entry, "optionValue"));
    return inputChecks[choice.input](input) ? { optionId: choice.optionId, input } : refuseDesign(call);
  });
  const design = { spuId: model.spuId, options };
  for (const typeId of Object.values(partTypes)) {
    const chosen = choicesIn(design).filter(({ group }) => group.typeId === typeId);
    const isLeftOut = typeId === partTypes.privateMold && !chosen.length;
    if (!isLeftOut && !isWhole(chosen)) refuseDesign(call);
  }
  return design;
}
