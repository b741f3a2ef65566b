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

  watch(userId, () => (profile.value = undefined), { flush: "sync" });

  /** Fetches the profile. A reply that arrives after the user has changed is dropped. */
  async function loadProfile() {
    const askedFor = userId.value;
    const { data } = await getUserProfile();
    if (askedFor === userId.value) profile.value = data ?? undefined;
    return profile.value;
  }

  return { userId, isLoggedIn: computed(() => Boolean(userId.value)), profile, loadProfile };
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
