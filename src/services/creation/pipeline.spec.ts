/*
 * Plays whole song orders through the app, from the form to saved songs and the charge, against a
 * simulated server and with fake timers. A test places an order, disturbs it through
 * `line.network` or `controls`, and often restarts the app or changes its user midway. What counts
 * at the end is the server's account, the phone's storage and stores, the requests sent and the
 * texts shown. `startApp` loads the modules afresh, so `app` must be reached through the variable
 * and not kept across a restart. Most tests close with `expectEnd`, which first lets enough time
 * pass for everything to finish.
 */
import { delay } from "es-toolkit";
import { createPinia, setActivePinia } from "pinia";
import { beforeEach, describe, expect, test, vi } from "vitest";
import type { SongRow } from "@api/songs";
import type { AiControls } from "@api/standIn";
import type { MessageKey } from "@/locale";
import type { ApiClient } from "../../../server/testing";
import type { SongVariant } from "./songOrders";
import { type Network, answer, connectServer, controls, logIn, lost, never, on, pass, settled } from "./testing";

// `guardTopPage` here runs what it is given at once, as if the user had stayed on the page; one
// test overrides that. The rest of the module stays real.
vi.mock("@/kit/pages", async (original) => ({
  ...(await original<object>()),
  guardTopPage: vi.fn(() => (open: () => unknown) => open()),
  replacePage: vi.fn(async () => undefined),
  openPage: vi.fn(),
  topRoute: vi.fn(),
}));

let line: ReturnType<typeof connectServer>;
let app: Awaited<ReturnType<typeof startApp>>;
let user: ApiClient;
/** Every toast and modal, as its text. */
let shown: string[];

/** A run of the app, with modules and stores of its own. Only storage and the server are shared between runs. */
async function startApp() {
  // Without this, the imports below would return the modules of the previous run, with the batches
  // they still hold in memory.
  vi.resetModules();
  vi.doMock("@/settings", () => sameSettings);
  // `doMock` isn't hoisted and only affects later imports, so it has to stand above them. The
  // prefix in `shown` is how the tests tell a modal from a toast.
  vi.doMock("@/kit/dialogs", async (original) => ({
    ...(await original<object>()),
    showToast: (text: string) => shown.push(text),
    showModal: ({ content }: { content: string }) => shown.push(`modal: ${content}`),
  }));
  setActivePinia(createPinia());
  const modules = {
    ...(await import("./submitSong")),
    ...(await import("./runBatch")),
    ...(await import("./songTexts")),
    ...(await import("../userPoints")),
    ...(await import("@/kit/pages")),
    ...(await import("@/locale")),
    ...(await import("@/request/endSession")),
    ...(await import("@/storage")),
    ...(await import("@/store/creation")),
  };
  // The store is made here, after `setActivePinia`, so that it belongs to this run's own Pinia.
  return { ...modules, store: modules.musicCreateStore() };
}
// The stand-in's keys are made when its module loads.
const sameSettings = await import("@/settings");

/**
 * Ends the old run by dropping its timers, lets requests through normally again, and has the new
 * run pick up the batches in storage. A test that wants a disturbed network after the restart must
 * set it again.
 */
async function restart() {
  vi.clearAllTimers();
  line.network = () => undefined;
  app = await startApp();
  app.retyrTaskBatch();
}

const simple: SongVariant = {
  kind: "simple",
  content: "A song about “rain on the roof”.",
  selectedTags: { style: ["jazz"], mood: ["lonely"] },
};
const order = (variant: SongVariant = simple) => settled(app.submitSong(variant));
/**
 * Asks the server as the given client, so it also works for a user who isn't logged in to the app
 * at that moment.
 */
const songsOf = async (client: ApiClient): Promise<SongRow[]> => (await client.call(`GET /system/song/list?userId=${client.userId}`)).rows;
const accountOf = async (client: ApiClient) => ({
  songs: (await songsOf(client)).length,
  balance: (await client.call("GET /points/selectUserPoints")).data.availablePoints,
});
const text = (...keys: MessageKey[]) => keys.map((key) => app.translate(key)).join("");

/**
 * The server carries the request out, but the app never hears of it.
 */
const replyNeverComes = (deliver: () => Promise<Response>) => deliver().then(never);

