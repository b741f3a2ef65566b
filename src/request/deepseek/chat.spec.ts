/*
 * Tests the chat jobs against a simulated server: moderation verdicts with their retries, song
 * writing, and storyboards. Each test gets a new connection, whose `sent` lists the requests made
 * and whose `network` can decide their fate. `settled` wraps the jobs, so that time-outs and retry
 * delays run their course within a test.
 */
import { beforeEach, describe, expect, test } from "vitest";
import { hideToast, toast } from "@/kit/dialogs";
import { type MessageKey, setLocale, translate } from "@/locale";
import { answer, connectServer, controls, lost, never, pass, settled } from "@/services/creation/testing";
import { storage } from "@/storage";
import { tracks } from "../../../server/media/songs";
import { resumeSensitiveRequests, sensitiveRequests } from "../moderation";
import { checkImagePrompt, checkSongContent, parseCheckVerdict } from "./checks";
import { describeSongIdea, polishLyrics, suggestSongTags } from "./songWriting";
import { generateStoryboard } from "./storyboard";

let line: ReturnType<typeof connectServer>;
/**
 * A fate in which the model answers with this text, in the reply shape that `answerOf` reads.
 */
const says = (content: string) => () => answer({ choices: [{ message: { content } }] });

beforeEach(() => {
  line = connectServer();
  // A key or toast left by one test would change the outcome of the next.
  storage.remove("deepseek-key");
  hideToast();
});

describe("moderation", () => {
  // The last digit standing alone counts, so "Not 1, so 0." gives 0. In "10" and "a1" no digit
  // stands alone.
  test.each([
    [" \n0\n", 0],
    ["检测结果：1", 1],
    ["Not 1, so 0.", 0],
    ["10", 500],
    ["a1", 500],
  ])("the answer %j is the verdict %i", (text, verdict) => expect(parseCheckVerdict(text)).toBe(verdict));

  // One fate for each expected attempt. Only time-outs are retried, at most twice, so the other
  // rows have a single fate.
  test.each<[string, (() => Promise<Response>)[], verdict: number, message?: MessageKey]>([
    ["two time-outs and an answer", [never, never, says("1")], 1],
    ["three time-outs", [never, never, never], 500, "other.networkUnstable"],
    ["no connection", [lost], 500, "other.networkUnstable"],
    ["a reply without an answer", [() => answer(null)], 500, "other.networkUnstable"],
    ["an answer without a verdict", [says("I can't judge this.")], 500, "other.networkUnstable"],
    ["status 402", [() => answer({}, 402)], 500, "other.errorMessage"],
  ])("%s", async (_, fates, verdict, message) => {
    // The request is already in `sent` when its fate is asked for: the first finds length 1 and
    // takes index 0.
    line.network = () => fates[line.sent.length - 1]!();
    expect(await settled(checkSongContent("Home", "la la"))).toBe(verdict);
    // The number of fates is also the number of requests expected. A row without a message expects
    // no toast.
    expect([line.sent.length, toast.value?.text]).toEqual([fates.length, message && translate(message)]);
  });

  test("each return to the front sends every pending check again, without using up its retries", async () => {
    line.network = never;
    const verdicts = Promise.all([checkSongContent("Home", ""), checkSongContent("Night", "赌博"), checkImagePrompt("a naked man")]);
    // Three returns without an answer are more than the two retries allowed, so counting them as
    // retries would end in 500.
    for (const isLast of [false, false, false, true]) {
      // Returning undefined leaves the answer to the simulated server.
      if (isLast) line.network = () => undefined;
      resumeSensitiveRequests();
      // Lets the interrupted checks send again and register anew before the next return.
      await pass(0);
    }
    expect(await settled(verdicts)).toEqual([0, 1, 1]);
    // Three checks are sent five times each, once at first and once for each of four returns: 15.
    expect([line.sent.length, sensitiveRequests.size, toast.value]).toEqual([15, 0, null]);
  });
});

describe("song writing", () => {
  test.each([
    ["en", "Coffee in a new city", /^A song about “Coffee in a new city”/],
    ["zh-Hans", "陌生城市的咖啡", /^一首关于“陌生城市的咖啡”/],
  ] as const)("in %s an idea gets a description and tags from the offered ones", async (locale, idea, start) => {
    setLocale(locale);
    // Both are needed: the description takes its language from storage, the polishing prompt from
    // `translate`.
    storage.set("locale", locale);
    const description = await settled(describeSongIdea(idea));
    expect(description).toMatch(start);
    const tags = await settled(suggestSongTags(description!, ["lonely", "coffee_time"], ["pop", "jazz"]));
    // Of the offered values, those that fit the idea must come back.
    expect(JSON.parse(tags!)).toEqual({ tags: { mood: "coffee_time", style: "jazz" } });
    // Lines are split at the comma and capitalized, and at least ten more follow.
    expect(await settled(polishLyrics("one line, another"))).toMatch(/^\[Verse 1]\nOne line\nAnother(\n.*){10,}$/);
  });

  test("a stored key replaces the default one, and a refusal shows no toast", async () => {
    storage.set("deepseek-key", "expired");
    // A refusal still arrives as a reply. `answerOf` makes it empty, and only a rejected request
    // shows a toast.
    expect([await settled(polishLyrics("la")), toast.value]).toEqual([undefined, null]);
    expect(line.sent[0]!.headers.Authorization).toBe("Bearer expired");
  });
});

describe("a storyboard", () => {
  // Called without a track, it uses the second one.
  const order = ({ seconds, lyrics } = tracks[1]!) =>
    generateStoryboard({
      title: "Home",
      duration: seconds,
      lyrics: JSON.stringify(lyrics),
      style: { title: "写实", desc: "超写实" },
      character: { tag: "短发" },
    });

  test("covers each song without gaps, in 12 to 20 different scenes of 5 to 20 seconds", async () => {
    for (const track of tracks.filter(({ instrumental }) => !instrumental)) {
      const scenes = await settled(order(track));
      // Starts plus the song's length must equal 0 plus the ends: scenes 0–7 and 7–14 of a
      // 14-second song give 0, 7, 14 on both sides.
      expect([...scenes.map(({ time }) => time.startTime), track.seconds]).toEqual([0, ...scenes.map(({ time }) => time.endTime)]);
      // Finds lengths outside 4.99 to 20.01 seconds; the extra hundredth allows for rounding.
      expect(scenes.filter(({ time }) => Math.abs(time.endTime - time.startTime - 12.5) > 7.51)).toEqual([]);
      expect(new Set(scenes.map(({ desc }) => desc)).size).toBeOneOf([12, 13, 14]);
      expect(scenes.find(({ isCharacter }) => isCharacter)!.desc).toMatch(/^超写实，短发/);
    }
  });

  test("is rejected when the service refuses, or answers without a list", async () => {
    controls.chatLimitReached = true;
    await expect(settled(order())).rejects.toThrow("API Error: 429");
    // This fate replaces the server's refusal with a good status, so the missing list is what
    // fails.
    line.network = says("No.");
    await expect(settled(order())).rejects.toThrow("数据处理失败：No.");
  });
});
