/*
 * Holds the address collection, keyed by `addId` and filled from the seed, with the two lookups
 * through which the operations reach it: by owner, and by id with a check of ownership.
 */
import { type Call, requireOwn } from "../core/operation";
import { collection } from "../core/records";
import { seededAddresses } from "./seed";
import type { Address } from "./types";

/**
 * Rows are copied, so editing a record in place can't alter the seed that a later reopening starts
 * from.
 */
export const addresses = collection<Address>("addresses", "addId", () => seededAddresses.map((address) => ({ ...address })));

export const addressesOf = (userId: number) => addresses.filter((address) => address.userId === userId);

/**
 * Takes the id as it arrives from a body or query, unchecked; a missing record is refused with the
 * same words as a stranger's.
 */
export const ownAddress = (call: Call, addId: unknown) =>
  requireOwn(addresses.get(addId), "There is no such address", "收货地址不存在", call);
