import { getUserProfile } from "@/request/users";
import { isLoggedIn } from "@/storage";

/** The styles and moods that a user has chosen, as dictionary values. */
export interface UserPreferences {
  song_style: string[];
  music_mood_type: string[];
}

export const noPreferences = (): UserPreferences => ({ song_style: [], music_mood_type: [] });

/** The logged-in user's saved choice; an empty one for everybody else. */
export async function loadUserPreferences(): Promise<UserPreferences> {
  if (!isLoggedIn()) return noPreferences();
  try {
    const { userPreferences } = await getUserProfile();
    return { ...noPreferences(), ...(userPreferences && JSON.parse(userPreferences)) };
  } catch (error) {
    console.warn("[tastes] the saved choice could not be read", error);
    return noPreferences();
  }
}
