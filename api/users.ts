import { type Data, type Id, get, put } from "./operation";

/** What only the user sees of their own account. */
export interface UserProfile {
  userId: number;
  nickName: string;
  avatar: string;
  /** 0: male. 1: female. 2: not disclosed. The server sends it as text, and takes a number too. */
  sex: string | number;
  phonenumber: string;
  email: string;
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
  getUserProfile: get("/system/user/profile").answers<Data<UserProfile> & { userPreferences?: string }>(),
  saveUserProfile: put("/system/user/profile").takes<Partial<UserProfile>>(),
  /** `userPreference` is JSON text of the chosen styles and moods. */
  updateUserPreference: put("/system/user/updateUserPreference").takes<{ userId: Id; userPreference: string }>(),
  getUserDetails: get("/system/user/profile/details").takes<{ userId: Id }>().answers<Data<PublicUser>>(),
};
