/*
 * Holds the shop's fixed categories and banners, deriving their picture paths from an object or a
 * banner name.
 */
import type { ProductCategory, ShopBanner } from "@api/shop";
import type { ShopObject } from "../../../art/pictures/shop";

/**
 * The two icons show the same object and differ only in finish: violet when active, mist when
 * inactive.
 */
const category = (id: number, nameEn: string, name: string, object: ShopObject): ProductCategory => ({
  id,
  name,
  nameEn,
  activeIcon: `/media/shop/${object}/violet/icon.png`,
  inactiveIcon: `/media/shop/${object}/mist/icon.png`,
});

export const categories = [
  category(1, "Wireless", "无线耳机", "buds"),
  category(2, "In-ears", "入耳耳机", "earphones"),
  category(3, "Speakers", "音箱", "speaker"),
  category(4, "DACs", "解码耳放", "converter"),
  category(5, "Extras", "配件", "pouch"),
];

export const banners: ShopBanner[] = ["quiet", "artists", "home"].map((name) => ({
  zhImageUrl: `/static/shop/banner-${name}-zh.webp`,
  enImageUrl: `/static/shop/banner-${name}-en.webp`,
}));
