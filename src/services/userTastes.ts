import { sessionStore } from "@/store/session";

/** The styles and moods that a user has chosen, as dictionary values. */
export interface UserPreferences {
  song_style: string[];
  music_mood_type: string[];
}

export const noPreferences = (): UserPreferences => ({ song_style: [], music_mood_type: [] });

/** The logged-in user's saved choice. Rejects when it can't be read. */
export async function readUserPreferences(): Promise<UserPreferences> {
  const session = sessionStore();
  await session.loadProfile();
  const saved: Partial<UserPreferences> = JSON.parse(session.userPreferences || "{}");
  return { ...saved, song_style: saved.song_style ?? [], music_mood_type: saved.music_mood_type ?? [] };
}

/** The same for pages that only show it: empty for a visitor and after a failure. */
export const loadUserPreferences = async () => (sessionStore().isLoggedIn ? readUserPreferences().catch(noPreferences) : noPreferences());
