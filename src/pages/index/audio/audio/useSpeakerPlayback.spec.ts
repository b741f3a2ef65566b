/*
 * Checks when the speaker's status is polled and how taps change the icon, the mask and the
 * commands sent. `open` shows the composable in a page with a simulated speaker, which counts the
 * polls and collects the song operations, and `pass` moves the fake clock. Opening already makes
 * the first poll, so the counts below start from 1.
 */
import { expect, test, vi } from "vitest";
import { SongOperation } from "@api/speaker";
import { inPage } from "@/composables/testing";
import { loading } from "@/kit/dialogs";
import { apiRequest, isRefusal } from "@/request";
import { useSpeakerPlayback } from "./useSpeakerPlayback";

vi.mock("@/request");
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

async function open(bindings = [{ deviceId: "Q8" }]) {
  const speaker = { polls: 0, status: async (): Promise<object> => ({ updated: true, playing: true }), switches: [] as unknown[] };
  vi.mocked(apiRequest).mockImplementation(async ({ url, data }) => {
    if (url.endsWith("/switchSong")) speaker.switches.push(data!.operation);
    // Only status requests are counted and go to `speaker.status`, which a test may replace after
    // opening.
    if (!url.endsWith("/status")) return { data: url.endsWith("/bindings") ? bindings : bindings[0] } as never;
    speaker.polls += 1;
    return { data: await speaker.status() } as never;
  });
  return { ...(await inPage({}, useSpeakerPlayback)), speaker };
}

test("the poll runs only while the page is shown, and only for a bound speaker", async () => {
  const { speaker, hide, show } = await open();
  await pass(1000);
  // One poll at the show, then one each at 500 and 1000 ms.
  expect(speaker.polls).toBe(3);
  hide();
  await pass(5000);
  expect(speaker.polls).toBe(3);
  await show();
  await pass(500);
  expect(speaker.polls).toBe(5);
  hide();

  const unbound = await open([]);
  await pass(2000);
  expect(unbound.speaker.polls).toBe(0);
});

test("no request starts while one is unanswered, and the poll goes on after it fails", async () => {
  const { speaker } = await open();
  speaker.status = () => new Promise((_, reject) => setTimeout(reject, 14_200));
  // The second poll starts at 500 ms and fails at 14,700. The third must come by 15,000, the next
  // multiple of 500, which is sooner than a full interval after the failure.
  await pass(14_800);
  expect(speaker.polls).toBe(2);
  await pass(200);
  expect(speaker.polls).toBe(3);
});

test("the poll ends with the first refusal, until the page is shown again", async () => {
  const { speaker, show } = await open();
  const polls = speaker.polls;
  // `isRefusal` is mocked, so this value, not the `code` below, makes the failure a refusal.
  vi.mocked(isRefusal).mockReturnValueOnce(true);
  speaker.status = () => Promise.reject({ code: 500 });
  await pass(5000);
  expect(speaker.polls).toBe(polls + 1);
  await show();
  expect(speaker.polls).toBe(polls + 2);
});

test("the status of an offline speaker leaves the icon as it is", async () => {
  const { speaker, isPlaying } = await open();
  // `playing` differs from what the icon shows, so the test would notice if it were taken over
  // despite `updated` being false.
  speaker.status = async () => ({ updated: false, playing: false });
  await pass(1000);
  expect(isPlaying.value).toBe(true);
});

test("a double tap on play sends once and masks the page for 1500 ms; a song switch blinks the icon", async () => {
  const { speaker, isPlaying, changePlaying } = await open();
  changePlaying(SongOperation.playOrPause);
  changePlaying(SongOperation.playOrPause);
  await pass(1499);
  expect(loading.value).not.toBeNull();
  await pass(1);
  expect(loading.value).toBeNull();

  // The icon goes off at the tap and comes back after 100 ms. The first double tap left a single 1
  // in `switches`.
  changePlaying(SongOperation.next);
  expect(isPlaying.value).toBe(false);
  await pass(100);
  expect([isPlaying.value, speaker.switches]).toEqual([true, [1, 3]]);
});
