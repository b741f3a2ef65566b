import { addressApi } from "@api/addresses";
import { callsOf } from "./calls";

export const { getAddressList, insertAddress, updateAddress, deleteAddress } = callsOf(addressApi);
