import { ifRefused } from "@/request";
import { getCloudMusicPlayUrl } from "@/request/cloudDrive";
import { getSongDetail } from "@/request/songs";
import { globalStore } from "@/store/global";
import { addressOfFile, kindOf } from "@/store/music";
import type { MusicInfo } from "@api/songs";
import { displayArtist } from "@/locale/artist";
import { loadTrack } from "./controls";

export type NameArtist = typeof displayArtist;

/** Incremented whenever a track is selected, loaded or stopped, which makes earlier selections stale. */
let latestSelection = 0;

/** Returns a check for whether this selection is still the latest. */
export function beginTrackSelection(): () => boolean {
  const selection = (latestSelection += 1);
  return () => selection === latestSelection;
}

/** Makes a track the current one and loads it. If the user has paused while it was fetched, it stays paused. */
function playTrack(track: MusicInfo, address: string, timeline: string | unknown[]): boolean {
  const store = globalStore();
  store.setTrack(track, address, timeline);
  return loadTrack(store.playState);
}

/** Makes a file on the phone the current track and starts it. */
function playLocalMusic(entry: MusicInfo, nameArtist = displayArtist): boolean {
  const address = addressOfFile(entry);
  if (!address) return false;
  const track = {
    title: entry.title || entry.name || "",
    nickName: nameArtist(entry.nickName || entry.artist),
    musicUrl: address,
    albumid: entry.albumid || 1,
  };
  return playTrack(track, address, []);
}

/**
 * Makes a file of the cloud drive the current track and, unless the caller does that itself, starts it.
 * Its URL expires, so it is fetched for each start. Rejects when the server can't be reached.
 */
export async function playCloudMusic(entry: MusicInfo, isLatest: () => boolean, emit = true): Promise<boolean> {
  const fileId = entry.fileId || entry.id;
  if (!fileId) return false;
  const reply = await getCloudMusicPlayUrl(fileId).catch(ifRefused);
  const address = reply?.data?.playUrl;
  if (!address || !isLatest()) return false;
  const track = {
    title: entry.title || "",
    nickName: displayArtist(entry.artist || entry.nickName),
    musicUrl: address,
    fileUrl: address,
    fileId,
    albumid: 3,
    isCloudMusic: true,
  };
  if (emit) return playTrack(track, address, []);
  globalStore().setTrack(track, address, []);
  return true;
}

/** Fetches a song's details and starts it. Rejects when the server can't be reached. */
async function playSong(songId: number, isLatest: () => boolean): Promise<boolean> {
  const reply = await getSongDetail(songId).catch(ifRefused);
  if (!reply || !isLatest()) return false;
  const { fileUrl = "", lyricsTimeline = "" } = reply.data;
  return playTrack(reply.data, fileUrl, lyricsTimeline);
}

let isLatestEntry = () => false;
let isLatestGone = () => false;

/** The next track is on its way, and replaces the loaded one when it comes. */
export const isFetchingEntry = () => isLatestEntry();

/** The track that was due has gone, and nothing has been selected since. */
export const hasEntryGone = () => isLatestGone();

async function start(entry: MusicInfo | undefined, isLatest: () => boolean, nameArtist?: NameArtist): Promise<boolean> {
  const kind = kindOf(entry);
  if (kind === "song") return playSong(entry!.songId!, isLatest);
  if (kind === "cloud") return playCloudMusic(entry!, isLatest);
  return kind === "local" && playLocalMusic(entry!, nameArtist);
}

/**
 * Starts an entry of the list or the queue by its kind. If nothing starts, it clears the loading
 * state, which would otherwise lock the controls.
 */
export async function startEntry(entry: MusicInfo | undefined, nameArtist?: NameArtist) {
  const isLatest = beginTrackSelection();
  isLatestEntry = isLatest;
  const outcome = await start(entry, isLatest, nameArtist).then(
    (hasStarted) => (hasStarted ? "started" : "gone"),
    () => "unreachable" as const,
  );
  if (outcome === "started") return outcome;
  if (!isLatest()) return "cancelled";
  isLatestEntry = () => false;
  if (entry && outcome === "gone") isLatestGone = isLatest;
  const store = globalStore();
  store.setLoading(false);
  store.setPlayState(false);
  return outcome;
}
