/*
 * Holds the route table against the page files, the addresses written in the code and the
 * simulator's examples.
 */
import { expect, test } from "vitest";
import { routes } from "./routes";
import { examples } from "./simulator/examples";

/**
 * Raw source text by path. Specs are left out, so addresses in tests aren't checked.
 */
const sources = import.meta.glob<string>(["./**/*.{ts,vue}", "!./**/*.spec.ts"], { query: "?raw", import: "default", eager: true });

test("every page address in the code leads to a page", () => {
  const known = routes.map((route) => `/${route.path}`);
  // A path whose first index is lower than its own is a duplicate.
  expect(known.filter((path, index) => known.indexOf(path) < index)).toEqual([]);
  // Code may also hold the folder that several pages share.
  const isKnown = (url: string) => known.some((path) => path === url || path.startsWith(url.endsWith("/") ? url : `${url}/`));
  // The pattern stops at a query or at `${`, so only the fixed beginning of an address is
  // compared.
  const unknown = Object.entries(sources).flatMap(([file, source]) =>
    [...source.matchAll(/["'`](\/pages\/[\w/-]+)/g)].filter(([, url]) => !isKnown(url!)).map(([, url]) => `${file}: ${url}`),
  );
  expect(unknown).toEqual([]);
});

test("every route has its page and an example address", () => {
  const paths = routes.map(({ path }) => path);
  expect(paths.filter((path) => !(`./${path}.vue` in sources))).toEqual([]);
  expect(paths.filter((path) => !examples.some((address) => address.split("?")[0] === `/${path}`))).toEqual([]);
});
