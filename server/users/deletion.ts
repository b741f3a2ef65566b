import { relations } from "../relations/records";
import { users } from "./records";

/** Carries out the deletions that are due. The accounts' tokens stop working, and their numbers and addresses are free again. */
export function deleteDueAccounts() {
  for (const { userId } of users.filter(({ deleteAt = Infinity }) => deleteAt <= Date.now())) {
    users.remove(userId);
    const own = relations.filter((relation) => relation.userId === userId || relation.targetUserId === userId);
    for (const { relationId } of own) relations.remove(relationId);
  }
}
