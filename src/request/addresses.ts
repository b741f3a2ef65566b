import { type AddressFields, addressApi } from "@api/addresses";
import { callsOf } from "./calls";

const calls = callsOf(addressApi);

export const { getAddressList, updateAddress, deleteAddress } = calls;
export const insertAddress = (address: AddressFields) => calls.insertAddress(address);
