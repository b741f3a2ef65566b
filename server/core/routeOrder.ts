import type { Route } from "./implement";

/** The names of parameters don't matter: "/song/:id" and "/song/:songId" match the same requests. */
const patternOf = ({ operation }: Route) => `${operation.method.toUpperCase()} ${operation.path.replace(/:\w+/g, ":")}`;

/** One digit for each segment: 0 when it is fixed, 1 for a parameter. */
const rankOf = ({ operation }: Route) =>
  operation.path
    .split("/")
    .map((segment) => Number(segment.startsWith(":")))
    .join("");

/** Sorts fixed segments before parameters, so that "/song/list" wins over "/song/:songId". Throws on a duplicate route. */
export function inMatchingOrder(routes: Route[]): Route[] {
  const seen = new Set<string>();
  for (const pattern of routes.map(patternOf)) {
    if (seen.has(pattern)) throw new Error(`Two operations are declared as ${pattern}`);
    seen.add(pattern);
  }
  return routes.toSorted((a, b) => rankOf(a).localeCompare(rankOf(b)));
}
