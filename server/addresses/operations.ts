/*
 * Lists, adds, changes and deletes the addresses of the signed-in user. A write first settles
 * whose record it is, then turns the body into a full set of checked fields, saves it, and finally
 * clears the default mark elsewhere. Refusals come before the write, so a refused call leaves the
 * records as they were.
 */
import { omit } from "es-toolkit";
import { type AddressFields, addressApi } from "@api/addresses";
import { implement } from "../core/implement";
import { type Call, localized, refuse, text } from "../core/operation";
import { addresses, addressesOf, ownAddress } from "./records";
import type { Address } from "./types";

/** The address in a body; a change keeps what it doesn't name. */
function fieldsOf(call: Call, before?: Address): AddressFields {
  // The body is spread last and wins over the stored values. With only a new street given, the
  // city comes from `before`; on an insert there is no `before`, so a missing line is refused.
  const given = { ...before, ...call.body };
  const line = (name: keyof AddressFields, longest = 50) =>
    text(given[name], longest).trim() || refuse("The address is incomplete", "收货地址不完整", call);
  // Fields are picked by name, so a `userId` or `addId` in the body can't reach the record.
  return {
    recipientName: line("recipientName"),
    phone: line("phone", 30),
    phoneCode: text(given.phoneCode, 6) || "+86",
    province: line("province"),
    city: line("city"),
    district: line("district"),
    street: line("street", 200),
    isDefault: Number(given.isDefault) === 1 ? 1 : 0,
  };
}

/**
 * Runs after the save, with the saved record, which it must skip or the new default would lose its
 * own mark. Saving a non-default changes nothing else, so a user may have no default at all.
 */
function keepOneDefault(saved: Address) {
  if (!saved.isDefault) return;
  for (const other of addressesOf(saved.userId)) {
    if (other.isDefault && other.addId !== saved.addId) addresses.update(other.addId, { isDefault: 0 });
  }
}

export const addressOperations = implement(addressApi, {
  getAddressList: (call) => ({ data: addressesOf(call.requireUser().userId).map((address) => omit(address, ["userId"])) }),

  insertAddress: (call) => {
    keepOneDefault(addresses.add({ userId: call.requireUser().userId, ...fieldsOf(call) }));
    return { msg: localized("Address added", "地址已添加", call) };
  },

  updateAddress: (call) => {
    const address = ownAddress(call, call.body.addId);
    // `ownAddress` has just found this id, hence the assertion that the update returns a record.
    keepOneDefault(addresses.update(address.addId, fieldsOf(call, address))!);
    return { msg: localized("Address saved", "地址已保存", call) };
  },

  deleteAddress: (call) => {
    const { addId, userId } = ownAddress(call, call.query.addId);
    // Counted for the owner of the address, before the removal: 1 means that this is the last one.
    if (addressesOf(userId).length === 1) refuse("Keep at least one address", "请至少保留一个地址", call);
    addresses.remove(addId);
    return { msg: localized("Address deleted", "地址已删除", call) };
  },
});
