import type { Finish, ShopObject } from "../../art/pictures/shop";
import type { Wording } from "../core/operation";

interface Option {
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
