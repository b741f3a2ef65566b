import type { Finish, ShopObject } from "../../art/pictures/shop";
import { finishes, products } from "./seed/products";

export type Wording = [english: string, chinese: string];

export interface Option {
  name: Wording;
  /** In yuan, on top of the product's price. */
  extra?: number;
}

/** A product has one variant for each finish with each value of its `choice`. */
export interface Product {
  id: number;
  categoryId: number;
  name: Wording;
  subtitle: Wording;
  /** Of the cheapest variant, in yuan. */
  price: number;
  /** What its pictures show. */
  object: ShopObject;
  finishes: Finish[];
  choice?: { name: Wording; options: Option[] };
  /** The pieces of each variant, in their order; 60 where none is named, and null for a combination that isn't made. */
  stock?: (number | null)[];
  /** Pieces sold before the server's own records begin. */
  earlierSales: number;
  story: { heading: Wording; text: Wording };
  facts: Wording[];
}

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
    if (stock === null) return [];
    const title = (language: 0 | 1) => [product.name, ...specs.map(({ value }) => value)].map((words) => words[language]).join(" · ");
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

export const findProduct = (id: unknown) => products.find((product) => String(product.id) === String(id));
export const findVariant = (id: unknown) => variants.find((variant) => String(variant.id) === String(id));
export const skuCodeOf = (variant: Variant) => `VN-${String(variant.id).padStart(5, "0")}`;
