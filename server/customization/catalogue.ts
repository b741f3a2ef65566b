/*
 * Finds models and their options in the seed data, whether an id comes as a number or as text.
 */
import { type Call, localized } from "../core/operation";
import { optionTreeOf } from "./seed/options";
import { series } from "./seed/series";
import type { Choice, Group, Model } from "./types";

export const models = series.flatMap(({ categoryId, models }) => models.map((model) => ({ ...model, categoryId })));

export const findModel = (spuId: unknown) => models.find((model) => String(model.spuId) === String(spuId));

/**
 * A group without choices, such as the private mold, is itself the choice.
 */
export const choicesOf = (group: Group) => (group.choices.length ? group.choices : [group.head]);

export function findChoice(model: Model, optionId: unknown): { group: Group; choice: Choice } | undefined {
  // The head of a group that has choices is never found, so it can't be ordered.
  for (const group of optionTreeOf(model)) {
    const choice = choicesOf(group).find((candidate) => candidate.optionId === Number(optionId));
    if (choice) return { group, choice };
  }
  return undefined;
}

export const optionValueOf = (choice: Choice, call: Call) => choice.colour ?? localized(...choice.name, call);
