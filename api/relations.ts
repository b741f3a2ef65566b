import { type Data, type Paging, type Rows, get, post } from "./operation";

/** A row of the followed or of the blocked users. */
export interface TargetUser {
  targetUserId: number;
  targetUserAvatar: string;
  targetUserNickName: string;
}

export interface Fan {
  userId: number;
  userAvatar: string;
  userNickName: string;
}

export const relationsApi = {
  setFollow: post("/system/relation/follow/:userId/:targetUserId/:follow", "repeatable"),
  setBlacklist: post("/system/relation/blacklist/:userId/:targetUserId/:isBlack", "repeatable"),
  getFollowing: get("/system/relation/following/:userId", "reads").takes<Paging>().answers<Rows<TargetUser>>(),
  getFollowers: get("/system/relation/followers/:userId", "reads").takes<Paging>().answers<Rows<Fan>>(),
  getBlacklist: get("/system/relation/blacklist/:userId", "reads").takes<Paging>().answers<Rows<TargetUser>>(),
  isBlacklisted: get("/system/relation/isBlacklisted/:userId/:targetUserId", "reads").answers<Data<boolean>>(),
};
