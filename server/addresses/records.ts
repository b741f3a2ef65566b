import { type Call, refuse } from "../core/operation";
import { collection } from "../core/records";
import { seededAddresses } from "./seed";
import type { Address } from "./types";

export const addresses = collection<Address>("addresses", "addId", () => seededAddresses.map((address) => ({ ...address })));

export const addressesOf = (userId: number) => addresses.filter((address) => address.userId === userId);

export function ownAddress(call: Call, addId: unknown): Address {
  const { userId } = call.requireUser();
  const address = addresses.get(addId);
  if (address?.userId !== userId) refuse("There is no such address", "收货地址不存在", call);
  return address;
}