/** The server holds each song once and has charged for what it holds, the phone agrees, and nothing goes on. */
async function expectEnd(songs: number) {
  await pass(200);
  // Holds for no song or for two: a batch costs 10 points however many of its songs are saved, so
  // tests that end with one song compare the account themselves.
  const balance = 300 - songs * 5;
  expect(await accountOf(user)).toEqual({ songs, balance });
  // An emptied list and a removed key are equally good here, hence the `|| []`.
  expect([app.storage.get("point"), app.store.taskBatch, app.storage.get("task-batch") || []]).toEqual([balance, [], []]);
  expect([app.storage.get("paid-batches") || [], app.storage.get("waiting-texts") || [], vi.getTimerCount()]).toEqual([[], [], 0]);
}

beforeEach(async () => {
  line = connectServer();
  localStorage.clear();
  shown = [];
  // Follows the clearing of storage, so that the new run finds nothing of the test before it, and
  // precedes the login, which writes to this run's storage.
  app = await startApp();
  user = await logIn(app.storage);
});

test("an idea becomes two different songs with covers and timed lyrics, for one charge", async () => {
  expect(await order()).toBe(true);
  // The phone takes the 10 points off its own balance as soon as the order is accepted, long
  // before the server is asked to charge.
  expect(app.storage.get("point")).toBe(290);
  await pass(15);
  expect(app.store.taskBatch[0]!.items.map((clip) => clip.progress)).toEqual([38, 34]);
  await expectEnd(2);

  const songs = await songsOf(user);
  expect(songs[0]!.fileUrl).not.toBe(songs[1]!.fileUrl);
  for (const song of songs) {
    expect(song).toMatchObject({
      title: "Rain on the roof",
      style: "jazz",
      moodScene: "lonely",
      coverUrl: expect.stringContaining("720x1280"),
    });
    expect(JSON.parse(song.lyricsTimeline)[0].lineLyric).toBe("Rain on the roof");
  }
  // The order's mood and style stand before the title. The opening part, on format and lettering,
  // is added where covers are drawn and isn't part of what `coverAndSave` passes on.
  expect(line.named("SubmitTextToImageJob")[0]!.body.Prompt).toBe(
    "9:16竖屏比例，无任何文字，无任何品牌标识，lonely氛围，jazz风格，Rain on the roof",
  );
  // One request over 10 points for the batch, not one of 5 for each song.
  expect(line.named("changeUserPoints").map(({ body }) => body)).toEqual([
    { points: 10, changeType: 2, description: "音乐创作-极简-生成歌曲" },
  ]);
  // A modal, because the last song got a cover of its own; without one it would be a toast.
  expect(shown).toEqual([text("other.songGeneratingQueue"), `modal: ${text("other.newSongReady")}`]);
});

