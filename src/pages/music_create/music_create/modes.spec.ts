/*
 * Tests the simple, advanced and professional ways to create a song against a fake server, with an
 * eye on what happens to texts and points. Each test starts with empty storage, a new store and a
 * freshly logged-in user, and may set `line.network` to change single replies. `balances` reads
 * the balance cached on the phone next to the server's, because some steps lower only the cached
 * one.
 */
import { createPinia, setActivePinia } from "pinia";
import { beforeEach, describe, expect, test, vi } from "vitest";
import { hideToast, loading, toast } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";
import { storage } from "@/storage";
import { musicCreateStore } from "@/store/creation";
import { putTextsAway, showWaitingTexts } from "@/services/creation/songTexts";
import { type Network, answer, connectServer, logIn, lost, on, settled } from "@/services/creation/testing";
import { writeLyrics } from "./advanced/writeLyrics";
import { handlePolish, translateLyrics } from "./professional/lyricsHelp";
import { useSimpleMode } from "./simple/useSimpleMode";

let line: ReturnType<typeof connectServer>;
let store: ReturnType<typeof musicCreateStore>;
let user: Awaited<ReturnType<typeof logIn>>;

const balances = async () => ({
  phone: storage.get("point"),
  server: (await user.call("GET /points/selectUserPoints")).data.availablePoints,
});
const untouched = { phone: 300, server: 300 };
const chatSays = (content: string) => () => answer({ choices: [{ message: { content } }] });

beforeEach(async () => {
  line = connectServer();
  // Must come before the login and the new store, so that no former user or saved text gets into
  // the test.
  localStorage.clear();
  hideToast();
  setActivePinia(createPinia());
  user = await logIn(storage);
  store = musicCreateStore();
  // The dictionaries must be loaded first, since the simple mode matches the tag answer against
  // them.
  await settled(store.loadTags());
});

describe("the simple mode", () => {
  const idea = "rain on the roof";
  async function tap(text: string) {
    const mode = useSimpleMode();
    mode.content.value = text;
    await settled(mode.handleGenerate());
    return mode;
  }

  // "  rain  " has 8 characters but only 4 once trimmed, which is below the minimum of 5. In the
  // last case a balance of 1 doesn't cover the price of 2.
  test.each<[string, number, MessageKey]>([
    ["   ", 300, "music.enterCreationInspiration"],
    ["  rain  ", 300, "other.minimumFiveCharacters"],
    ["an online casino", 300, "other.contentContainsRestrictedWords"],
    [idea, 1, "other.insufficientPoints"],
  ])("refuses %j at a balance of %i, and keeps text and points", async (text, point, complaint) => {
    storage.set("point", point);
    const mode = await tap(text);
    expect(toast.value?.text).toContain(translate(complaint));
    expect([mode.generatStatus.value, mode.content.value, storage.get("point")]).toEqual([0, text, point]);
  });

  // "grumpy" and "tempo" aren't in the dictionaries and are left out. Prose and a bare `null` give
  // no tags at all, yet the order still succeeds.
  test.each([
    ['{"tags":{"mood":"lonely","style":"jazz"}}', { mood: ["lonely"], style: ["jazz"] }],
    ['{"tags":{"mood":"grumpy","style":"jazz","tempo":"fast"}}', { mood: [], style: ["jazz"] }],
    ["Certainly! Here are your tags", { mood: [], style: [] }],
    ["null", { mood: [], style: [] }],
  ])("takes from the tag answer %s what the dictionaries know", async (tagAnswer, tags) => {
    // The 2 picks the second chat call, which asks for the tags. The first one keeps its usual
    // reply.
    line.network = on("completions", chatSays(tagAnswer), 2);
    const mode = await tap(idea);
    expect([mode.generatStatus.value, mode.selectTags]).toEqual([2, tags]);
    // The dots demand a character on either side, so the idea must have become part of a longer
    // text.
    expect(mode.content.value).toMatch(new RegExp(`.${idea}.`));
    // The price of 2 leaves only the cached balance: 300 becomes 298 on the phone, while the
    // server stays at 300.
    expect(await balances()).toEqual({ phone: 298, server: 300 });
  });

  test.each([1, 2])("keeps idea and points, and says so, when chat call %i fails", async (call) => {
    line.network = on("completions", lost, call);
    const mode = await tap(idea);
    expect([mode.generatStatus.value, mode.content.value, await balances()]).toEqual([0, idea, untouched]);
    expect(toast.value?.text).toBe(translate("music.generationFailed"));
  });

  test("orders nothing without a mood", async () => {
    const mode = await tap(idea);
    // Choosing the same mood again takes it away, so the next tap meets a form without one.
    mode.changeTags("mood", mode.selectTags.mood[0]!);
    await settled(mode.handleGenerate());
    expect([toast.value?.text, line.named("generate")]).toEqual([translate("other.musicMoodNotSelected"), []]);
  });
});

