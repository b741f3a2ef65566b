/*
 * Checks what `useFloatingLyrics` sends, shows and stores. `sent` reads the command bodies from
 * the calls of the mocked request function, and each test gets a new store, so no choice carries
 * over to the next. A command goes out at once, but the speaker's record changes only after the
 * reply, so the first test has to wait for it.
 */
import { createPinia, setActivePinia } from "pinia";
import { beforeEach, expect, test, vi } from "vitest";
import { hideToast, toast } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";
import { apiRequest } from "@/request";
import { audioStore } from "@/store/audio";
import { useFloatingLyrics } from "./useFloatingLyrics";

vi.mock("@/request");

const sent = () => vi.mocked(apiRequest).mock.calls.map(([{ data }]) => data);

beforeEach(() => {
  setActivePinia(createPinia());
  hideToast();
  vi.mocked(apiRequest)
    .mockReset()
    .mockResolvedValue({} as never);
});

// An empty field counts as 0 and is raised to 10, while 200 is cut to 110. A size within the range
// brings no message.
test.each<[string, number, MessageKey?]>([
  ["5", 10, "other.minFontSize"],
  ["", 10, "other.minFontSize"],
  ["200", 110, "other.maxFontSize"],
  ["64", 64],
])("the typed size %j is sent as %i", async (typed, fontSize, message) => {
  const store = audioStore();
  store.selectSpeaker("Q8");
  store.lyric.textSize = typed;
  useFloatingLyrics().fontSizeVerify();
  expect([sent(), toast.value?.text]).toEqual([[{ deviceId: "Q8", fontSize }], message && translate(message)]);
  await vi.waitFor(() => expect(store.deviceInfo.currentFontSize).toBe(fontSize));
});

test("the current font and effect aren't sent again, but the current size and colour are", () => {
  audioStore().selectSpeaker("Q8");
  const lyrics = useFloatingLyrics();
  lyrics.changeFont(1);
  lyrics.changeEffect(1);
  lyrics.changeFontSize(10);
  lyrics.changeColor("#FFFFFF");
  expect(sent()).toEqual([
    { deviceId: "Q8", fontSize: 10 },
    { deviceId: "Q8", color: "#FFFFFF" },
  ]);
});

// The size is written to the store before the device id is looked at, so 200 becomes 110.
// `changeFont` returns before it writes, so the font stays "1", and its toast is the last one
// shown.
test("without a speaker a choice changes nothing, and a typed size is still brought into range", () => {
  vi.useFakeTimers();
  const store = audioStore();
  const lyrics = useFloatingLyrics();
  store.lyric.textSize = "200";
  lyrics.fontSizeVerify();
  lyrics.changeFont(2);
  expect(store.lyric).toMatchObject({ textSize: 110, fontSelect: "1" });
  expect([sent(), toast.value?.text]).toEqual([[], translate("other.unboundDevice")]);
  vi.useRealTimers();
});
