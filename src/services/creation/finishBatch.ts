import type { NewSong } from "@api/songs";
import { type BatchState, type SongClip, type SongServiceReply, clipSucceeded } from "@api/songService";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { showReminder } from "@/locale/modals";
import { isRefusal } from "@/request";
import { checkSongContent } from "@/request/deepseek/checks";
import { recordViolation } from "@/request/moderation";
import { getClipTiming } from "@/request/music-create/songService";
import { processLyrics, saveSong } from "@/request/songs";
import type { SongTaskBatch } from "@/store/creation/types";
import { endBatch, isWanted, updateBatch } from "./batches";
import { drawCover } from "./covers";
import { chargePoints, givePointsBack } from "./points";

/** Where the ways of making a song differ once the service has finished. */
export interface FinishOptions {
  skipsModeration?: boolean;
  /** Tells the cover's painter the moods and styles besides the title. */
  describesCover?: boolean;
}

/** What the server records for each way in which a batch can fail. */
const violations = {
  notGenerated: "suno API生成过程中生成失败",
  forbidden: "检测到生成中歌曲的歌名或者歌词有敏感内容",
  noVerdict: "deepseek API检测生成中歌曲是否含有敏感词的过程中，请求状态失败",
};

type Failure = keyof typeof violations;

const tell = (content: string) => showReminder(content, translate("showToast.confirmation"));

async function findFailure(reply: SongServiceReply<BatchState>, options: FinishOptions): Promise<Failure | undefined> {
  const clips = reply.data?.items ?? [];
  if (reply.code !== 200 || clips.length === 0 || clips.some((clip) => clip.status !== clipSucceeded)) return "notGenerated";
  if (options.skipsModeration) return undefined;
  const verdict = await checkSongContent(clips[0]!.title, clips[0]!.prompt);
  return ({ 0: undefined, 1: "forbidden", 500: "noVerdict" } as const)[verdict];
}

function fail(entry: SongTaskBatch, failure: Failure) {
  givePointsBack(entry);
  endBatch(entry);
  if (failure === "forbidden") tell(translate("other.sensitiveContentDetected"));
  else tell(translate("music.generationFailed") + translate("other.retryWithDetails"));
  recordViolation({ violationContent: violations[failure] }).catch(() => undefined);
}

/** A song is worth saving without timed lyrics, so a failure only leaves them out. */
async function timedLyrics(entry: SongTaskBatch, clip: SongClip): Promise<NewSong> {
  if (entry.makeInstrumental || !isWanted(entry)) return {};
  const lyricsData = (await getClipTiming(clip.clipId))?.data;
  if (!lyricsData?.aligned_words || !isWanted(entry)) return {};
  const timed = await processLyrics({ lyricsData }).catch(() => undefined);
  return timed ? { lyric: clip.prompt, lyricsTimeline: JSON.stringify(timed.lines), lyricsUrl: timed.lrcUrl } : {};
}

async function songOf(entry: SongTaskBatch, clip: SongClip): Promise<NewSong> {
  return {
    songType: entry.songType,
    title: clip.title,
    fileUrl: clip.cld2AudioUrl,
    clipDuration: clip.duration,
    style: entry.selectedTags?.style?.join(","),
    moodScene: entry.selectedTags?.mood?.join(","),
    coverUrl: clip.cld2ImageUrl,
    status: 20,
    clipId: clip.clipId,
    ...(entry.keepsUntimedLyrics && { lyric: clip.prompt }),
    ...(await timedLyrics(entry, clip)),
  };
}

/** Returns whether the song got a cover of its own. */
async function coverAndSave(entry: SongTaskBatch, song: NewSong, options: FinishOptions): Promise<boolean> {
  const text = options.describesCover ? `${song.moodScene}氛围，${song.style}风格，${song.title}` : `${song.title}`;
  const coverUrl = await drawCover(text, () => isWanted(entry));
  if (!isWanted(entry)) return false;
  try {
    await saveSong({ ...song, coverUrl: coverUrl ?? song.coverUrl });
    updateBatch(entry, { savedClipIds: [...(entry.savedClipIds ?? []), song.clipId!] });
  } catch (error) {
    console.warn(`[creation] clip ${song.clipId} is not saved`, error);
    if (isRefusal(error)) updateBatch(entry, { refusedClipIds: [...(entry.refusedClipIds ?? []), song.clipId!] });
  }
  return Boolean(coverUrl);
}

async function chargeOnce(entry: SongTaskBatch) {
  if (entry.isCharged || !isWanted(entry)) return;
  updateBatch(entry, { isCharged: true });
  const isRefused = (await chargePoints(entry, entry.description)) === false;
  if (!isRefused || isWanted(entry)) return;
  // The charge met an expired session: nothing is paid, so no song waits for the user's return.
  entry.isCharged = false;
  endBatch(entry);
}

/** At each start of the app, an unsaved song is tried again. One refused so often never will be saved, and would hold up the balance. */
const mostRefusals = 3;

const unsavedClips = ({ items, savedClipIds = [], refusedClipIds = [] }: SongTaskBatch) =>
  items.filter(({ clipId }) => !savedClipIds.includes(clipId) && refusedClipIds.filter((id) => id === clipId).length < mostRefusals);

/** Turns a batch that the service has ended into saved songs and one charge, or into a refund. It skips what an earlier run has done. */
export async function finishBatch(entry: SongTaskBatch, reply: SongServiceReply<BatchState>, options: FinishOptions) {
  const failure = entry.isCharged ? undefined : await findFailure(reply, options);
  if (!isWanted(entry)) return;
  if (failure) return fail(entry, failure);

  const songs: NewSong[] = [];
  for (const clip of unsavedClips(entry)) songs.push(await songOf(entry, clip));
  // The entry stays until the charge is answered too: without it the balance would be read from the server too early.
  const [ownCovers] = await Promise.all([Promise.all(songs.map((song) => coverAndSave(entry, song, options))), chargeOnce(entry)]);
  if (!isWanted(entry) || unsavedClips(entry).length > 0) return;

  endBatch(entry);
  // The request layer has shown why.
  if (!entry.savedClipIds?.length) return;
  if (ownCovers.at(-1) === false) showToast(translate("other.newSongReady"));
  else tell(translate("other.newSongReady"));
}
