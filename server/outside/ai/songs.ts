/*
 * Imitates a song generator on top of a fixed set of recordings. A generate request chooses up to
 * two fitting pieces and stores them as a batch with the title and lyrics; no work runs
 * afterwards, since each state request derives the progress from the start time. The timing route
 * spreads the stored lyrics over the chosen piece, and another route writes lyrics without a
 * batch. Batches are looked up together with the user id from the header, so one user's id doesn't
 * open another's batch.
 */
import { randomUUID } from "node:crypto";
import { round } from "es-toolkit";
import { type Context, Hono } from "hono";
import { type AlignedWord, type BatchState, clipSucceeded } from "@api/songService";
import { pathForPrompt } from "../../../art/pictures/prompted";
import { hashText } from "../../../art/pictures/random";
import { originOf, readBody } from "../../core/json";
import { text } from "../../core/operation";
import { collection } from "../../core/records";
import { tracks } from "../../media/songs";
import { serviceKeys } from "../../serviceKeys/keys";
import { isSungLine } from "../../songs/lyrics";
import { controls } from "../../standIn/controls";
import { tagsOf } from "./tags";
import { progressOf, think } from "./time";
import { writeLyrics, writeTitle } from "./writing";

/** The song service. It composes nothing: each clip is one of the existing pieces, under the user's title and words. */
export const songService = new Hono();

interface Batch {
  taskBatchId: string;
  userId: string;
  startedAt: number;
  title: string;
  lyrics: string;
  clips: { clipId: string; slug: string }[];
}

const batches = collection<Batch>("songBatches", "taskBatchId");
const mostBatches = 200;
/** How long the first and the second clip take, in ms. */
const clipTimes = [26_000, 29_000];
const clipStatus = { running: 20, failed: 40 };

/**
 * Falls back to the first track, so a stored batch whose slug is no longer in the list still gets
 * an answer. It relies on the list not being empty.
 */
const trackOf = (slug: string) => tracks.find((track) => track.slug === slug) ?? tracks[0]!;
const userOf = (context: Context) => context.req.header("x-userId") ?? "";

/** The two pieces that fit best. Among equals the text decides, so that different songs sound different. */
function choosePieces(description: string, isInstrumental: boolean) {
  const { style, mood } = tagsOf(description);
  // A matching style weighs 2, a matching mood 1, and the hash adds less than 1. So a piece with
  // the right style alone scores 2.00 to 2.99 and beats one with the right mood alone at 1.00 to
  // 1.99; the hash decides only between equals. It depends on the text, so the same description
  // gives the same choice.
  const fit = (track: (typeof tracks)[number]) =>
    Number(track.style === style) * 2 + Number(track.mood === mood) + (hashText(description + track.slug) % 100) / 100;
  // The filter makes a new array, so the sort doesn't reorder the shared list of tracks.
  return tracks
    .filter((track) => track.instrumental === isInstrumental)
    .sort((a, b) => fit(b) - fit(a))
    .slice(0, 2);
}

/** Title and words for a song that is only described. */
function writeFrom(description: string) {
  // Tries the most specific wording first: a stated song name, then a text in Chinese quotation
  // marks, then whatever stands before the style marker. Without that marker, split returns the
  // whole description.
  const idea =
    /^歌曲名是(.*)，音乐风格是/s.exec(description)?.[1] ?? /“(.+)”/s.exec(description)?.[1] ?? description.split("歌曲风格是：")[0]!;
  const title = writeTitle(idea);
  return { title, lyrics: writeLyrics(title, idea) };
}

function stateOf({ taskBatchId, startedAt, title, lyrics, clips }: Batch, origin: string, hasStarted = true): BatchState {
  const items = clips.map(({ clipId, slug }, index) => {
    const progress = hasStarted ? progressOf(startedAt, clipTimes[index]!) : 0;
    // The switch for failures touches the second clip alone, and shows only once that clip's time
    // is over.
    const outcome = controls.clipFails && index === 1 ? clipStatus.failed : clipSucceeded;
    const status = progress < 100 ? clipStatus.running : outcome;
    const { file, seconds } = trackOf(slug);
    return {
      clipId,
      status,
      progress,
      title,
      prompt: lyrics,
      cld2AudioUrl: status === clipSucceeded ? `${origin}/media/songs/${file}` : "",
      cld2ImageUrl: `${origin}/media${pathForPrompt(title, [600, 600], index)}`,
      duration: seconds,
    };
  });
  // Finished means that no clip is still running, not that all succeeded: a failed clip has
  // reached 100 too.
  return { taskBatchId, taskStatus: items.every(({ progress }) => progress === 100) ? "finished" : "processing", items };
}

