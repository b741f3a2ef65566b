import { type Data, type Id, get, post } from "./operation";

export interface AddressFields {
  recipientName: string;
  /** Without the calling code. */
  phone: string;
  /** As "+86". */
  phoneCode: string;
  province: string;
  city: string;
  district: string;
  street: string;
  /** At most one address of a user is the default. */
  isDefault: 0 | 1;
}

export interface DeliveryAddress extends AddressFields {
  addId: Id;
}

/** The address book. Every change answers with a `msg` that the app shows. */
export const addressApi = {
  getAddressList: get("/address/list", "reads").answers<Data<DeliveryAddress[] | null>>(),
  insertAddress: post("/address/insertAdd", "once").takes<AddressFields>(),
  updateAddress: post("/address/updateAdd", "repeatable").takes<DeliveryAddress | { addId: Id; isDefault: 1 }>(),
  deleteAddress: get("/address/deleteById", "remembered").takes<{ addId: Id }>(),
};
