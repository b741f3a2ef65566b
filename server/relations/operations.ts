import { type User, users } from "../users/records";
import { type Call, type Operations, page, refuse } from "../core/operation";
import { collection } from "../core/records";

interface Relation {
  relationId: number;
  kind: "follow" | "black";
  userId: number;
  targetUserId: number;
}

const seededFollows = [
  [101, 102],
  [102, 101],
  [103, 101],
  [104, 101],
  [105, 102],
  [106, 102],
];

const relations = collection<Relation>("relations", "relationId", () =>
  seededFollows.map(([userId, targetUserId], index) => ({
    relationId: index + 1,
    kind: "follow",
    userId: userId!,
    targetUserId: targetUserId!,
  })),
);

export function isRelated(kind: Relation["kind"], userId: unknown, targetUserId: unknown): boolean {
  return Boolean(findRelation(kind, userId, targetUserId));
}

function findRelation(kind: Relation["kind"], userId: unknown, targetUserId: unknown) {
  return relations.find(
    (relation) => relation.kind === kind && relation.userId === Number(userId) && relation.targetUserId === Number(targetUserId),
  );
}

/** Sets or ends a relation of the caller, whoever the path names as the first user. */
function relate(kind: Relation["kind"], call: Call) {
  const { userId } = call.requireUser();
  const target = users.get(call.params.target);
  if (!target || target.userId === userId) refuse("There is no such user", "用户不存在", call);
  const existing = findRelation(kind, userId, target.userId);
  const wanted = call.params.flag === "true";
  if (wanted && !existing) relations.add({ kind, userId, targetUserId: target.userId });
  if (!wanted && existing) relations.remove(existing.relationId);
}

const count = (test: (relation: Relation) => boolean) =>
  relations.filter((relation) => relation.kind === "follow" && test(relation)).length;

function listOf(kind: Relation["kind"], userId: unknown, query: Call["query"]) {
  const { rows, total } = page(
    relations.filter((relation) => relation.kind === kind && relation.userId === Number(userId)).reverse(),
    query,
  );
  return { total, rows: rows.map(({ targetUserId }) => asTarget(users.get(targetUserId))) };
}

const asTarget = (user?: User) => ({
  targetUserId: user?.userId,
  targetUserAvatar: user?.avatar,
  targetUserNickName: user?.nickName,
});

/** Who follows whom, who is blocked, and what everybody may see of a user. */
export const relationOperations: Operations = {
  "POST /system/relation/follow/:me/:target/:flag": (call) => relate("follow", call),
  "POST /system/relation/blacklist/:me/:target/:flag": (call) => relate("black", call),

  "GET /system/relation/following/:userId": ({ params, query }) => listOf("follow", params.userId, query),
  "GET /system/relation/blacklist/:userId": (call) => listOf("black", call.requireUser().userId, call.query),
  "GET /system/relation/followers/:userId": ({ params, query }) => {
    const fans = relations.filter(({ kind, targetUserId }) => kind === "follow" && targetUserId === Number(params.userId));
    const { rows, total } = page(fans.reverse(), query);
    const people = rows.map(({ userId }) => users.get(userId));
    return { total, rows: people.map((fan) => ({ userId: fan?.userId, userAvatar: fan?.avatar, userNickName: fan?.nickName })) };
  },
  "GET /system/relation/isBlacklisted/:me/:target": (call) => ({
    data: isRelated("black", call.requireUser().userId, call.params.target),
  }),

  "GET /system/user/profile/details": (call) => {
    const user = users.get(call.query.userId);
    if (!user) refuse("There is no such user", "用户不存在", call);
    const { userId, nickName, avatar } = user;
    return {
      data: {
        user: { userId, nickName, avatar },
        followingCount: count((relation) => relation.userId === userId),
        fansCount: count((relation) => relation.targetUserId === userId),
        isUserConcern: isRelated("follow", call.visitor?.userId, userId),
      },
    };
  },
};
