import { type Data, type Id, type Paging, type Rows, get } from "./operation";

export interface ShopBanner {
  zhImageUrl: string;
  enImageUrl: string;
}

export interface ProductCategory {
  id: Id;
  name: string;
  nameEn: string;
  activeIcon: string;
  inactiveIcon: string;
}

/** A product as the shop tab lists it. */
export interface ListedProduct {
  id: Id;
  name: string;
  subtitle: string;
  /** In yuan. */
  price: number;
  mainImage: string;
}

export interface ProductSpu extends ListedProduct {
  /** HTML. */
  detail: string;
  categoryId: Id;
}

/** The value that a variant has for one property, such as "Ivory" for "Colour". */
export interface SkuSpec {
  specId: Id;
  specName: string;
  specValueId: Id;
  specValue: string;
}

/** One variant of a product. */
export interface ProductSku {
  sku: {
    id: Id;
    /** In yuan. */
    price: number | string;
    stock: number;
    /** The part of `stock` that unpaid orders hold. */
    lockStock: number;
    image: string;
    /** The gallery: addresses separated by ",". */
    images: string;
    salesCount: number;
    title: string;
    skuCode: string;
  };
  specs: SkuSpec[];
}

export const shopApi = {
  getShopBanners: get("/product/carousel/app/list", "reads").answers<Data<ShopBanner[]>>(),
  getProductCategories: get("/product/category/list", "reads").takes<Paging>().answers<Rows<ProductCategory>>(),
  /** An empty `categoryId` asks for all products. */
  getProducts: get("/product/spu/list", "reads").takes<{ categoryId: Id; productType: 1 }>().answers<Rows<ListedProduct>>(),
  getProduct: get("/product/spu/:id", "reads").answers<Data<ProductSpu>>(),
  getProductSkus: get("/product/sku/spu/:id", "reads").answers<Data<ProductSku[]>>(),
};
