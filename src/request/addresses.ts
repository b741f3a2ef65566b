import { type AddressFields, addressApi } from "@api/addresses";
import type { Id } from "@api/operation";
import { callsOf } from "./calls";
import { doneWhen } from "./doneWhen";
import { newRecords } from "./newRecords";

const calls = callsOf(addressApi);

export const { getAddressList, updateAddress } = calls;

const allAddresses = async () => (await getAddressList()).data ?? [];

export async function insertAddress(address: AddressFields) {
  const findNew = await newRecords(allAddresses, ({ addId }) => addId);
  const isAdded = async () => Boolean(await findNew(({ street }) => street === address.street.trim()));
  return calls.insertAddress(address, { findOut: doneWhen(isAdded) });
}

export const deleteAddress = (addId: Id) =>
  calls.deleteAddress({ addId }, { findOut: doneWhen(async () => (await allAddresses()).every((address) => address.addId !== addId)) });
