/*
 * Answers the song operations: saving, listing, searching, publishing and deleting songs, counting
 * plays and timing lyrics. implement ties each handler to its entry in songsApi. Handlers that
 * need an account or the song's author settle that first, through requireUser or ownSong, and only
 * then change the records. Songs go out through songPage or songRow. Code after a refuse relies on
 * it not returning.
 */
import { songsApi, tiers } from "@api/songs";
import { removeCommentsOn } from "../comments/records";
import { type CallOf, implement } from "../core/implement";
import { type Call, address, field, refuse, requireOwn, text } from "../core/operation";
import { timeText } from "../core/times";
import { keepFile } from "../media/uploads";
import { moods, styles } from "./tags";
import { users } from "../users/records";
import { linesOf, toLrc } from "./lyrics";
import { type Song, countPlay, mayPlay, mostPlayed, newest, publicSongs, songFor, songPage, songRow, songs, tagsOf } from "./records";

/** A song that the caller has made. */
const ownSong = (call: Call, songId: unknown) => requireOwn(songs.get(songId), "This isn't one of your songs", "这不是你创作的歌曲", call);

/** Only a song with timed lyrics can be covered or made into a video. */
const hasTimedWords = (song: Song) =>
  Boolean(song.clipId && song.lyric && song.lyric !== "[Instrumental]" && song.lyricsTimeline && song.lyricsTimeline !== "[]");

/** Saves a finished song. Idempotent by `clipId`, since the app retries when a reply is lost. */
function saveSong(call: CallOf<typeof songsApi.saveSong>) {
  const { userId } = call.requireUser();
  const { body } = call;
  if (!text(body.title).trim() || !text(body.fileUrl)) refuse("A song needs a title and a recording", "歌曲缺少歌名或音频", call);
  // An unknown songType becomes 0, any status but 30 becomes 20, and a clipDuration that is
  // negative or no number becomes 0.
  const song = {
    userId,
    title: text(body.title, 100).trim(),
    fileUrl: address(body.fileUrl),
    ...(text(body.fileUrlWav) && { fileUrlWav: address(body.fileUrlWav) }),
    coverUrl: address(body.coverUrl),
    lyric: text(body.lyric, 20_000),
    lyricsTimeline: text(body.lyricsTimeline, 100_000),
    lyricsUrl: address(body.lyricsUrl),
    style: text(body.style),
    moodScene: text(body.moodScene),
    clipId: text(body.clipId),
    clipDuration: Math.max(Number(body.clipDuration) || 0, 0),
    songType: [0, 1, 2].find((type) => type === body.songType) ?? 0,
    status: body.status === 30 ? 30 : 20,
    aiFlag: "AIGC",
  };
  // Matches only the caller's own songs. A song without a clipId matches none, so each save of it
  // adds another.
  const known = song.clipId && songs.find((other) => other.userId === userId && other.clipId === song.clipId);
  // A retry keeps the first createTime, and with it the song's place among the newest.
  const saved = known ? songs.update(known.songId, song)! : songs.add({ ...song, createTime: timeText() });
  return { data: saved.songId };
}

function getCreatedSongs(call: CallOf<typeof songsApi.getCreatedSongs>) {
  const { userId } = call.requireUser();
  const own = newest(songs.filter((song) => song.userId === userId && (!call.query.selectMusic || hasTimedWords(song))));
  // Filters the sorted list, so each tier stays newest first. The counts cover the whole tier, the
  // pages only the part that the call asks for.
  const ofTier = (tier: number) => own.filter((song) => song.songType === tier);
  return {
    data: {
      typeCountMap: Object.fromEntries(tiers.map((_, tier) => [tier, ofTier(tier).length])),
      minimalPage: songPage(ofTier(0), call),
      advancedPage: songPage(ofTier(1), call),
      professionalPage: songPage(ofTier(2), call),
    },
  };
}

/** Finds songs by title and by author; titles that begin with the words come first. */
function searchSongs(call: CallOf<typeof songsApi.searchSongs>) {
  // NFKC turns full-width letters into plain ones, so "ＴＩＤＥ" and "tide" compare equal.
  const plain = (value?: string) => (value ?? "").normalize("NFKC").toLowerCase().replace(/\s+/g, " ").trim();
  const words = plain(call.query.keyword);
  const place = (song: Song) => {
    const title = plain(song.title);
    // The index of the first match is the rank: "tide" gives 0 for "Tide Song", 1 for "Low Tide",
    // 2 for an author's name and -1 for no match.
    return [title.startsWith(words), title.includes(words), plain(users.get(song.userId)?.nickName).includes(words)].indexOf(true);
  };
  const found = mostPlayed(publicSongs()).map((song) => ({ song, place: place(song) }));
  // toSorted is stable, so within one place the order of mostPlayed remains.
  const ranked = found.filter((entry) => entry.place >= 0).toSorted((a, b) => a.place - b.place);
  return songPage(
    ranked.map((entry) => entry.song),
    call,
  );
}

/** Songs, and the styles and moods that they are tagged with. */
export const songOperations = implement(songsApi, {
  saveSong,
  getCreatedSongs,
  searchSongs,

  getSongs: (call) => {
    const { userId } = call.query;
    if (!userId) return songPage(mostPlayed(publicSongs()), call);
    // Authors also get their own private songs here; others get the public ones.
    const visible = songs.filter((song) => song.userId === Number(userId) && mayPlay(song, call.visitor));
    return songPage(newest(visible), call);
  },

  getSongsByTag: (call) =>
    songPage(mostPlayed(publicSongs().filter((song) => tagsOf(song).includes(call.query.dictValue ?? ""))), call, 30),

  setSongStatus: (call) => {
    const song = ownSong(call, call.body.songId);
    const { status } = call.body;
    if (status !== 20 && status !== 30) refuse("A song is either public or private", "歌曲只能设为公开或私密", call);
    songs.update(song.songId, { status });
  },

  deleteCreatedSongs: (call) => {
    // Anything but an array counts as an empty list, which deletes nothing.
    const songIds: unknown[] = Array.isArray(call.body.songIds) ? call.body.songIds : [];
    // All or none: another user's song in the list refuses the whole call.
    for (const { songId } of songIds.map((id) => ownSong(call, id))) {
      songs.remove(songId);
      removeCommentsOn("song", songId);
    }
  },

  // Needs no account, and an unknown song is passed over without a refusal.
  recordPlay: ({ params }) => {
    const song = songs.get(params.songId);
    if (song) countPlay(song.songId);
  },

  processLyrics: (call) => {
    call.requireUser();
    const lines = linesOf(field(call.body.lyricsData, "aligned_words"));
    // linesOf returns no lines when it gets no array, or no word with text and finite times.
    if (lines.length === 0) refuse("The words carry no times", "歌词缺少时间信息", call);
    return { lines, lrcUrl: `/media/uploads/${keepFile(".lrc", toLrc(lines))}` };
  },

  getSongDetail: (call) => ({ data: songRow(songFor(call, call.params.songId), call) }),

  getStyleDict: () => ({ data: styles }),
  getMoodDict: () => ({ data: moods }),
});
