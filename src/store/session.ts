import type { Id } from "@api/operation";
import { defineStore } from "pinia";
import { computed, ref, watch } from "vue";
import type { UserProfile } from "@api/users";
import { getUserProfile } from "@/request/users";
import { storage } from "@/storage";

/** Who is logged in. Whatever keeps a user's data forgets it in `onUserChange`. */
export const sessionStore = defineStore("session", () => {
  /** The empty text for a visitor. */
  const userId = computed(() => storage.get("user-id"));
  /** Missing until `loadProfile` has succeeded for this user. */
  const profile = ref<UserProfile>();

  /** The user's chosen styles and moods as JSON text; it comes with the profile. */
  const userPreferences = ref<string>();

  watch(userId, () => (profile.value = userPreferences.value = undefined), { flush: "sync" });

  /** Fetches the profile. A reply that arrives after the user has changed is dropped. */
  async function loadProfile() {
    const askedFor = userId.value;
    const reply = await getUserProfile();
    if (askedFor === userId.value) {
      profile.value = reply.data ?? undefined;
      userPreferences.value = reply.userPreferences ?? undefined;
    }
    return profile.value;
  }

  /** For pages that also work without the profile: does nothing for a visitor, and never rejects. */
  async function refreshProfile() {
    if (userId.value) await loadProfile().catch(() => undefined);
  }

  return { userId, isLoggedIn: computed(() => Boolean(userId.value)), profile, userPreferences, loadProfile, refreshProfile };
});

/**
 * Runs at once when somebody logs in or out, for as long as the calling store or component lives.
 * `previous` is the empty text when a visitor logs in.
 */
export function onUserChange(handler: (previous: Id) => void) {
  const session = sessionStore();
  watch(
    () => session.userId,
    (_, previous) => handler(previous),
    { flush: "sync" },
  );
}
