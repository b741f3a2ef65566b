/*
 * Sends the address book's requests, and rereads the list after a lost insert or delete to see
 * whether the change was made.
 */
import { type AddressFields, addressApi } from "@api/addresses";
import type { Id } from "@api/operation";
import { callsOf, look } from "./calls";
import { findAdded } from "./findAdded";

const calls = callsOf(addressApi);

export const { getAddressList, updateAddress } = calls;

/**
 * A reply without data counts as an empty list.
 */
const readAll = async () => ({ rows: (await getAddressList({}, look)).data ?? [] });

/** The only address of a user may be the default one unasked. */
export const insertAddress = (address: AddressFields) =>
  calls.insertAddress(address, { findOut: findAdded(readAll, { ...address, isDefault: address.isDefault || undefined }, () => ({})) });

/**
 * On an empty list `every` is true, which means deleted.
 */
export const deleteAddress = (addId: Id) =>
  calls.deleteAddress({ addId }, { findOut: async () => (await readAll()).rows.every((address) => address.addId !== addId) });