describe("a restart", () => {
  // Each network holds up or refuses one request, which fixes the point where the first run stops.
  // `checks` and `saves` count requests over both runs: the moderation is repeated only if the
  // batch wasn't yet marked as charged, and a song is sent again only if its save wasn't noted. So
  // a first save whose reply got lost makes three requests, but still two songs on the server.
  test.each<[string, Network, { checks: number; saves: number; seconds?: number }]>([
    ["after the submit", on("getState", never), { checks: 1, saves: 2 }],
    ["during the moderation", on("completions", never), { checks: 2, saves: 2 }],
    ["between the two timings", on("timing", never, 2), { checks: 2, saves: 2 }],
    ["after the charge", on("SubmitTextToImageJob", never), { checks: 1, saves: 2 }],
    ["after the first save", on("SubmitTextToImageJob", never, 2), { checks: 1, saves: 2 }],
    ["before the reply to the first save", on("song", replyNeverComes, 1), { checks: 1, saves: 3 }],
    ["before the reply to the charge", on("changeUserPoints", replyNeverComes), { checks: 1, saves: 2 }],
    ["after a save that was refused", on("song", () => answer({ code: 500 }), 1), { checks: 1, saves: 3, seconds: 100 }],
  ])("%s still delivers both songs for one charge", async (_, network, { checks, saves, seconds = 38 }) => {
    line.network = network;
    await order();
    await pass(seconds);
    // The batch must still be in storage here, or the restart would have nothing to deliver.
    expect(app.storage.get("task-batch")).toHaveLength(1);
    await restart();
    await expectEnd(2);
    expect([line.named("completions").length, line.named("song").length]).toEqual([checks, saves]);
    expect(shown.slice(-2)).toEqual([text("other.lastSongTaskDetected"), `modal: ${text("other.newSongReady")}`]);
  });

  test("delivers a charged batch that the services would now refuse", async () => {
    line.network = on("SubmitTextToImageJob", never);
    await order();
    await pass(38);
    // Either setting would fail a fresh batch. A charged one skips that check, because its songs
    // are already paid for.
    Object.assign(controls, { songsForget: true, badVerdict: true });
    await restart();
    await expectEnd(2);
  });

  test.each([
    { refused: "one song", from: 1, songs: 1, words: "" },
    { refused: "both songs", from: 0, songs: 0, words: "Home again" },
  ])("gives up $refused that the server refuses for the third time, and returns the words that no song holds", async (expected) => {
    // Compares the clip's place in the batch with `from`: 1 refuses the second song alone, 0
    // refuses both.
    const refuse: Network = ({ name, body }) =>
      name === "song" && app.store.taskBatch[0]!.items.findIndex(({ clipId }) => clipId === body.clipId) >= expected.from
        ? answer({ code: 500 })
        : undefined;
    line.network = refuse;
    app.store.$patch({ advancedName: "Home", advancedGeneratedLyrics: "Home again" });
    await order({ kind: "advanced" });
    await pass(100);
    // A song is given up at its third refusal. The order brings the first, the first restart the
    // second, with the batch still there, and the second restart the third, which leaves none.
    for (const batchesLeft of [1, 0]) {
      expect(app.storage.get("task-batch")).toHaveLength(1);
      await restart();
      // `restart` has just reset the network, so the refusal is put back before any time passes.
      line.network = refuse;
      await pass(60);
      expect(app.store.taskBatch).toHaveLength(batchesLeft);
    }
    // The 10 points stay spent in both cases: the charge isn't undone when the server refuses a
    // song.
    expect(await accountOf(user)).toEqual({ songs: expected.songs, balance: 290 });
    expect([app.storage.get("task-batch") || [], app.storage.get("paid-batches") || []]).toEqual([[], []]);
    // One saved song is enough to hold the words, so they return to the form only when both songs
    // were refused.
    expect(app.store.advancedGeneratedLyrics).toBe(expected.words);
  });

  test("saves own lyrics also when their timing fails", async () => {
    app.store.$patch({ advancedName: "Home", advancedGeneratedLyrics: "Home again" });
    await order({ kind: "advanced" });
    await restart();
    // Set after the restart, which would have reset it. The lyrics then come from the clip's
    // prompt, as the batch read back from storage still asks for them.
    line.network = on("timing", lost);
    await expectEnd(2);
    expect(await songsOf(user)).toMatchObject([{ lyric: "Home again" }, { lyric: "Home again" }]);
  });

  test("refunds the batch that fails and charges the other", async () => {
    // The words about gambling make the moderation refuse this batch. It runs beside the second
    // one, so its refund must not touch the other's charge.
    await order({ ...simple, content: "A song about “gambling all night”." });
    await order();
    await restart();
    await expectEnd(2);
  });

  test("drops the batch of another user", async () => {
    await order();
    const next = await logIn(app.storage);
    await restart();
    // Looks at the first user's account, which must be whole again although nobody finished the
    // order; the next line looks at the second user's.
    await expectEnd(0);
    expect(await accountOf(next)).toEqual({ songs: 0, balance: 300 });
  });
});

