/*
 * Gives the calls for the user's profile, preferences and account deletion, and fetches a user's
 * details by id.
 */
import { usersApi } from "@api/users";
import type { Id } from "@api/operation";
import { callsOf } from "./calls";

const calls = callsOf(usersApi);

export const { getUserProfile, saveUserProfile, updateUserPreference, requestDeletion, revokeDeletion } = calls;
export const getUserDetails = (userId: Id) => calls.getUserDetails({ userId });
