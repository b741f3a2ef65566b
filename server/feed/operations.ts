import { feedApi } from "@api/feed";
import { fillingScreen } from "../media/printedPictures";
import { groundOf } from "../../art/pictures/ground";
import { type CallOf, implement } from "../core/implement";
import { keepNewest } from "../core/keepNewest";
import { marks } from "../core/marks";
import { type Call, page } from "../core/operation";
import { isRelated } from "../relations/records";
import { type Song, spreadRecordings, favourites, newest, publicSongs, songRow, songs, tagsOf } from "../songs/records";
import { type Video, collected, videoRow, videos } from "../videos/records";
import { type Scene, scenes } from "./seed";

/** A feed repeats its songs and videos until it is this long. */
const feedLength = 600;
const songsBetweenVideos = 4;

type Entry = { song: Song } | { video: Video };

/** Songs that a user skipped the last time. They rank last. */
const skipped = marks<number>("skipped");

/** Composed feeds are cached, so that they stay stable while a user pages through them. */
const cachedFeeds = new Map<string, Entry[]>();
const mostCached = 500;

const tagsOfVideo = ({ songId }: Video) => {
  const song = songs.get(songId);
  return song ? tagsOf(song) : [];
};

function tasteOf(call: Call): string[] {
  const { song_style = [], music_mood_type = [] } = JSON.parse(call.visitor?.userPreferences ?? "{}");
  return [...song_style, ...music_mood_type];
}

/** The songs and videos that suit a scene, the user's tastes first, without blocked authors. */
function compose(call: Call, scene?: Scene): Entry[] {
  const taste = tasteOf(call);
  const suits = (tags: string[]) => !scene || tags.some((tag) => scene.tags.includes(tag));
  const notBlocked = ({ userId }: { userId: number }) => !isRelated("black", call.visitor?.userId, userId);
  const liking = (song: Song) =>
    skipped.has(call.visitor?.userId, song.songId) ? -1 : tagsOf(song).filter((tag) => taste.includes(tag)).length;

  const feedSongs = newest(publicSongs())
    .filter((song) => suits(tagsOf(song)) && notBlocked(song))
    .toSorted((a, b) => liking(b) - liking(a));
  const feedVideos = videos.filter((video) => suits(tagsOfVideo(video)) && notBlocked(video));
  if (feedSongs.length === 0) return feedVideos.map((video) => ({ video }));

  // Each round starts elsewhere, so that its first songs aren't always the same.
  const rounds = Array.from({ length: Math.ceil(feedLength / feedSongs.length) }, (_, round) => {
    const start = (round * 7) % feedSongs.length;
    return [...feedSongs.slice(start), ...feedSongs.slice(0, start)];
  });
  return spreadRecordings(rounds.flat()).flatMap((song, index): Entry[] => {
    if ((index + 2) % songsBetweenVideos > 0) return [{ song }];
    // From the middle on, so that a video doesn't follow its own song.
    const video = feedVideos[Math.floor(index / songsBetweenVideos + feedVideos.length / 2) % feedVideos.length];
    return video ? [{ song }, { video }] : [{ song }];
  });
}

function feedOf(call: CallOf<typeof feedApi.getPlaylistsByTag>): Entry[] {
  const scene = scenes.find(({ tagId }) => String(tagId) === call.query.tagId);
  const key = `${call.visitor?.userId}:${scene?.tagId}`;
  const kept = Number(call.query.pageNum) > 1 ? cachedFeeds.get(key) : undefined;
  const entries = kept ?? compose(call, scene);
  keepNewest(cachedFeeds, key, entries, mostCached);
  return entries;
}

/** Deleted, withdrawn or blocked since the feed was composed. */
function isGone(entry: Entry, call: Call): boolean {
  const { userId } = "song" in entry ? entry.song : entry.video;
  const isPublished = "song" in entry ? songs.get(entry.song.songId)?.status === 20 : videos.get(entry.video.mvId) !== undefined;
  return !isPublished || isRelated("black", call.visitor?.userId, userId);
}

function feedRow(entry: Entry, call: Call) {
  const me = call.visitor?.userId;
  if ("song" in entry) {
    const { song } = entry;
    return {
      // The small cover stays for the mini player.
      song: { ...songRow(song, call), coverUrl: fillingScreen(song.coverUrl), coverOri: song.coverUrl },
      isFavorite: favourites.has(me, song.songId),
      isConcern: isRelated("follow", me, song.userId),
      bgColor: groundOf(song.coverUrl),
    };
  }
  const { collectionCount, commentCount, ...video } = videoRow(entry.video, call);
  return {
    video: { ...video, collections: collectionCount, comments: commentCount },
    simplifiedSong: { songId: video.songId, title: video.title },
    isFavorite: collected.has(me, video.mvId),
    isConcern: isRelated("follow", me, video.userId),
    bgColor: video.bgColor ?? groundOf(video.mvCover),
  };
}

/** The home feed and its listening modes. */
export const feedOperations = implement(feedApi, {
  getSceneTags: () => ({
    data: scenes.map(({ tagId, tagName, tagNameEn }) => ({ tagId, tagName, tagNameEn, coverUrl: `/media/covers/scene-${tagId}.png` })),
  }),
  getPlaylistsByTag: (call) => {
    const feed = feedOf(call);
    const [first] = page(feed, call.query).rows;
    // The pages before this one keep their length, so that no row is skipped, and this one is filled: the app takes an empty page for the end.
    if (first) feed.push(...feed.splice(feed.indexOf(first)).filter((entry) => !isGone(entry, call)));
    const { rows, total } = page(feed, call.query);
    return { total, rows: rows.map((entry) => feedRow(entry, call)) };
  },

  // Fire and forget: the player also sends it for visitors and for deleted songs.
  updatePreference: ({ visitor, body }) => {
    const songId = Number(body.songId);
    if (!visitor || !songs.get(songId)) return;
    if (body.behaviorType === "SKIP") skipped.set(visitor.userId, songId);
    else skipped.clear(visitor.userId, songId);
  },
});