describe("a failure", () => {
  const failed = ["music.generationFailed", "other.retryWithDetails"] as const;
  // The service reports success with an empty list, which must count as a failure, since there is
  // no clip whose status could show one.
  const noClips = on("getState", () => answer({ code: 200, data: { taskStatus: "finished", items: [] } }));

  // The first two rows fail before there is a batch, so they show a toast and record nothing. The
  // others have a violation, and with it a modal and one record on the server.
  test.each<[string, keyof AiControls | Network, message: readonly MessageKey[], violation?: RegExp]>([
    ["a refused batch", "songsRefuse", ["other.assistantCooldown"]],
    ["no reply to the order", on("generate", lost), ["other.networkUnstable"]],
    ["a failed clip", "clipFails", failed, /生成失败/],
    ["a lost batch", "songsForget", failed, /生成失败/],
    ["a batch without clips", noClips, failed, /生成失败/],
    ["a bad verdict", "badVerdict", ["other.sensitiveContentDetected"], /有敏感内容/],
    ["no verdict", "noVerdict", failed, /请求状态失败/],
    ["the chat service's limit", "chatLimitReached", failed, /请求状态失败/],
  ])("by %s is told, and costs nothing", async (_, cause, message, violation) => {
    if (typeof cause === "string") controls[cause] = true;
    else line.network = cause;
    await order();
    await expectEnd(0);
    expect(shown.at(-1)).toBe((violation ? "modal: " : "") + text(...message));
    expect(line.named("record").map(({ body }) => body.violationContent)).toEqual(violation ? [expect.stringMatching(violation)] : []);
  });

  // What a user may have filled in, by mode. The same object fills the form and later serves as
  // the expected content.
  const typed = {
    advanced: {
      currentStep: 1,
      advancedState: { lyrics: { theme: 2 } },
      advancedName: "Home",
      advancedInspiration: "the long way back",
      advancedGeneratedLyrics: "Home again",
      advancedHasGenerated: true,
    },
    professional: { professionalName: "Home", professionalGeneratedLyrics: "Home again" },
  };

  test.each<[keyof typeof typed, string, () => unknown, newInput: string]>([
    ["advanced", "a failed clip", () => (controls.clipFails = true), ""],
    ["professional", "a failed clip", () => (controls.clipFails = true), ""],
    ["professional", "a failed clip", () => (controls.clipFails = true), "Away"],
  ])("of a song in the %s mode, by %s, puts what was typed back into an empty form", async (kind, _, provoke, newInput) => {
    provoke();
    app.store.$patch(typed[kind]);
    await order({ kind });
    // The form is emptied once the order is accepted, so what the test finds there later was put
    // back.
    expect(Object.keys(typed[kind]).map((name) => app.store[name as "advancedName"])).not.toContain("Home");
    if (newInput) app.store.professionalName = newInput;
    await pass(200);
    // New input wins: the old words aren't mixed into it, not even into the fields that are still
    // empty. They wait in storage instead.
    expect(app.store).toMatchObject(newInput ? { professionalName: newInput, professionalGeneratedLyrics: "" } : typed[kind]);
    expect(app.storage.get("waiting-texts")).toHaveLength(newInput ? 1 : 0);
  });

  test.each<[string, () => unknown]>([
    ["expires meanwhile", () => app.endSession()],
    [
      "ends with a log-out, just before the app is closed,",
      () => {
        // The restart follows at once, so whatever the log-out has to keep must already be in
        // storage by then.
        app.forgetCreations();
        app.endSession();
        return restart();
      },
    ],
    [
      "has expired at the next start",
      async () => {
        vi.clearAllTimers();
        // Only the modules are loaded again. `retyrTaskBatch` isn't called, because the session
        // ends before the app gets that far.
        app = await startApp();
        app.endSession();
      },
    ],
  ])("of a song whose session %s gives what was typed back to its user alone", async (_, end) => {
    app.store.$patch(typed.advanced);
    await order({ kind: "advanced" });
    await end();
    app.putTextsAway(user.userId);
    // Another user comes first: the words must not show up in that form, and must survive the
    // visit.
    await logIn(app.storage);
    app.showWaitingTexts();
    expect(app.store.advancedName).toBe("");
    await logIn(app.storage, user);
    app.showWaitingTexts();
    expect(app.store).toMatchObject(typed.advanced);
  });

  // In the last two rows the server has done its work and only the reply is lost, so a careless
  // repeat would charge twice or save a song twice.
  test.each<[string, Network]>([
    ["polls without a reply", (request) => (request.name === "getState" && line.named("getState").length < 6 ? lost() : undefined)],
    [
      "two empty replies in three",
      (request) => (request.name === "getState" && line.named("getState").length % 3 ? answer("", 502) : undefined),
    ],
    ["no timing", on("timing", lost)],
    ["a lost reply to the charge", on("changeUserPoints", (deliver) => deliver().then(lost))],
    ["a lost reply to a save", on("song", (deliver) => deliver().then(lost), 1)],
  ])("by %s is got over", async (_, network) => {
    line.network = network;
    await order();
    await expectEnd(2);
  });

  test.each(["picturesFail", "picturesForget"] as const)("of four cover jobs (%s) leaves the service's cover", async (cause) => {
    controls[cause] = true;
    await order();
    await expectEnd(2);
    // Four tries for each of the two songs. Their covers then stay at the service's 600x600
    // instead of the app's 720x1280.
    expect(line.named("SubmitTextToImageJob")).toHaveLength(8);
    expect((await songsOf(user)).map((song) => song.coverUrl)).toEqual(Array(2).fill(expect.stringContaining("600x600")));
    expect(shown.at(-1)).toBe(text("other.newSongReady"));
  });
});

