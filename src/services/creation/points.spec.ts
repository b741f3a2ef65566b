/*
 * Puts thirty repeatable random mixes of paid work, balance reads, faults and logins through the
 * app against the test server. Each mix shuffles 60 steps from a weighted deck and compares the
 * cached balance with the server's after each one. The steps share the current user, the loss rate
 * and the server's `controls`. At the end the network is made reliable, time is left for open
 * work, and both balances must be equal.
 */
import { delay } from "es-toolkit";
import { createPinia, setActivePinia } from "pinia";
import { expect, test, vi } from "vitest";
import { endSession } from "@/request/endSession";
import { storage } from "@/storage";
import { forgetCreations, musicCreateStore, mvCreateStore } from "@/store/creation";
import type { ApiClient } from "../../../server/testing";
import { handlePolish } from "../../pages/music_create/music_create/professional/lyricsHelp";
import { writeLyrics } from "../../pages/music_create/music_create/advanced/writeLyrics";
import { loadUserPoint } from "../userPoints";
import { retyrTaskBatch } from "./runBatch";
import { orderStoryboard } from "./storyboardOrder";
import { submitSong } from "./submitSong";
import { connectServer, controls, logIn, lost, pass, settled } from "./testing";

vi.mock("@/kit/dialogs", async (importOriginal) => ({ ...(await importOriginal<object>()), showModal: vi.fn(), showToast: vi.fn() }));
vi.mock("@/request/upload", () => ({ downloadAndUpload: async (url: string) => `${url}?copy` }));

/** Numbers from 0 to 1 that are the same at each run. */
function randomNumbers(seed: number) {
  let state = seed;
  // The product stays below 2^53, so the arithmetic is exact. Seed 7919 gives 382258049 first,
  // which is about 0.178. These seeds never reach 0 or 1, so an index scaled from the result stays
  // inside its array.
  return () => (state = (state * 48271) % 2147483647) / 2147483647;
}

const song = { songId: 1, title: "Tide", clipDuration: 20, lyricsTimeline: "[]" };

test.each(Array.from({ length: 30 }, (_, index) => index + 1))(
  "mix %i of jobs, refreshes, failures and changes of user never shows more points than the server has, and both agree in the end",
  async (seed) => {
    const random = randomNumbers(seed * 7919);
    const line = connectServer();
    localStorage.clear();
    setActivePinia(createPinia());
    const users = [await logIn(storage)];
    let user = users[0]!;
    const balanceOf = async (client: ApiClient): Promise<number> =>
      (await client.call("GET /points/selectUserPoints")).data.availablePoints;
    let lossRate = 0;
    const travel = () => delay(random() * 2000);
    // At a loss rate of 0.3 about 15% of the requests never arrive, and another 15% are carried
    // out by the server although the app sees a failure. The second kind makes a charge uncertain.
    line.network = async (_, deliver) => {
      const isLost = random() < lossRate;
      const arrives = !isLost || random() < 0.5;
      await travel();
      const reply = arrives && (await deliver());
      await travel();
      return isLost || !reply ? lost() : reply;
    };

    async function changeUser() {
      endSession();
      await pass(random() * 3);
      // With one user known, `find` gives undefined and a new user is logged in. Later it gives
      // the other one, so there are never more than two.
      const next = random() < 0.5 ? user : users.find((other) => other !== user);
      if (next !== user) forgetCreations();
      user = await logIn(storage, next);
      if (!users.includes(user)) users.push(user);
      // Without a cached balance nothing can be paid for until the new one has been read.
      storage.remove("point");
      retyrTaskBatch();
      await settled(loadUserPoint());
    }

    function orderVideo() {
      mvCreateStore().selectSong = song;
      orderStoryboard();
    }

    /** The long jobs keep the balance from being read, so the short ones are more frequent. */
    const steps: [weight: number, step: () => unknown][] = [
      [1, () => void submitSong({ kind: "simple", content: "Rain on the roof", selectedTags: { style: ["jazz"], mood: ["lonely"] } })],
      [1, orderVideo],
      [8, () => void writeLyrics("the long way back")],
      [4, () => void handlePolish()],
      [8, () => void loadUserPoint()],
      [2, () => (lossRate = lossRate ? 0 : 0.3)],
      [2, () => Object.assign(controls, { clipFails: !controls.clipFails, noVerdict: random() < 0.5 })],
      [3, changeUser],
    ];
    // The weights add up to 29 cards, so a change of user comes up in about 3 of 29 draws.
    const deck = steps.flatMap(([weight, step]) => Array.from({ length: weight }, () => step));
    for (let count = 0; count < 60; count += 1) {
      Object.assign(musicCreateStore(), { advancedName: "Home", advancedState: { lyrics: { theme: 2 } } });
      Object.assign(musicCreateStore(), { professionalName: "Boats", professionalGeneratedLyrics: "we fold the evening" });
      await deck[Math.floor(random() * deck.length)]!();
      await pass(random() < 0.8 ? random() * 3 : random() * 60);
      // A missing balance counts as 0. The cache may be lower than the server's balance, because
      // points are taken at the start of a job and charged after it.
      expect(storage.get("point") || 0).toBeLessThanOrEqual(await balanceOf(user));
    }

    lossRate = 0;
    await pass(900);
    await settled(loadUserPoint());
    expect(storage.get("point")).toBe(await balanceOf(user));
  },
);
