/*
 * Holds the relations, numbered from 1 as they are seeded, and finds one by kind, user and target
 * in that direction only.
 */
import { collection } from "../core/records";
import { seededRelations } from "./seed";
import type { Relation } from "./types";

export const relations = collection<Relation>("relations", "relationId", () =>
  seededRelations.map((relation, index) => ({ ...relation, relationId: index + 1 })),
);

export function isRelated(kind: Relation["kind"], userId: unknown, targetUserId: unknown): boolean {
  return Boolean(findRelation(kind, userId, targetUserId));
}

/**
 * Ids from a path are text, hence the conversion; an undefined one becomes NaN and matches
 * nothing.
 */
export function findRelation(kind: Relation["kind"], userId: unknown, targetUserId: unknown) {
  return relations.find(
    (relation) => relation.kind === kind && relation.userId === Number(userId) && relation.targetUserId === Number(targetUserId),
  );
}

export const countFollows = (test: (relation: Relation) => boolean) =>
  relations.filter((relation) => relation.kind === "follow" && test(relation)).length;
