import { collection } from "../core/records";
import { seededFollows } from "./seed";

export interface Relation {
  relationId: number;
  kind: "follow" | "black";
  userId: number;
  targetUserId: number;
}

export const relations = collection<Relation>("relations", "relationId", () =>
  seededFollows.map(([userId, targetUserId], index) => ({
    relationId: index + 1,
    kind: "follow",
    userId,
    targetUserId,
  })),
);

export function isRelated(kind: Relation["kind"], userId: unknown, targetUserId: unknown): boolean {
  return Boolean(findRelation(kind, userId, targetUserId));
}

export function findRelation(kind: Relation["kind"], userId: unknown, targetUserId: unknown) {
  return relations.find(
    (relation) => relation.kind === kind && relation.userId === Number(userId) && relation.targetUserId === Number(targetUserId),
  );
}

export const countFollows = (test: (relation: Relation) => boolean) =>
  relations.filter((relation) => relation.kind === "follow" && test(relation)).length;