/** Spreads the lines evenly over the sung part of the piece, and each line's words over the line. */
function alignWords(lyrics: string, slug: string): AlignedWord[] {
  const { lyrics: sung, seconds } = trackOf(slug);
  // A piece without timed lyrics is used from 0 to its full length.
  const [start, end] = [sung[0]?.time ?? 0, sung.at(-1)?.endTime ?? seconds];
  const lines = lyrics.split("\n").filter(isSungLine);
  // With singing from 10 to 30 s and four lines, a line gets 5 s. Three words in the first line
  // then start at 10, 11.5 and 13 s, and the last ends at 14.5 s, half a second before the next
  // line. Without sung lines the division gives Infinity, but the empty list below never uses it.
  const lineTime = (end - start) / lines.length;
  return lines.flatMap((line, lineIndex) => {
    // A Chinese character counts as a word of its own, other scripts are split at spaces, and
    // trailing spaces stay with the word: "爱你 my love" gives four words. The assertion holds as
    // long as isSungLine rejects blank lines.
    const words = line.trim().match(/\p{Script=Han}\s*|[^\s\p{Script=Han}]+\s*/gu)!;
    // A tenth of each line is the singer's breath.
    const timeOf = (index: number) => round(start + (lineIndex + (0.9 * index) / words.length) * lineTime, 2);
    return words.map((word, index) => ({
      word: index === words.length - 1 ? `${word}\n` : word,
      start_s: timeOf(index),
      end_s: timeOf(index + 1),
    }));
  });
}

// Must stay above the routes, as Hono runs handlers in the order of their registration. It also
// guarantees a non-empty user id to the handlers below.
songService.use(async (context, next) => {
  if (context.req.header("x-token") === serviceKeys.songs && userOf(context)) return next();
  return context.json({ code: 401, msg: "The token or the user is missing or invalid" }, 401);
});

songService.post("/generate", async (context) => {
  if (controls.songsRefuse) return context.json({ code: 429, msg: "Too many songs are being made. Try again later." });
  const body = await readBody(context);
  const description = text(body.gptDescriptionPrompt, 3000);
  // Type 10 brings a description from which title and lyrics are written; type 20 brings its own
  // lyrics. Other types are turned down by the next check.
  const { title, lyrics } = body.inputType === 10 ? writeFrom(description) : { title: text(body.title), lyrics: text(body.prompt, 5000) };
  if (!text(body.mvVersion) || !(body.inputType === 10 ? description : body.inputType === 20 && lyrics.trim()))
    return context.json({ code: 400, msg: "A model, and a description or lyrics, are needed" });

  const isInstrumental = body.makeInstrumental === true;
  const batch = batches.add({
    taskBatchId: randomUUID(),
    userId: userOf(context),
    startedAt: Date.now(),
    title: title.trim() || "Untitled",
    lyrics: isInstrumental ? "[Instrumental]" : lyrics,
    clips: choosePieces(description || `${title} ${text(body.tags)}`, isInstrumental).map(({ slug }) => ({ clipId: randomUUID(), slug })),
  });
  batches.keepNewest(mostBatches);
  // Passes false so that the first reply shows both clips at 0, whatever time has passed since the
  // batch was stored.
  return context.json({ code: 200, data: stateOf(batch, originOf(context), false) });
});

songService.get("/getState", (context) => {
  const batch = batches.get(context.req.query("taskBatchId"));
  // A missing batch has the user id undefined, which never equals the header's string, so this one
  // comparison covers unknown and foreign batches.
  if (batch?.userId !== userOf(context) || controls.songsForget) return context.json({ code: 404, msg: "There is no such batch" });
  return context.json({ code: 200, data: stateOf(batch, originOf(context)) });
});

songService.get("/timing", (context) => {
  const isAsked = ({ clipId }: { clipId: string }) => clipId === context.req.query("clipId");
  const batch = batches.find(({ userId, clips }) => userId === userOf(context) && clips.some(isAsked));
  if (!batch) return context.json({ code: 404, msg: "There is no such clip" });
  return context.json({ code: 200, data: { aligned_words: alignWords(batch.lyrics, batch.clips.find(isAsked)!.slug) } });
});

songService.post("/generateLyrics", async (context) => {
  const prompt = text((await readBody(context)).prompt, 3000);
  if (controls.songsRefuse || !prompt.trim()) return context.json({ code: 429, msg: "No lyrics can be written now" });
  await think();
  // Takes the first quoted text as the title, skips the second and reads the third up to the last
  // quotation mark, so the idea may contain quotes itself. Without a match title is undefined, and
  // the whole prompt serves as the description.
  const [, title, idea] = /"(.*?)".*?".*?".*?"(.*)"/s.exec(prompt) ?? [];
  return context.json({ code: 200, data: { lyric: title?.trim() ? writeLyrics(title, idea!) : writeFrom(prompt).lyrics } });
});
