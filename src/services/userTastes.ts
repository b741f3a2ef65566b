import { sessionStore } from "@/store/session";

/** The styles and moods that a user has chosen, as dictionary values. */
export interface UserPreferences {
  song_style: string[];
  music_mood_type: string[];
}

export const noPreferences = (): UserPreferences => ({ song_style: [], music_mood_type: [] });

/** The logged-in user's saved choice; an empty one for everybody else. */
export async function loadUserPreferences(): Promise<UserPreferences> {
  const session = sessionStore();
  if (!session.isLoggedIn) return noPreferences();
  try {
    await session.loadProfile();
    const saved: Partial<UserPreferences> = JSON.parse(session.userPreferences || "{}");
    return { ...saved, song_style: saved.song_style ?? [], music_mood_type: saved.music_mood_type ?? [] };
  } catch (error) {
    console.warn("[tastes] the saved choice could not be read", error);
    return noPreferences();
  }
}
