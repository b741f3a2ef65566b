/*
 * Extends the address fields of the API with the record's key and its owner.
 */
import type { AddressFields } from "@api/addresses";

export interface Address extends AddressFields {
  addId: number;
  /**
   * Ties the record to a user for the ownership check; the list leaves it out of its replies.
   */
  userId: number;
}