test("a batch of one clip ends", async () => {
  line.network = on("getState", async (deliver) => {
    const reply = await (await deliver()).json();
    // Setting the length cuts the second clip off the reply.
    reply.data.items.length = 1;
    return answer(reply);
  });
  await order();
  await pass(60);
  // One song costs the whole 10 points, which is why `expectEnd` with its 5 for each song doesn't
  // fit here.
  expect([await accountOf(user), app.store.taskBatch]).toEqual([{ songs: 1, balance: 290 }, []]);
});

// A log-out clears the app's creations itself. A login in another tab only changes the storage
// that both share, so this tab has to notice that its user is gone.
describe.each([
  ["logs out", true],
  ["is replaced in another browser tab", false],
])("when the user %s", (_, forgets) => {
  // The app's user changes while the named request is under way. Only in the last row has the
  // server charged already, as the charge runs beside the drawing of the covers.
  test.each<[step: string, keyof AiControls | undefined, charged: number]>([
    ["generate", undefined, 0],
    ["generate", "songsRefuse", 0],
    ["getState", undefined, 0],
    ["completions", undefined, 0],
    ["completions", "badVerdict", 0],
    ["timing", undefined, 0],
    ["QueryTextToImageJob", undefined, 10],
  ])("during %s (%s), nothing more happens to anybody", async (step, cause, charged) => {
    let next!: ApiClient;
    let sentBefore = 0;
    if (cause) controls[cause] = true;
    const changeUser = async (deliver: () => Promise<Response>) => {
      if (forgets) app.forgetCreations();
      next = await logIn(app.storage);
      // Marks the moment of the change: from here on, no request may be sent and no text shown.
      [sentBefore, shown] = [line.sent.length, []];
      return deliver();
    };
    line.network = on(step, changeUser, 1);
    await order();
    await pass(200);
    // The first user has lost points only where the charge came before the change, and the next
    // user's account is untouched in each row.
    expect([await accountOf(user), await accountOf(next)]).toEqual([300 - charged, 300].map((balance) => ({ songs: 0, balance })));
    expect([app.storage.get("point"), app.store.taskBatch, app.storage.get("task-batch") || []]).toEqual([300, [], []]);
    expect([line.sent.slice(sentBefore), shown, vi.getTimerCount()]).toEqual([[], [], 0]);
  });
});

