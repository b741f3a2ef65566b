import { users } from "../users/records";
import { removeCommentsOn } from "../comments/records";
import { linesOf, toLrc } from "./lyrics";
import { type Call, type Operations, address, refuse, text } from "../core/operation";
import { type Song, countPlay, mayHear, mostPlayed, newest, publicSongs, songFor, songPage, songRow, songs, tagsOf } from "./records";
import { timeText } from "../core/times";
import { keepFile } from "../media/uploads";

const tiers = ["minimalPage", "advancedPage", "professionalPage"] as const;

/** A song that the caller has made. */
function ownSong(call: Call, songId: unknown): Song {
  const { userId } = call.requireUser();
  const song = songs.get(songId);
  return song?.userId === userId ? song : refuse("This isn't one of your songs", "这不是你创作的歌曲", call);
}

/** Only what has words in time can be sung or filmed again. */
const hasTimedWords = (song: Song) =>
  Boolean(song.clipId && song.lyric && song.lyric !== "[Instrumental]" && song.lyricsTimeline && song.lyricsTimeline !== "[]");

/** Keeps a finished song. A phone that missed the answer sends it again, which must not make a second one. */
function saveSong(call: Call) {
  const { userId } = call.requireUser();
  const { body } = call;
  if (!text(body.title).trim() || !text(body.fileUrl)) refuse("A song needs a title and a recording", "歌曲缺少歌名或音频", call);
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
    songType: [0, 1, 2].includes(body.songType) ? body.songType : 0,
    status: body.status === 30 ? 30 : 20,
    aiFlag: "AIGC",
  };
  const known = song.clipId && songs.find((other) => other.userId === userId && other.clipId === song.clipId);
  const saved = known ? songs.update(known.songId, song) : songs.add({ ...song, createTime: timeText() });
  return { data: saved?.songId };
}

function createdSongs(call: Call) {
  const { userId } = call.requireUser();
  const own = newest(songs.filter((song) => song.userId === userId && (!call.query.selectMusic || hasTimedWords(song))));
  const ofTier = (tier: number) => own.filter((song) => song.songType === tier);
  return {
    data: {
      typeCountMap: Object.fromEntries(tiers.map((_, tier) => [tier, ofTier(tier).length])),
      ...Object.fromEntries(tiers.map((name, tier) => [name, songPage(ofTier(tier), call)])),
    },
  };
}

/** Finds songs by title and by author; titles that begin with the words come first. */
function searchSongs(call: Call) {
  const plain = (value?: string) => (value ?? "").normalize("NFKC").toLowerCase().replace(/\s+/g, " ").trim();
  const words = plain(call.query.keyword);
  const place = (song: Song) => {
    const title = plain(song.title);
    return [title.startsWith(words), title.includes(words), plain(users.get(song.userId)?.nickName).includes(words)].indexOf(true);
  };
  const found = mostPlayed(publicSongs()).map((song) => ({ song, place: place(song) }));
  const ranked = found.filter((entry) => entry.place >= 0).toSorted((a, b) => a.place - b.place);
  return songPage(
    ranked.map((entry) => entry.song),
    call,
  );
}

/** Songs: made, found, opened, counted. */
export const songOperations: Operations = {
  "POST /system/song": saveSong,
  "GET /system/song/getSongsGroupByType": createdSongs,
  "GET /system/song/getSearchSong": searchSongs,

  "GET /system/song/list": (call) => {
    const { userId } = call.query;
    if (!userId) return songPage(mostPlayed(publicSongs()), call);
    const heard = songs.filter((song) => song.userId === Number(userId) && mayHear(song, call.visitor));
    return songPage(newest(heard), call);
  },

  "GET /system/song/listByTag": (call) =>
    songPage(mostPlayed(publicSongs().filter((song) => tagsOf(song).includes(call.query.dictValue ?? ""))), call, 30),

  "PUT /system/song/status": (call) => {
    const song = ownSong(call, call.body.songId);
    const { status } = call.body;
    if (status !== 20 && status !== 30) refuse("A song is either public or private", "歌曲只能设为公开或私密", call);
    songs.update(song.songId, { status });
  },

  "DELETE /system/song": (call) => {
    const songIds: unknown[] = Array.isArray(call.body.songIds) ? call.body.songIds : [];
    // All or none: a list with a foreign song in it is a mistake.
    for (const { songId } of songIds.map((id) => ownSong(call, id))) {
      songs.remove(songId);
      removeCommentsOn("song", songId);
    }
  },

  "POST /system/song/play/:songId": ({ params }) => {
    const song = songs.get(params.songId);
    if (song) countPlay(song.songId);
  },

  "POST /system/song/processLyrics": (call) => {
    call.requireUser();
    const lines = linesOf(call.body.lyricsData?.aligned_words);
    if (lines.length === 0) refuse("The words carry no times", "歌词缺少时间信息", call);
    return { lines, lrcUrl: `/media/uploads/${keepFile(".lrc", toLrc(lines))}` };
  },

  "GET /system/song/:songId{[0-9]+}": (call) => ({ data: songRow(songFor(call, call.params.songId), call) }),
};
