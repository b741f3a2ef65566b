import { exampleUser, people } from "../users/seed";
import type { Relation } from "./types";

const me = exampleUser.userId;
const ids = people.map(({ userId }) => userId);
const follow = (userId: number, targetUserId: number) => ({ kind: "follow" as const, userId, targetUserId });

/** Everybody has followers, and no two have quite the same. The example user's follows and fans each fill more than a page. */
export const seededRelations: Omit<Relation, "relationId">[] = [
  ...ids.flatMap((fan) => ids.filter((star) => star !== fan && (fan + 2 * star) % (2 + (star % 5)) !== 0).map((star) => follow(fan, star))),
  ...ids.slice(4, 15).map((star) => follow(me, star)),
  ...ids.slice(0, 13).map((fan) => follow(fan, me)),
  { kind: "black", userId: me, targetUserId: ids.at(-1)! },
];
