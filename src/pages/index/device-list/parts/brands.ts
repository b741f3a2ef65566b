import type { DeviceBrand } from "@api/devices";
import type { Id } from "@api/operation";

export const brandLabel = (brand: DeviceBrand) =>
  String(brand.brandName || brand.name || brand.brandNameEn || brand.nameEn || brand.brandCode || "");

/** The brand that was asked for, else our own, else the first. */
export function findDefaultBrandIndex(brands: DeviceBrand[], brandId?: Id): number {
  const asked = brands.findIndex((brand) => String(brand.brandId) === String(brandId));
  if (asked >= 0) return asked;
  const own = brands.findIndex((brand) => /vornel/i.test(`${brandLabel(brand)} ${brand.brandIcon}`));
  return Math.max(own, 0);
}
