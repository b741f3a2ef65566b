import { collection } from "./records";

interface Mark<Thing> {
  markId: string;
  userId: number;
  thing: Thing;
}

/** A set for each user, ordered by recency: favourites, collected videos, played songs, search terms. */
export function marks<Thing extends number | string>(name: string, seed: () => { userId: number; thing: Thing }[] = () => []) {
  const idOf = (userId: number | undefined, thing: Thing) => `${userId}:${thing}`;
  const records = collection<Mark<Thing>>(name, "markId", () => seed().map((mark) => ({ markId: idOf(mark.userId, mark.thing), ...mark })));

  return {
    has: (userId: number | undefined, thing: Thing) => Boolean(records.get(idOf(userId, thing))),
    /** Adds the thing, or moves it to the front. */
    set(userId: number, thing: Thing) {
      records.remove(idOf(userId, thing));
      records.add({ markId: idOf(userId, thing), userId, thing });
    },
    clear: (userId: number, thing: Thing) => records.remove(idOf(userId, thing)),
    newestFirst: (userId: number) =>
      records
        .filter((mark) => mark.userId === userId)
        .map((mark) => mark.thing)
        .reverse(),
    /** How many users have marked the thing. */
    count: (thing: Thing) => records.filter((mark) => mark.thing === thing).length,
  };
}
