import { events } from "@/events";
import { getCloudMusicPlayUrl, getSongDetail } from "@/request/operations";
import type { GlobalStore } from "@/store/global";
import type { MusicInfo } from "@/store/music";
import { displayArtist } from "@/locale/artist";

/** What the play functions write to: the playback store, or a record of its five setters. */
type PlayTarget = Pick<GlobalStore, "setMusicInfo" | "setMusicUrl" | "setMusicPath" | "setLyrics" | "setLoading">;

type TrackKind = "song" | "cloud" | "local" | "none";

export function kindOf(entry: MusicInfo | undefined): TrackKind {
  if (entry?.songId) return "song";
  if (entry?.isCloudMusic && (entry.fileId || entry.id)) return "cloud";
  return entry && addressOfFile(entry) ? "local" : "none";
}

const addressOfFile = (entry: MusicInfo) => entry.path || entry.musicUrl || entry.fileUrl;

/** What tells a track from the others of a list, whatever its kind. */
export const identityOf = (entry: MusicInfo) => entry.songId || entry.fileId || entry.id || addressOfFile(entry);

/** Grows with everything that chooses, loads or silences a track: what was chosen before comes too late then. */
let choices = 0;

/** Answers whether the choice is still the latest. */
export function beginTrackSelection(): () => boolean {
  const choice = (choices += 1);
  return () => choice === choices;
}

function play(target: PlayTarget, track: MusicInfo, address: string, emit = true) {
  target.setMusicInfo(track);
  target.setMusicUrl(address);
  target.setMusicPath(address);
  target.setLyrics([]);
  target.setLoading(true);
  if (emit) events.emit("initPlay", { url: address, playStart: true });
}

/** Makes a file on the phone the current track and starts it. */
export function playLocalMusic(target: PlayTarget | undefined, entry: MusicInfo | undefined, nameArtist = displayArtist): boolean {
  const address = entry && addressOfFile(entry);
  if (!target || !address) return false;
  const track = {
    title: entry.title || entry.name || "",
    nickName: nameArtist(entry.nickName || entry.artist),
    musicUrl: address,
    albumid: entry.albumid || 1,
  };
  play(target, track, address);
  return true;
}

/**
 * Makes a file of the cloud drive the current track and, unless a page does that itself, starts it.
 * Its address lasts for a while only, so it is fetched for each start.
 */
export async function playCloudMusic(
  target: PlayTarget | undefined,
  entry: MusicInfo | undefined,
  emit = true,
  isWanted = () => true,
): Promise<boolean> {
  const fileId = entry?.fileId || entry?.id;
  if (!target || !entry || !fileId) return false;
  const reply = await getCloudMusicPlayUrl(fileId).catch(() => undefined);
  const address = reply?.data?.playUrl;
  if (!address || !isWanted()) return false;
  const track = {
    title: entry.title || "",
    nickName: displayArtist(entry.artist || entry.nickName),
    musicUrl: address,
    fileUrl: address,
    fileId,
    albumid: 3,
    isCloudMusic: true,
  };
  play(target, track, address, emit);
  return true;
}

/** Reads a song anew from the server and starts it. */
async function playSong(store: GlobalStore, songId: number, isWanted: () => boolean): Promise<boolean> {
  const reply = await getSongDetail(songId).catch(() => undefined);
  if (!reply || !isWanted()) return false;
  const { fileUrl = "", lyricsTimeline = "" } = reply.data;
  store.setMusicInfo(reply.data);
  store.setMusicUrl(fileUrl);
  store.setLyrics(lyricsTimeline);
  if (fileUrl) events.emit("initPlay", { url: fileUrl, playStart: true });
  return Boolean(fileUrl);
}

/**
 * Starts an entry of the list or the queue by its kind. When nothing starts, the store says so:
 * else every control would go on waiting.
 */
export async function startEntry(store: GlobalStore, entry: MusicInfo | undefined, nameArtist?: typeof displayArtist) {
  const isWanted = beginTrackSelection();
  const kind = kindOf(entry);
  let started = false;
  if (kind === "song") started = await playSong(store, entry!.songId!, isWanted);
  if (kind === "cloud") started = await playCloudMusic(store, entry, true, isWanted);
  if (kind === "local") started = playLocalMusic(store, entry, nameArtist);
  if (started || !isWanted()) return;
  store.setLoading(false);
  store.setPlayState(false);
}
