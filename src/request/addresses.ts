import { type AddressFields, addressApi } from "@api/addresses";
import { callsOf, once } from "./calls";

const calls = callsOf(addressApi);

export const { getAddressList, updateAddress, deleteAddress } = calls;
export const insertAddress = (address: AddressFields) => calls.insertAddress(address, once);
