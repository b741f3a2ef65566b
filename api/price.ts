/** App and server must reach the same sum, so both count in whole cents. */

/** Halves round upwards; what is no number counts as 0. */
export function toCents(yuan: unknown): number {
  // 1.005 * 100 is 100.49999999999999.
  return Math.round(Number(((Number(yuan) || 0) * 100).toPrecision(15)));
}

/** The price of several pieces, in yuan. */
export const totalPrice = (unitPrice: unknown, quantity: unknown) => (toCents(unitPrice) * (Number(quantity) || 0)) / 100;
