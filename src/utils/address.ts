import type { AddressFields, DeliveryAddress } from "@api/addresses";
import type { Id } from "@api/operation";

type Region = Pick<AddressFields, "province" | "city" | "district">;

/** A city that is a province of its own, such as 上海市, is named once. */
export const regionLine = ({ province, city, district }: Region) => [province, province === city ? "" : city, district].join("");

export const addressLine = (address: Region & { street: string }) => [regionLine(address), address.street].join("");

/** The chosen address, else the default, else the first. */
export function pickAddress(addresses: DeliveryAddress[], chosenId: Id | null): DeliveryAddress | undefined {
  return addresses.find(({ addId }) => String(addId) === String(chosenId)) ?? addresses.find(({ isDefault }) => isDefault) ?? addresses[0];
}
