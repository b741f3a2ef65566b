import { collection } from "./records";

interface Mark<Thing> {
  markId: string;
  userId: number;
  thing: Thing;
}

/** What users have marked or done last, each thing once: hearts, collected videos, played songs, searched words. */
export function marks<Thing extends number | string>(name: string) {
  const records = collection<Mark<Thing>>(name, "markId");
  const idOf = (userId: number | undefined, thing: Thing) => `${userId}:${thing}`;

  return {
    has: (userId: number | undefined, thing: Thing) => Boolean(records.get(idOf(userId, thing))),
    /** Puts the thing first, wherever it stood before. */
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
