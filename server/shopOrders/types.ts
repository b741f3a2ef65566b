export interface OrderLine {
  id: number;
  skuId: number;
  quantity: number;
  /** Of one piece when it was ordered, in yuan. */
  price: number;
}

/** Times are in ms since 1970. */
export interface Order {
  orderId: number;
  userId: number;
  orderStatus: number;
  payType: number;
  lines: OrderLine[];
  /** A copy: later changes in the address book don't move a parcel. */
  delivery: { addressId: number; recipientName: string; addressPhone: string; street: string };
  createdAt: number;
  payUntil: number;
  payNo?: string;
  /** When the shop keeper ships it unasked. */
  shipAt?: number;
  deliverySn?: string;
}
