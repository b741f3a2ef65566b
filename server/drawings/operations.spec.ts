/*
 * Checks that drawings stay private to their user, with two signed-in users and a visitor who
 * calls the same operations.
 */
import { expect, test } from "vitest";
import { ApiClient } from "../testing";

test("a drawing is listed, shown and deleted only for its user", async () => {
  const [owner, other] = [await ApiClient.forUser("13900220001"), await ApiClient.forUser("13900220002")];
  const drawing = { taskType: "image_to_image", inputImageUrl: "https://a.example/1.png", paramet: { referenceImage: "x", styleValue: 4 } };
  // The body claims the other user's id, yet the drawing has to land with the caller.
  await owner.call("POST /generation", { ...drawing, userId: other.userId });
  const [{ id }] = (await owner.call("GET /generation/listByUserId")).rows;

  expect((await other.call("GET /generation/listByUserId")).rows).toEqual([]);
  // A signed-in stranger gets 500, a visitor without a session 401.
  for (const method of ["GET", "DELETE"]) {
    expect((await other.call(`${method} /generation/${id}`)).code).toBe(500);
    expect((await new ApiClient().call(`${method} /generation/${id}`)).code).toBe(401);
  }
  expect((await owner.call(`GET /generation/${id}`)).data).toEqual({ id, ...drawing });
  await owner.call(`DELETE /generation/${id}`);
  expect((await owner.call("GET /generation/listByUserId")).total).toBe(0);
});
