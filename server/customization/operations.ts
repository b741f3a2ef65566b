/*
 * Serves what the design wizard and the product page show: models by series, the options of one
 * model, banners and the product itself. Everything is read from the seed data and put into the
 * caller's language on each request. Option ids and prices come from the same tree that orders are
 * checked against.
 */
import { type CustomOption, customizationApi } from "@api/customization";
import { implement } from "../core/implement";
import { type Call, localized, refuse } from "../core/operation";
import { findModel, models, optionValueOf } from "./catalogue";
import { optionTreeOf } from "./seed/options";
import { entryBanners, product } from "./seed/product";
import { series } from "./seed/series";
import type { Choice } from "./types";

function shownOption(typeId: number, choice: Choice, call: Call): CustomOption {
  const { optionId, price, sort, image = "" } = choice;
  // A colour sends its value as optionValue and its name here: "#23202f" with "Ink". Other options
  // have their name in optionValue already.
  const exti = choice.colour ? localized(...choice.name, call) : "";
  return { typeId, optionId, optionValue: optionValueOf(choice, call), price, sort, image, exti };
}

/**
 * Details keep their picture paths without a prefix, so it is added here:
 * "/custom/showcase/walnut-wide.png" becomes "/prod-api/custom/showcase/walnut-wide.png".
 */
const detailsHtml = (call: Call) =>
  product.details
    .map(
      ({ heading, text, picture }) =>
        `<h3>${localized(...heading, call)}</h3><p>${localized(...text, call)}</p><img src="/prod-api${picture}" width="900" height="600" alt="">`,
    )
    .join("");

export const customizationOperations = implement(customizationApi, {
  // A model's picture is named after its colour without the "#", so a new colour needs a new file.
  getCustomCategories: (call) => ({
    data: series.map(({ categoryId, name, models }) => ({
      categoryId,
      categoryName: localized(...name, call),
      customSpuList: models.map((model) => ({
        spuId: model.spuId,
        spuName: localized(...model.name, call),
        basePrice: model.basePrice,
        imgUrl: `/custom/models/${model.shape}/${model.colour.slice(1)}.png`,
        description: localized(...model.description, call),
        modeling: { moFile: `/static/models/${model.shape}.glb`, moColor: model.colour },
      })),
    })),
  }),

  getCustomOptions: (call) => {
    const model = findModel(call.query.spuId) ?? refuse("There is no such model", "型号不存在", call);
    // A group without choices gives an empty secondLevel; its firstLevel is then the option to
    // order.
    return {
      data: optionTreeOf(model).map(({ typeId, head, choices }) => ({
        firstLevel: shownOption(typeId, head, call),
        secondLevel: choices.map((choice) => shownOption(typeId, choice, call)),
      })),
    };
  },

  getCarouselList: () => ({ data: entryBanners.map((imageUrl, index) => ({ id: index + 1, imageUrl })) }),

  // There is a single product, and its price is the lowest base price of all models.
  getCustomizeList: (call) => ({
    rows: [
      {
        zId: 1,
        zTitel: localized(...product.title, call),
        zPrice: Math.min(...models.map((model) => model.basePrice)),
        zIntroduce: localized(...product.introduction, call),
        zLead: localized(...product.leadTime, call),
        zDesc: detailsHtml(call),
        banners: product.pictures.map((imgUrl, index) => ({ id: index + 1, imgUrl })),
      },
    ],
    total: 1,
  }),
});
