/*
 * Exercises the address operations through signed-in clients, checking the stored list after each
 * group of calls. The records are reopened before a test, so both tests start from the two seeded
 * addresses, of which the first is the default.
 */
import { beforeEach, expect, test } from "vitest";
import type { DeliveryAddress } from "@api/addresses";
import { openRecords } from "../core/records";
import { ApiClient } from "../testing";

let robin: ApiClient;

beforeEach(async () => {
  openRecords();
  robin = await ApiClient.forUser("13800000001");
});

const list = async (): Promise<DeliveryAddress[]> => (await robin.call("GET /address/list")).data;
const defaults = async () => (await list()).map(({ isDefault }) => isDefault);

test("a new default takes the mark from the old one, and keeps its other fields", async () => {
  const [, second] = await list();
  // The id goes in as text here and as a number in the next test; both must find the record.
  await robin.call("POST /address/updateAdd", { addId: "2", isDefault: 1 });
  expect(await list()).toEqual([expect.objectContaining({ isDefault: 0 }), { ...second, isDefault: 1 }]);
  expect((await robin.call("POST /address/insertAdd", { ...second, isDefault: 1 })).msg).toBe("Address added");
  // Three marks, as the insert added a record: the second address loses the default it had just
  // gained.
  expect(await defaults()).toEqual([0, 0, 1]);
});

test("another user's address, an incomplete one and the last one are left alone", async () => {
  const ben = await ApiClient.forUser("13800000022");
  const replies = [
    await ben.call("POST /address/updateAdd", { addId: 1, street: "Elsewhere" }),
    await ben.call("GET /address/deleteById?addId=1"),
    await robin.call("POST /address/updateAdd", { addId: 1, street: " " }),
    await robin.call("GET /address/deleteById?addId=1"),
    await robin.call("GET /address/deleteById?addId=2"),
  ];
  // In order: two tries on a stranger's address, a street that trims to nothing, an allowed
  // deletion, and the refused deletion of the address that is then the last.
  expect(replies.map(({ code }) => code)).toEqual([500, 500, 500, 200, 500]);
  // Address 2 is left with its 0: deleting the default doesn't hand the mark on.
  expect(await defaults()).toEqual([0]);
});
