/**
 * The first user follows or blocks the second, not the reverse.
 */
export interface Relation {
  relationId: number;
  kind: "follow" | "black";
  userId: number;
  targetUserId: number;
}
