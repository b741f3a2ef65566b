/*
 * Checks how the API orders its routes and rejects clashing ones, using small made-up operations
 * in place of the real ones.
 */
import { expect, test } from "vitest";
import { type Operation, get, post } from "@api/operation";
import { createApi } from "./api";

/**
 * The handler replies with the path pattern of its own operation, so a reply tells which route
 * matched.
 */
const serve = (operations: Operation[]) =>
  createApi(operations.map((operation) => ({ operation, handle: () => ({ data: operation.path }) })));

test("a fixed path wins over a parameter, in either order of declaration", async () => {
  const operations = [get("/song/:songId", "reads"), get("/song/list", "reads")];
  // Declared in either order, `/song/list` must not be taken for a song whose id is "list".
  for (const api of [serve(operations), serve(operations.toReversed())]) {
    const matched = async (path: string) => (await (await api.request(path)).json()).data;
    expect([await matched("/song/list"), await matched("/song/7")]).toEqual(["/song/list", "/song/:songId"]);
  }
});

test("two operations with the same method and path throw at start, whatever their parameters are called", () => {
  // The expected message stops at the colon: the parameter's name plays no part in the comparison.
  expect(() => serve([get("/song/:id", "reads"), get("/song/:songId", "reads")])).toThrow("GET /song/:");
  // The same path under another method is no clash.
  expect(() => serve([get("/song/:id", "reads"), post("/song/:id", "once")])).not.toThrow();
});
