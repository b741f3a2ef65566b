import { expect, test } from "vitest";
import { routes } from "./routes";

const sources = import.meta.glob<string>(["./**/*.{ts,vue}", "!./**/*.spec.ts"], { query: "?raw", import: "default", eager: true });

test("every page address in the code leads to a page", () => {
  const known = routes.map((route) => `/${route.path}`);
  expect(new Set(known).size).toBe(167);
  // Code may also hold the folder that several pages share.
  const isKnown = (url: string) => known.some((path) => path === url || path.startsWith(`${url}/`));
  const unknown = Object.entries(sources).flatMap(([file, source]) =>
    [...source.matchAll(/["'`](\/pages\/[\w/-]+)/g)].filter(([, url]) => !isKnown(url!)).map(([, url]) => `${file}: ${url}`),
  );
  expect(unknown).toEqual([]);
});