describe("writing lyrics", () => {
  beforeEach(() => {
    store.advancedName = "Home";
    // `writeLyrics` stops at its form check without a name and a known theme.
    store.setAdvancedLyrics({ theme: 2 });
  });

  test("charges 2 points", async () => {
    await settled(writeLyrics("the long way back"));
    expect(store.advancedHasGenerated).toBe(true);
    expect(store.advancedGeneratedLyrics.toLowerCase()).toContain("the long way back");
    // Here the server is charged as well, so both balances fall to 298. A null `loading` shows
    // that the mask is gone.
    expect([await balances(), loading.value]).toEqual([{ phone: 298, server: 298 }, null]);
  });

  test("gives lyrics that outlast a restart, with the idea that they were made from", async () => {
    store.advancedInspiration = "the long way back";
    await settled(writeLyrics(store.advancedInspiration));
    // Stands for the restart. The new store can have its values only from storage, while `store`
    // still holds the old ones to compare with.
    setActivePinia(createPinia());
    const { advancedName, advancedInspiration, advancedGeneratedLyrics, advancedHasGenerated } = musicCreateStore();
    expect([advancedName, advancedInspiration, advancedHasGenerated]).toEqual(["Home", "the long way back", true]);
    expect(advancedGeneratedLyrics).toBe(store.advancedGeneratedLyrics);
  });

  test("keeps lyrics for a user who leaves while they are being charged", async () => {
    Object.assign(store, { currentStep: 1, advancedInspiration: "the long way back" });
    const { userId } = user;
    let leave = () => {
      storage.remove("user-id");
      putTextsAway(userId);
    };
    // The user leaves once the server has dealt with the charge, but before `writeLyrics` hears of
    // it.
    line.network = on("changeUserPoints", (deliver) => deliver().finally(leave));
    await settled(writeLyrics(store.advancedInspiration));
    // The form is empty although the points are gone, so the lyrics must be waiting for their
    // owner.
    expect([store.advancedGeneratedLyrics, (await balances()).server]).toEqual(["", 298]);
    // From here on a further charge must not log the user out again.
    leave = () => undefined;
    storage.set("user-id", userId);
    showWaitingTexts();
    expect(store).toMatchObject({
      advancedName: "Home",
      advancedInspiration: "the long way back",
      advancedHasGenerated: true,
      currentStep: 1,
    });
    // Texts that have been shown must leave the waiting list, or they would turn up again.
    expect(storage.get("waiting-texts")).toEqual([]);
  });

  test("keeps the lyrics of two pages that were paid at the same time", async () => {
    // Both calls start with an empty form. The first to finish fills it; the other finds
    // `advancedHasGenerated` set and goes to the waiting texts. Two charges of 2 leave 296.
    await settled(Promise.all([writeLyrics("the long way back"), writeLyrics("a light at the door")]));
    const texts = [store.advancedGeneratedLyrics, JSON.stringify(storage.get("waiting-texts"))].join().toLowerCase();
    // JSON escapes line breaks, so the real one in this search can match only the lyrics in the
    // form, not those in the waiting list.
    expect([texts.includes("the long way back\n"), texts.includes("a light at the door"), (await balances()).server]).toEqual([
      true,
      true,
      296,
    ]);
  });

  // In the last case the lyrics have already arrived when the charge fails, and they must be
  // withheld.
  test.each<[string, Network]>([
    ["no reply comes", on("generateLyrics", lost)],
    ["the lyrics are empty", on("generateLyrics", () => answer({ code: 200, data: { lyric: "" } }))],
    ["the charge is refused", on("changeUserPoints", () => answer({ code: 500, msg: "Refused" }))],
  ])("costs nothing when %s", async (_, network) => {
    line.network = network;
    await settled(writeLyrics("the long way back"));
    expect([store.advancedHasGenerated, store.advancedGeneratedLyrics, await balances(), loading.value]).toEqual([
      false,
      "",
      untouched,
      null,
    ]);
    expect(toast.value).not.toBeNull();
  });
});

describe("the professional mode's lyrics", () => {
  const lyrics = "we fold the evening into paper boats";
  beforeEach(() => void Object.assign(store, { professionalName: "Boats", professionalGeneratedLyrics: lyrics }));

  test("are polished for 2 points of the cached balance", async () => {
    line.network = on("completions", chatSays(" Polished\n"));
    await settled(handlePolish());
    // The answer is stored untrimmed, with its leading space and line break.
    expect([store.professionalGeneratedLyrics, await balances()]).toEqual([" Polished\n", { phone: 298, server: 300 }]);
  });

  // Empty content and a reply without data both reach `rewriteLyrics` as a missing text, so they
  // share one message and leave the old lyrics in place.
  test.each<[string, () => Promise<unknown>, Network]>([
    ["polishing", handlePolish, on("completions", chatSays(""))],
    ["translation", () => translateLyrics({ sourceLanguage: "en", targetLanguage: "ja" }), on("text", () => answer({ code: 500 }))],
  ])("stay, with the points, after a failed %s", async (_, rewrite, network) => {
    line.network = network;
    await settled(rewrite());
    expect([store.professionalGeneratedLyrics, await balances()]).toEqual([lyrics, untouched]);
    expect(toast.value?.text).toBe(translate("music.generationFailed"));
  });

  test("don't reach the next user's form", async () => {
    // Logs in again while the polishing is under way, so its reply arrives after the user has
    // changed.
    const changeUser = vi.fn(() => logIn(storage).then(chatSays("Polished")));
    line.network = on("completions", changeUser);
    await settled(handlePolish());
    // Without this the test would also pass if polishing had stopped at the form check and sent
    // nothing.
    expect(changeUser).toHaveBeenCalled();
    expect([store.professionalGeneratedLyrics, storage.get("point")]).toEqual([lyrics, 300]);
  });
});
