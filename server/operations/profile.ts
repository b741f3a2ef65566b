import { type User, users } from "../accounts";
import type { Operations } from "../operation";

/** What only the user may see of the own record; the password and accounts elsewhere stay here. */
const own = ({ userId, nickName, avatar, sex, phonenumber, email, status }: User) => ({
  userId,
  nickName,
  avatar,
  sex,
  phonenumber,
  email,
  status,
});

/** The user's own profile. */
export const profile: Operations = {
  "GET /system/user/profile": (call) => {
    const user = call.requireUser();
    return { data: own(user), ...(user.userPreferences && { userPreferences: user.userPreferences }) };
  },
  // The app sends the whole record back, but number, address and status change only where they are checked.
  "PUT /system/user/profile": (call) => {
    const { userId, nickName, avatar, sex } = call.requireUser();
    const { body } = call;
    users.update(userId, {
      nickName: String(body.nickName || nickName).slice(0, 15),
      avatar: String(body.avatar || avatar),
      sex: String(body.sex ?? sex),
    });
  },
};
