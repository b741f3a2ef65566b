import { type Data, type Id, get, post, put } from "./operation";

/** What only the user sees of their own account. */
export interface UserProfile {
  userId: number;
  nickName: string;
  avatar: string;
  /** 0: male. 1: female. 2: not disclosed. The server sends it as text, and takes a number too. */
  sex: string | number;
  phonenumber: string;
  email: string;
  /** "0": active. "2": its deletion has been requested. */
  status: string;
}

/** What everybody may see of a user. */
export interface PublicUser {
  user: { userId: number; nickName: string; avatar: string };
  followingCount: number;
  fansCount: number;
  /** The caller follows this user. */
  isUserConcern: boolean;
}

export const usersApi = {
  /** `userPreferences` is the JSON text that `updateUserPreference` has saved. */
  getUserProfile: get("/system/user/profile", "reads").answers<Data<UserProfile> & { userPreferences?: string }>(),
  saveUserProfile: put("/system/user/profile", "repeatable").takes<Partial<UserProfile>>(),
  /** `userPreference` is JSON text of the chosen styles and moods. */
  updateUserPreference: put("/system/user/updateUserPreference", "repeatable").takes<{ userId: Id; userPreference: string }>(),
  /** The account goes on working, and is deleted after 7 days. */
  requestDeletion: post("/system/user/logout", "repeatable").takes<{ userId?: Id }>(),
  revokeDeletion: post("/system/user/revokeCancel", "repeatable"),
  getUserDetails: get("/system/user/profile/details", "reads").takes<{ userId: Id }>().answers<Data<PublicUser>>(),
};