describe("a session that ends after the charge", () => {
  const expire = () => app.endSession();
  function logOut() {
    app.forgetCreations();
    app.endSession();
  }

  /** A login leaves no balance cached. */
  async function logInAgain() {
    // The cached balance is removed after the login, so that it has to be read from the server
    // again. The last two calls bring back waiting words and unfinished batches.
    await logIn(app.storage, user);
    app.storage.remove("point");
    app.showWaitingTexts();
    app.retyrTaskBatch();
  }

  const meanwhile = {
    "a restart": restart,
    "no time at all": () => undefined,
    async "another user's session"() {
      app.forgetCreations();
      const other = await logIn(app.storage);
      const sentBefore = line.sent.length;
      app.retyrTaskBatch();
      await pass(60);
      // The paid batch must stay hidden from the other user: even an attempt to resume it sends
      // nothing and leaves the balance alone.
      expect([line.sent.slice(sentBefore), app.store.taskBatch, app.storage.get("point")]).toEqual([[], [], 300]);
      expect(await accountOf(other)).toEqual({ songs: 0, balance: 300 });
      logOut();
    },
  };

  test.each<[step: string, keyof typeof meanwhile, end: () => void]>([
    ["QueryTextToImageJob", "a restart", expire],
    ["QueryTextToImageJob", "another user's session", expire],
    ["changeUserPoints", "another user's session", logOut],
    ["changeUserPoints", "no time at all", expire],
    ["song", "no time at all", logOut],
  ])("during %s delivers the songs at the user's return, after %s", async (step, between, end) => {
    let hasEnded = false;
    // The server carries the request out, then the session ends, and the reply arrives 5 s later,
    // when its user is already gone.
    line.network = on(
      step,
      async (deliver) => {
        const reply = await deliver();
        end();
        hasEnded = true;
        return delay(5000).then(() => reply);
      },
      1,
    );
    app.store.$patch({ advancedName: "Home", advancedGeneratedLyrics: "Home again" });
    await order({ kind: "advanced" });
    // Moves on second by second, so that the user's return follows soon after the end of the
    // session.
    while (!hasEnded) await pass(1);
    await meanwhile[between]();
    await logInAgain();
    await expectEnd(2);
    // Both sessions together make one charge and two saves, so nothing is repeated. The form stays
    // empty, because the songs hold the words.
    expect([line.named("changeUserPoints").length, line.named("song").length, app.store.advancedName]).toEqual([1, 2, ""]);
  });

  test("gives no songs away when the charge itself met the expiry, and the words back", async () => {
    // The expired session is the charge's own answer, so nothing has been paid. `chargeOnce` then
    // takes back its mark, and the batch ends instead of waiting for the user.
    line.network = on("changeUserPoints", () => answer({ code: 401 }));
    app.store.$patch({ advancedName: "Home", advancedGeneratedLyrics: "Home again" });
    await order({ kind: "advanced" });
    await pass(60);
    await logInAgain();
    await pass(60);
    expect(await accountOf(user)).toEqual({ songs: 0, balance: 300 });
    app.showWaitingTexts();
    expect(app.store.advancedGeneratedLyrics).toBe("Home again");
  });
});

test("forgetting the creations stops the polls, also when the same user stays", async () => {
  await order();
  app.forgetCreations();
  await pass(200);
  // The one poll was sent before the creations were forgotten. The user hasn't changed, so a check
  // of the user alone wouldn't have stopped the next.
  expect([line.named("getState").length, app.storage.has("task-batch")]).toEqual([1, false]);
});

test("a second load of the landing tab doesn't run a batch twice", async () => {
  await order();
  // The batch is already running in this app, and storage lists it too, so resuming it blindly
  // would start a second run.
  app.retyrTaskBatch();
  await expectEnd(2);
  expect(line.named("completions")).toHaveLength(1);
});

