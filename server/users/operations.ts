import { usersApi } from "@api/users";
import { implement } from "../core/implement";
import { type Call, localized, ownFile, refuse } from "../core/operation";
import { countFollows, isRelated } from "../relations/records";
import { type User, users } from "./records";

/** What only the user may see of the own record; the password and third-party logins are never sent. */
const own = ({ userId, nickName, avatar, sex, phonenumber, email, status }: User) => ({
  userId,
  nickName,
  avatar,
  sex,
  phonenumber,
  email,
  status,
});

const mostTastes = 10;
const deletionDelay = 7 * 86_400_000;

/** The caller, who may name nobody else in the body. */
function ownerOf(call: Call): User {
  const user = call.requireUser();
  if (call.body.userId !== undefined && Number(call.body.userId) !== user.userId)
    refuse("This is somebody else's account", "不能修改他人的资料", call);
  return user;
}

/** How many styles and moods the text chooses; a text of another form chooses too many. */
function countTastes(preference: unknown): number {
  try {
    const { song_style = [], music_mood_type = [] } = JSON.parse(String(preference));
    const tastes: unknown[] = [song_style, music_mood_type].flat();
    const areLists = Array.isArray(song_style) && Array.isArray(music_mood_type);
    return areLists && tastes.every((taste) => typeof taste === "string") ? tastes.length : Infinity;
  } catch {
    return Infinity;
  }
}

/** The user's own profile and tastes, and what everybody may see of a user. */
export const userOperations = implement(usersApi, {
  getUserProfile: (call) => {
    const user = call.requireUser();
    return { data: own(user), ...(user.userPreferences && { userPreferences: user.userPreferences }) };
  },
  // The app sends the whole record back, but number, address and status change only where they are checked.
  saveUserProfile: (call) => {
    const { userId, nickName, avatar, sex } = ownerOf(call);
    const { body } = call;
    const name = String(body.nickName ?? nickName).trim();
    if (!name) refuse("Enter a nickname", "请输入昵称", call);
    users.update(userId, {
      nickName: name.slice(0, 15),
      avatar: ownFile(body.avatar) || avatar,
      sex: ["0", "1", "2"].find((value) => value === String(body.sex)) ?? sex,
    });
    return { msg: localized("Profile saved", "资料已保存", call) };
  },

  updateUserPreference: (call) => {
    const { userId } = ownerOf(call);
    const { userPreference } = call.body;
    if (countTastes(userPreference) > mostTastes) refuse(`Choose up to ${mostTastes} tags`, `最多选择${mostTastes}个标签`, call);
    users.update(userId, { userPreferences: String(userPreference) });
  },

  requestDeletion: (call) => {
    const { userId, deleteAt = Date.now() + deletionDelay } = ownerOf(call);
    users.update(userId, { status: "2", deleteAt });
  },
  revokeDeletion: (call) => {
    users.update(call.requireUser().userId, { status: "0", deleteAt: undefined });
  },

  getUserDetails: (call) => {
    const user = users.get(call.query.userId);
    if (!user) refuse("There is no such user", "用户不存在", call);
    const { userId, nickName, avatar } = user;
    return {
      data: {
        user: { userId, nickName, avatar },
        followingCount: countFollows((relation) => relation.userId === userId),
        fansCount: countFollows((relation) => relation.targetUserId === userId),
        isUserConcern: isRelated("follow", call.visitor?.userId, userId),
      },
    };
  },
});
