import { expect, test } from "vitest";
import { routes } from "./routes";

const sources = import.meta.glob<string>("./**/*.{ts,vue}", { query: "?raw", import: "default", eager: true });

test("every page address in the code leads to a page", () => {
  const known = new Set(routes.map((route) => `/${route.path}`));
  expect(known.size).toBe(167);
  const unknown = Object.entries(sources).flatMap(([file, source]) =>
    [...source.matchAll(/["'`](\/pages\/[\w/-]+)/g)].filter(([, url]) => !known.has(url!)).map(([, url]) => `${file}: ${url}`),
  );
  expect(unknown).toEqual([]);
});
