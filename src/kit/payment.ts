import { definePort } from "./port";

/** The payment sheets of the phone's payment services. */

interface PayPalOrder {
  clientId: string;
  orderId: string;
  /** Where the app is called back, after paying and after cancelling. */
  returnUrl: string;
  cancelUrl: string;
  userAction: "continue";
  currency: string;
  environment: string;
}

/** What the app server has prepared for a sheet. The app reads only PayPal's form. */
export interface PaymentOrders {
  wxpay: object;
  alipay: string;
  paypal: PayPalOrder;
}

export type PaymentProvider = keyof PaymentOrders;

/** A payment that has a sheet. Only the server can tell whether it was paid. */
export interface StartedPayment {
  payType: PaymentProvider;
  /** The payment number, or PayPal's order id. */
  paymentId: string;
}

interface PaymentSheet {
  /** Resolves when the service says that the user has paid; rejects when the user cancels or the service refuses. */
  request<Provider extends PaymentProvider>(
    provider: Provider,
    orderInfo: PaymentOrders[Provider],
  ): Promise<{
    /** PayPal's own answer, as JSON text. */
    rawdata?: string;
  }>;
}

export const paymentSheet = definePort<PaymentSheet>("payment sheet");
