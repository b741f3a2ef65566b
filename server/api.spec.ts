import { expect, test } from "vitest";
import { type Operation, get, post } from "@api/operation";
import { createApi } from "./api";

const serve = (operations: Operation[]) =>
  createApi(operations.map((operation) => ({ operation, handle: () => ({ data: operation.path }) })));

test("a fixed path wins over a parameter, in either order of declaration", async () => {
  const operations = [get("/song/:songId"), get("/song/list")];
  for (const api of [serve(operations), serve(operations.toReversed())]) {
    const matched = async (path: string) => (await (await api.request(path)).json()).data;
    expect([await matched("/song/list"), await matched("/song/7")]).toEqual(["/song/list", "/song/:songId"]);
  }
});

test("two operations with the same method and path throw at start, whatever their parameters are called", () => {
  expect(() => serve([get("/song/:id"), get("/song/:songId")])).toThrow("GET /song/:");
  expect(() => serve([get("/song/:id"), post("/song/:id")])).not.toThrow();
});
