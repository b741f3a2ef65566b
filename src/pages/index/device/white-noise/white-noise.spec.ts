/*
 * Opens the white noise page with a chosen echo and checks its cards, sleep timer and casting.
 * Timer changes are sent at once, whereas a picked noise waits for a cast. Several tests hold back
 * an echo or an answer, because the user's newer choices must survive a late one. Storage,
 * language and event listeners outlive a single test, so those that change them restore them at
 * the end.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import type { WhiteNoiseEcho } from "@api/speakerModules";
import { checkedNames, namesOf, openModulePage, presetsOf, tap, toggle } from "@/components/module-page/testing";
import { settle } from "@/composables/testing";
import { events } from "@/events";
import { toast } from "@/kit/dialogs";
import { locale, setLocale, translate } from "@/locale";
import { apiRequest } from "@/request";
import { storage } from "@/storage";
import { audioStore } from "@/store/audio";
import WhiteNoise from "./white-noise.vue";

vi.mock("@/request");

const open = (echo: WhiteNoiseEcho | Promise<WhiteNoiseEcho>) =>
  openModulePage(WhiteNoise, { white_noise: echo }, presetsOf("rain", "waves", "wind"));
const chip = (minutes: number) => `${minutes}${translate("other.minutesUnit")}`;
const custom = () => translate("other.customMinutes");
const cast = () => tap(translate("other.castToScreen"));
const input = () => document.querySelector("input");

/**
 * Setting the value fires no event by itself, so the input event is sent by hand, followed by
 * others such as blur.
 */
async function type(text: string, ...events: string[]) {
  input()!.value = text;
  for (const name of ["input", ...events]) {
    input()!.dispatchEvent(new Event(name));
    await settle();
  }
}

// 50.8 is cut to 50, which has no chip and so opens the custom entry. An empty timer and 0 both
// leave the default 30 highlighted, and "-1" means off, with no chip at all.
test.each<[number | string, string[], string?]>([
  [45, [chip(45)]],
  ["50.8", [custom()], "50"],
  ["", [chip(30)]],
  [0, [chip(30)]],
  ["-1", []],
])("a reported timer of %j highlights %j and sends nothing", async (sleepTimer, chips, entry) => {
  const { sent } = await open({ sleepTimer });
  expect([checkedNames(), input()?.value, sent]).toEqual([chips, entry, []]);
});

// The unknown key gets no card, and rain keeps its preset name because the list gives none.
test("the speaker's list orders and names the cards", async () => {
  await open({ ThemeList: [{ key: "wind", name: "Gale" }, { key: "unknown" }, { key: "rain" }], activeKey: "rain" });
  expect(namesOf("[role=radio]")).toEqual(["Gale", "rain"]);
  expect(checkedNames()).toEqual(["rain"]);
});

test("the cards are read again in a new language", async () => {
  await open({});
  const before = locale.value;
  onTestFinished(() => setLocale(before));
  // Forgets the requests made on opening, so that only those after the change of language are
  // counted.
  vi.mocked(apiRequest).mockClear();
  setLocale(before === "en" ? "zh-Hans" : "en");
  await settle();
  expect(vi.mocked(apiRequest).mock.calls.map(([{ url }]) => url)).toEqual(["/device/presets/Q8", "/device/module/request"]);
});

// Entries must lie between 1 and 480 and lose their fraction, so 12.9 sends 12. An invalid one
// returns to 50 with a toast. An empty entry counts as invalid here, though a cast accepts it.
test.each<[string, number?]>([["0.5"], ["481"], ["soon"], [""], ["480", 480], ["1", 1], ["12.9", 12]])(
  "leaving the entry %j sends %s",
  async (text, sleepTimer) => {
    const { sent } = await open({ sleepTimer: 50 });
    await type(text, "blur");
    expect(sent).toEqual(sleepTimer ? [{ sleepTimer }] : []);
    expect(input()!.value).toBe(String(sleepTimer ?? 50));
    expect(toast.value?.text).toBe(sleepTimer ? undefined : translate("other.sleepMinutesInvalid"));
  },
);

// The entry is still being typed, without a blur, when the echo arrives. Applying its 30 minutes
// would close the field.
test("a late echo leaves the noise and the minutes that the user has chosen meanwhile", async () => {
  let report!: (echo: WhiteNoiseEcho) => void;
  await open(new Promise((resolve) => (report = resolve)));
  await toggle();
  await tap("waves", custom());
  await type("77");
  report({ activeThemeKey: "rain", sleepTimer: 30 });
  await settle();
  expect([checkedNames(), input()!.value]).toEqual([["waves", custom()], "77"]);
});

// Coming back reads the echo again, which still says rain. Once the cast is accepted the pick is
// settled, so the next report counts again.
test("a noise that was picked stays picked after a moment in the background, until it is cast", async () => {
  const { answer, comeBack } = await open({ activeThemeKey: "rain" });
  await tap("waves");
  await comeBack();
  expect(checkedNames()).toEqual(["waves"]);
  await cast();
  await answer("accept");
  await comeBack();
  expect(checkedNames()).toEqual(["rain"]);
});

// The last confirmed value is still -1 at the second toggle. The comparison must use the 30 that
// is under way, or switching off would be dropped.
test("switching the timer off again before the speaker has answered is sent too", async () => {
  const { sent } = await open({ sleepTimer: -1 });
  await toggle();
  await toggle();
  expect(sent).toEqual([{ sleepTimer: 30 }, { sleepTimer: -1 }]);
});

test("a time is sent again only after a failure", async () => {
  const { sent, answer } = await open({ sleepTimer: 45 });
  await tap(chip(45), chip(15));
  await answer("refuse");
  await tap(chip(15));
  await answer("accept");
  await tap(chip(15));
  expect(sent).toEqual([{ sleepTimer: 15 }, { sleepTimer: 15 }]);
});

// The second cast is ignored while the first awaits its answer. Wind is tapped in between, yet the
// store must record waves, the noise that was sent.
test("a cast needs a noise, goes out once, and records the noise that was sent", async () => {
  const { sent, answer } = await open({ sleepTimer: 50 });
  await cast();
  expect(toast.value?.text).toBe(translate("other.pleaseSelectWhiteNoise"));

  await tap("waves");
  await type("");
  await cast();
  await cast();
  await tap("wind");
  await answer("accept");
  expect(sent).toEqual([{ activeThemeKey: "waves", sleepTimer: "" }]);
  expect(audioStore()).toMatchObject({ whiteNoise: { open: true, type: "waves" }, noiseSwitch: 1 });
  expect(toast.value?.text).toBe(translate("other.castToScreenSuccess"));
});

test("a cast that is answered after the user has changed leaves nothing for the next user", async () => {
  const { answer } = await open({});
  await tap("waves");
  await cast();
  // Another user id stands for a change of account while the cast is unanswered.
  storage.set("user-id", 2);
  onTestFinished(() => storage.remove("user-id"));
  await answer("accept");
  expect([audioStore().whiteNoise.open, toast.value]).toEqual([false, null]);
});

test("opening the page pauses the app's music", async () => {
  const pause = vi.fn();
  onTestFinished(events.on("toPause", pause));
  await open({});
  expect(pause).toHaveBeenCalledOnce();
});
