/*
 * Offers the calls for following and blocking users unchanged.
 */
import { relationsApi } from "@api/relations";
import { callsOf } from "./calls";

export const { setFollow, setBlacklist, getFollowing, getFollowers, getBlacklist, isBlacklisted } = callsOf(relationsApi);
