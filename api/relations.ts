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
  setFollow: post("/system/relation/follow/:userId/:targetUserId/:follow"),
  setBlacklist: post("/system/relation/blacklist/:userId/:targetUserId/:isBlack"),
  getFollowing: get("/system/relation/following/:userId").takes<Paging>().answers<Rows<TargetUser>>(),
  getFollowers: get("/system/relation/followers/:userId").takes<Paging>().answers<Rows<Fan>>(),
  getBlacklist: get("/system/relation/blacklist/:userId").takes<Paging>().answers<Rows<TargetUser>>(),
  isBlacklisted: get("/system/relation/isBlacklisted/:userId/:targetUserId").answers<Data<boolean>>(),
};
