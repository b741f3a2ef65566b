/*
 * Keeps each user's latest searches and suggests popular words. Histories are marks per user, read
 * newest first, and saving one also drops what goes beyond the longest history. Trending words
 * come from the most played public songs, not from what people searched for.
 */
import { sampleSize, uniq } from "es-toolkit";
import { searchApi } from "@api/search";
import { implement } from "../core/implement";
import { marks } from "../core/marks";
import { mostPlayed, publicSongs } from "../songs/records";
import { users } from "../users/records";

const searched = marks<string>("searches");
const longestHistory = 20;
const hotWords = 8;

const asTerms = (words: string[]) => words.map((query) => ({ query }));

/** Titles and authors that many play, in the app's language, so that every word finds something. */
function popularWords(locale: "en" | "zh-Hans"): string[] {
  const played = mostPlayed(publicSongs()).slice(0, 40);
  // Every fourth song adds its author's name before its title.
  const words = played.flatMap((song, index) => (index % 4 === 3 ? [users.get(song.userId)?.nickName ?? "", song.title] : [song.title]));
  // Chinese wants words with a Han character, English those without; empty names drop out.
  return uniq(words).filter((word) => word && /\p{Script=Han}/u.test(word) === (locale !== "en"));
}

/** Search history and trending searches. */
export const searchOperations = implement(searchApi, {
  getSearchHistory: (call) => ({ data: asTerms(searched.newestFirst(call.requireUser().userId).slice(0, longestHistory)) }),
  saveSearchHistory: (call) => {
    const { userId } = call.requireUser();
    const query = String(call.body.query ?? "")
      .trim()
      .slice(0, 100);
    if (query) searched.set(userId, query);
    // With the new one in, the twenty-first and older go.
    for (const old of searched.newestFirst(userId).slice(longestHistory)) searched.clear(userId, old);
  },
  clearSearchHistory: (call) => {
    const { userId } = call.requireUser();
    for (const query of searched.newestFirst(userId)) searched.clear(userId, query);
  },
  getTrendingSearches: ({ query, locale }) => {
    const words = popularWords(locale);
    // sampleSize throws if asked for more than there are, hence the minimum.
    return { data: asTerms(query.random === "true" ? sampleSize(words, Math.min(hotWords, words.length)) : words.slice(0, hotWords)) };
  },
});
