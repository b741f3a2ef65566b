/*
 * Lets users follow and block each other and lists the results. Both kinds are written by one
 * helper, which differs by the kind alone, and a second one lists the targets of either. Writes
 * and anything about blocks go by the signed-in caller, while follows and fans can be listed for
 * whichever user the path names.
 */
import { relationsApi } from "@api/relations";
import { implement } from "../core/implement";
import { type Call, page, refuse } from "../core/operation";
import { type User, users } from "../users/records";
import { findRelation, isRelated, relations } from "./records";
import type { Relation } from "./types";

/** Sets or ends a relation of the caller, whoever the path names as the first user. */
function relate(kind: Relation["kind"], call: Call, wanted: boolean) {
  const { userId } = call.requireUser();
  const target = users.get(call.params.targetUserId);
  if (!target || target.userId === userId) refuse("There is no such user", "用户不存在", call);
  const existing = findRelation(kind, userId, target.userId);
  // Asking twice changes nothing: a second follow adds no duplicate, and ending what isn't there
  // removes nothing.
  if (wanted && !existing) relations.add({ kind, userId, targetUserId: target.userId });
  if (!wanted && existing) relations.remove(existing.relationId);
}

function listOf(kind: Relation["kind"], userId: unknown, query: Call["query"]) {
  const { rows, total } = page(
    relations.filter((relation) => relation.kind === kind && relation.userId === Number(userId)).reverse(),
    query,
  );
  // A target without a user record is left out of the rows.
  return { total, rows: rows.flatMap(({ targetUserId }) => users.get(targetUserId) ?? []).map(asTarget) };
}

const asTarget = (user: User) => ({
  targetUserId: user.userId,
  targetUserAvatar: user.avatar,
  targetUserNickName: user.nickName,
});

/** Who follows whom, and who is blocked. */
export const relationOperations = implement(relationsApi, {
  // Any text but "true" ends the relation.
  setFollow: (call) => relate("follow", call, call.params.follow === "true"),
  setBlacklist: (call) => relate("black", call, call.params.isBlack === "true"),

  getFollowing: ({ params, query }) => listOf("follow", params.userId, query),
  getBlacklist: (call) => listOf("black", call.requireUser().userId, call.query),
  getFollowers: ({ params, query }) => {
    // Fans are the same records read from the other end, the last added first.
    const fans = relations.filter(({ kind, targetUserId }) => kind === "follow" && targetUserId === Number(params.userId));
    const { rows, total } = page(fans.reverse(), query);
    const people = rows.flatMap(({ userId }) => users.get(userId) ?? []);
    return { total, rows: people.map((fan) => ({ userId: fan.userId, userAvatar: fan.avatar, userNickName: fan.nickName })) };
  },
  isBlacklisted: (call) => ({
    data: isRelated("black", call.requireUser().userId, call.params.targetUserId),
  }),
});
