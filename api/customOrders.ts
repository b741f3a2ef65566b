import type { CustomDesign, DesignEntry } from "./customization";
import { type Data, type Id, type Paging, type Rows, get, post } from "./operation";

export const maxRemarkLength = 150;

export interface Dealer {
  deId: Id;
  deName: string;
  /** The address. */
  deAdd: string;
  /** From 0 to 5. */
  deScore: number;
}

export interface PricedDesign {
  spuId: Id;
  customDetail: DesignEntry[];
  /** In yuan, as the user saw it. The server refuses a price that differs from its own. */
  countPrice: number;
}

export interface NewCustomOrder extends PricedDesign {
  addId: Id;
  deId: Id;
  /** The phone number that the staff call to confirm the design. */
  module: string;
  /** The remark. */
  orderDesc?: string;
}

/** `optionValue` is a text or a picture's address; "#" means that nothing was chosen. */
export interface OrderDetail {
  typeName: string;
  optionValue: string;
}

export interface CustomOrder {
  orderId: Id;
  spuName: string;
  deName: string;
  orderStatusDesc: string;
  /** In yuan. */
  totalPrice?: number;
  details?: OrderDetail[];
  createTime: string;
  module?: string;
  recipientName: string;
  province: string;
  city: string;
  district: string;
  street: string;
}

/** Orders of custom earphones. They aren't paid in the app: the staff call the customer. */
export const customOrderApi = {
  getDealerList: get("/music/dealer/list", "reads").answers<Rows<Dealer>>(),
  /** `data` is the new order's id. */
  saveCustomOrder: post("/order-main/saveOrder", "once").takes<NewCustomOrder>().answers<Data<Id>>(),
  /** How many orders all users have placed. */
  getCustomOrderCount: get("/order-main/getOrderList", "reads").answers<{ total: number }>(),
  getMyCustomOrders: get("/order-main/getOrderListByUserId", "reads").takes<Paging>().answers<Rows<CustomOrder>>(),
  getCustomOrder: get("/order-main/getOrderDetail/:orderId", "reads").answers<Data<CustomOrder>>(),
  getOrderDesign: get("/api/order/custom/:orderId", "reads").answers<Data<CustomDesign>>(),
};
