import { expect, test } from "vitest";
import { Operation } from "@api/operation";
import { routes } from "./operations";

const nameOf = ({ method, path }: Operation) => `${method} ${path}`;

const operationsIn = (value: unknown): Operation[] =>
  value instanceof Operation ? [value] : typeof value === "object" ? Object.values(value ?? {}).flatMap(operationsIn) : [];

// `implement` demands a handler for each operation of a family, but nothing makes a family appear in `routes`.
test("every declared operation is served", () => {
  const declared = operationsIn(import.meta.glob(["../api/*.ts", "!**/*.spec.ts", "!**/upload.ts"], { eager: true }));
  const served = new Set(routes.map(({ operation }) => nameOf(operation)));
  expect(declared.map(nameOf).filter((name) => !served.has(name))).toEqual([]);
});
