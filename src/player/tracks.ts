import { events } from "@/events";
import { getCloudMusicPlayUrl, getSongDetail } from "@/request/operations";
import type { GlobalStore } from "@/store/global";
import type { MusicInfo } from "@/store/music";
import { displayArtist } from "@/utils/artist";

/** What the play functions write to: the playback store, or a record of its five setters. */
export type PlayTarget = Pick<GlobalStore, "setMusicInfo" | "setMusicUrl" | "setMusicPath" | "setLyrics" | "setLoading">;

export type TrackKind = "song" | "cloud" | "local" | "none";

export function kindOf(entry: MusicInfo | undefined): TrackKind {
  if (entry?.songId) return "song";
  if (entry?.isCloudMusic && (entry.fileId ?? entry.id)) return "cloud";
  return entry?.path || entry?.musicUrl || entry?.fileUrl ? "local" : "none";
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
export function playLocalMusic(target: PlayTarget | undefined, entry: MusicInfo | undefined): boolean {
  const address = entry?.path || entry?.musicUrl || entry?.fileUrl;
  if (!target || !entry || !address) return false;
  const track = {
    title: entry.title || entry.name || "",
    nickName: displayArtist(entry.nickName || entry.artist),
    musicUrl: address,
    albumid: entry.albumid || 1,
  };
  play(target, track, address);
  return true;
}

/** Makes a file of the cloud drive the current track and starts it. Its address is fetched anew each time. */
export async function playCloudMusic(target: PlayTarget | undefined, entry: MusicInfo | undefined, emit = true): Promise<boolean> {
  const fileId = entry?.fileId ?? entry?.id;
  if (!target || !entry || !fileId) return false;
  const address = await getCloudMusicPlayUrl(fileId).then(
    (reply) => reply.data?.playUrl,
    () => "",
  );
  if (!address) return false;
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

/** Starts an entry of the list or the queue by its kind. A song is always read anew from the server. */
export async function startEntry(store: GlobalStore, entry: MusicInfo | undefined) {
  const kind = kindOf(entry);
  if (kind === "cloud") await playCloudMusic(store, entry);
  if (kind === "local") playLocalMusic(store, entry);
  if (kind !== "song") return;
  try {
    const { data } = await getSongDetail(entry!.songId!);
    store.setMusicInfo(data);
    store.setMusicUrl(data.fileUrl ?? "");
    store.setLyrics(data.lyricsTimeline ?? "");
    if (data.fileUrl) events.emit("initPlay", { url: data.fileUrl, playStart: true });
  } catch (error) {
    console.warn("[player] a song could not be read", error);
  }
}
