/*
 * Expands the seeded products into the variants that can be ordered, once, when the module loads.
 * Ids and stock both follow a combination's position, so reordering finishes or options gives
 * existing ids another meaning.
 */
import type { Finish } from "../../art/pictures/shop";
import { finishes, products } from "./seed/products";
import type { Wording } from "../core/operation";
import type { Product } from "./types";

export interface Variant {
  id: number;
  product: Product;
  price: number;
  /** Before any order of the server's records. */
  stock: number;
  title: Wording;
  gallery: string[];
  specs: { id: number; name: Wording; valueId: number; value: Wording }[];
}

export const pictureOf = (product: Product, finish: Finish, view: string) => `/media/shop/${product.object}/${finish}/${view}.jpg`;

function variantsOf(product: Product): Variant[] {
  const { choice } = product;
  // Finishes form the outer loop and options the inner one: with three options, positions 0 to 2
  // belong to the first finish.
  const combinations = product.finishes.flatMap((finish, finishIndex) => {
    const colour = { id: 1, name: ["Colour", "颜色"] as Wording, valueId: 101 + finishIndex, value: finishes[finish] };
    if (!choice) return [{ finish, extra: 0, specs: [colour] }];
    return choice.options.map(({ name, extra = 0 }, index) => ({
      finish,
      extra,
      specs: [colour, { id: 2, name: choice.name, valueId: 201 + index, value: name }],
    }));
  });
  return combinations.flatMap(({ finish, extra, specs }, index) => {
    const stock = product.stock?.[index];
    // Has to come before the `??` below, which would turn null into 60. The position still counts,
    // so later variants keep their ids.
    if (stock === null) return [];
    const title = (language: 0 | 1) => [product.name, ...specs.map(({ value }) => value)].map((words) => words[language]).join(" · ");
    // Product 11's first combination gets 1101, product 1's fifth 105. This leaves room for 99
    // combinations per product.
    return {
      id: product.id * 100 + index + 1,
      product,
      price: product.price + extra,
      stock: stock ?? 60,
      title: [title(0), title(1)],
      gallery: ["front", "close", "evening"].map((view) => pictureOf(product, finish, view)),
      specs,
    };
  });
}

export const variants = products.flatMap(variantsOf);

/**
 * Compared as text, so that an id from a path matches as well as a number.
 */
export const findProduct = (id: unknown) => products.find((product) => String(product.id) === String(id));
export const findVariant = (id: unknown) => variants.find((variant) => String(variant.id) === String(id));
export const skuCodeOf = (variant: Variant) => `VN-${String(variant.id).padStart(5, "0")}`;
