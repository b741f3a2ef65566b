import type { AddressFields } from "@api/addresses";

interface ChosenOption {
  optionId: number;
  /** What the user filled in, on an option that asks for something. */
  input?: string;
}

export interface Design {
  spuId: number;
  options: ChosenOption[];
}

export interface Order extends Design {
  orderId: number;
  userId: number;
  /** In yuan, as it was when the order was placed. */
  totalPrice: number;
  deId: number;
  customizerPhone: string;
  remark: string;
  /** A copy, so that a later change in the address book doesn't move the parcel. */
  delivery: Pick<AddressFields, "recipientName" | "province" | "city" | "district" | "street">;
  /** In epoch ms. */
  createdAt: number;
}