describe("an order", () => {
  // Nothing is cached, and the server never answers the question for the balance, so it stays
  // unknown.
  function forgetBalance() {
    app.storage.remove("point");
    line.network = on("selectUserPoints", never);
  }

  test.each<[string, () => unknown, MessageKey]>([
    ["without a known balance", forgetBalance, "other.pointsError"],
    ["with 9 points", () => app.storage.set("point", 9), "other.insufficientPoints"],
    ["with four batches running", () => (app.store.taskBatch.length = 4), "other.queueFull"],
  ])("%s isn't sent", async (_, arrange, message) => {
    arrange();
    // Read after the arrangement, to show that a rejected order takes no points off the phone's
    // balance.
    const balance = app.storage.get("point");
    expect(await order()).toBe(false);
    expect([shown, line.named("generate"), app.storage.get("point")]).toEqual([[text(message)], [], balance]);
  });

  test("is dropped while another waits for its reply", async () => {
    // Both calls start before either has a reply, as with a double tap. The second gets false at
    // once and isn't queued for later.
    expect(await settled(Promise.all([app.submitSong(simple), app.submitSong(simple)]))).toEqual([true, false]);
    await expectEnd(2);
  });

  test.each([
    ["another user", false],
    ["the same user", true],
  ])("that outlives its session ends there, and %s reads the server's balance meanwhile", async (_, returns) => {
    // The order takes 5 s to answer, while its session ends after 1 s.
    line.network = on("generate", (deliver) => delay(5000).then(deliver), 1);
    const submitted = app.submitSong(simple);
    await pass(1);
    app.endSession();
    user = await logIn(app.storage, returns ? user : undefined);
    app.storage.remove("point");
    // Still 300 and not 290: the points set aside for the pending order must not be taken off the
    // balance of the new session.
    expect(await app.loadUserPoint()).toBe(300);
    expect(await settled(submitted)).toBe(false);
    await expectEnd(0);
  });

  test("accepted after the user has left its page redirects nobody", async () => {
    vi.mocked(app.replacePage).mockClear();
    await order();
    expect(app.replacePage).toHaveBeenCalledOnce();
    // The returned function ignores what it is given, as if the user had left the page. The second
    // order is accepted all the same, but the count of redirects stays at one.
    vi.mocked(app.guardTopPage).mockReturnValueOnce(() => undefined);
    await order();
    expect(app.replacePage).toHaveBeenCalledOnce();
  });

  const words = "Home again\nunder the rain";
  const sung = { inputType: 20, makeInstrumental: false, title: "Home", prompt: words };

  // `body` is what the service gets and `song` what is saved. An instrumental has no words to
  // moderate or time, so it makes no checks. A cover saves an empty lyric when the timing fails,
  // whereas the advanced and professional kinds keep the user's own words.
  test.each<[Exclude<SongVariant["kind"], "simple">, body: object, song: object, checks: number]>([
    ["advanced", { ...sung, tags: "acoustic" }, { songType: 1, style: "acoustic", moodScene: "lonely", lyric: words }, 1],
    [
      "professional",
      { ...sung, tags: "流行,爵士,欢快,Slow,Female Vocal,,English", url: "/clip.mp3" },
      { songType: 2, style: "jazz,pop", moodScene: "joyful", lyric: words },
      1,
    ],
    [
      "cover",
      { ...sung, tags: "joyful、jazz、pop、slow tempo", coverCliId: "c1", callbackUrl: "", continueClipUrl: "/clip.mp3" },
      { songType: 2, lyric: "" },
      1,
    ],
    [
      "instrumental",
      {
        inputType: 10,
        makeInstrumental: true,
        gptDescriptionPrompt: "歌曲名是Home，音乐风格是流行、爵士，情绪是欢快，节奏是Slow",
        continueClipUrl: "/clip.mp3",
      },
      { songType: 2, title: "Home", lyric: "" },
      0,
    ],
  ])("of the kind %s sends its form, clears it, and saves its songs when the timing fails", async (kind, body, song, checks) => {
    line.network = on("timing", lost);
    await settled(app.store.loadTags());
    // Fills both forms at once, so that each kind must pick its own fields. The voice already ends
    // in a comma, which gives the double comma in the professional tags.
    app.store.$patch({
      advancedState: { lyrics: { theme: 2 } },
      advancedName: "Home",
      advancedGeneratedLyrics: words,
      selectedTags: { mood: ["joyful"], style: ["jazz", "pop"], rhythm: ["slow tempo"] },
      professionalName: "Home",
      professionalGeneratedLyrics: words,
      professionalSelectedVoice: "Female Vocal,",
      professionalSelectedLanguage: "English",
      professionalCoverSelect: { lyric: words, clipId: "c1" },
      continueClipUrl: "/clip.mp3",
    });
    await order({ kind });
    // "Slow" in the table marks the place of a translated text. The replacement heeds case, so the
    // "slow tempo" of the cover stays as it is.
    const expected = JSON.parse(JSON.stringify(body).replace("Slow", text("other.slowPaced")));
    expect(line.named("generate")[0]!.body).toEqual({ ...expected, mvVersion: "chirp-v6" });
    // Only the advanced kind has a form of its own. The other three share the professional one, so
    // ordering any of them clears that and leaves the advanced form alone.
    expect([app.store.advancedName, app.store.professionalName]).toEqual(kind === "advanced" ? ["", "Home"] : ["Home", ""]);
    await expectEnd(2);
    expect(await songsOf(user)).toMatchObject([song, song]);
    // The moderation looks at a batch once, but the timing is asked for each of its two clips.
    expect([line.named("completions").length, line.named("timing").length]).toEqual([checks, checks * 2]);
  });
});
