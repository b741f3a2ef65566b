/*
 * Drives a speaker through the API as its owner, a stranger and a visitor, and checks the replies,
 * the panel's view and the stored record. Most tests share one speaker, whose state carries over
 * from test to test, so each sets what it relies on. The test of changing hands binds a speaker of
 * its own.
 */
import { afterEach, expect, test, vi } from "vitest";
import { slowEchoDelay } from "@api/standInSpeaker";
import { changeControls } from "../standIn/controls";
import { ApiClient } from "../testing";
import { clockStyles } from "./presets/clockStyles";
import { lyricBackgrounds } from "./presets/lyricBackgrounds";
import { whiteNoises } from "./presets/whiteNoises";
import { speakers } from "./records";
import { userWithSpeaker } from "./testing";

const { user, deviceId, view } = await userWithSpeaker("13900019001");
const stranger = await ApiClient.forUser("13900019002");

/**
 * `fields` come last, so a test could also replace the `deviceId`.
 */
const send = (path: string, fields: object = {}) => user.call(`POST /device/${path}`, { deviceId, ...fields });
/**
 * Asks the speaker to report one module and unwraps the first message of the reply.
 */
const echo = async (type: string) => (await send("module/request", { type })).data[0].data;
/**
 * The second entry of each list, because a new speaker already has the first and a command without
 * effect would go unnoticed.
 */
const [noise, theme, clock] = [whiteNoises, lyricBackgrounds, clockStyles].map((presets) => presets[1]!.key);

// Runs after failed tests too, so a faked clock or an offline speaker can't leak into the next
// test.
afterEach(() => {
  vi.useRealTimers();
  changeControls({ speakerOffline: false, slowEcho: false });
});

/**
 * Paths below `/device/`, split at the spaces into one test case each.
 */
const posts =
  "request changePassword preset/custom module/request systemSetting lyric whiteNoise bluetooth wifi media clock/style switchSong weather album/background sendCosUrl";

// Unbinding appears twice: a stranger gets nowhere with the owner's id in the path, nor with their
// own.
test.each([
  ...posts.split(" ").map((path) => `POST /device/${path}`),
  `GET /device/info/${deviceId}`,
  `GET /device/presets/${deviceId}`,
  `GET /device/bluetooth/${deviceId}/status`,
  `GET /device/unbind/${deviceId}/${user.userId}`,
  `GET /device/unbind/${deviceId}/${stranger.userId}`,
  `DELETE /device/preset/custom/wallpaper/1?deviceId=${deviceId}`,
])("%s is for the speaker's owner only", async (operation) => {
  // The other methods name the speaker in their path. A POST sends nothing but the `deviceId`, so
  // the refusal for ownership has to come before any complaint about missing fields.
  const body = operation.startsWith("POST") ? { deviceId } : undefined;
  expect(await stranger.call(operation, body)).toEqual({ code: 500, msg: "This speaker isn't bound to your account" });
  // Without a token the call fails earlier, for want of a user.
  expect((await new ApiClient().call(operation, body)).code).toBe(401);
});

test("a speaker changes hands only after its owner has unbound it, and keeps nothing of theirs", async () => {
  // These names hide the outer ones, so the speaker that the other tests share stays bound.
  const { user: first, deviceId, view } = await userWithSpeaker("13900019003");
  const second = await ApiClient.forUser("13900019004");
  const bind = async (client: ApiClient, id = deviceId) => (await client.call("POST /device/bind", { deviceId: id })).code;
  // Both addresses contain "private", the word that the last check looks for.
  await first.call("POST /device/preset/custom", { deviceId, resourceType: "wallpaper", url: "/media/uploads/private.jpg", backType: 0 });
  await first.call("POST /device/sendCosUrl", { cosUrl: "/media/uploads/private.mp3" });
  // Binding one's own speaker again succeeds; a speaker bound to somebody else and an unknown id
  // are both refused.
  expect([await bind(first), await bind(second), await bind(second, "Q8-0")]).toEqual([200, 500, 500]);
  // Shows that the file did arrive, without which its absence at the end would prove nothing.
  expect((await view()).audioFiles).toHaveLength(1);

  // Even the owner is refused when the path names another user.
  expect((await first.call(`GET /device/unbind/${deviceId}/${second.userId}`)).code).toBe(500);
  await first.call(`GET /device/unbind/${deviceId}/${first.userId}`);
  expect((await first.call("GET /device/bindings")).data).toEqual([]);

  expect(await bind(second)).toBe(200);
  // The array must match in length too, so the new owner's history has exactly one row.
  expect((await second.call("GET /connect/history/app/list")).rows).toMatchObject([{ connection: "mqtt" }]);
  expect(JSON.stringify([await view(), await second.call(`GET /device/presets/${deviceId}`)])).not.toContain("private");
});

// Each row holds a path, the fields sent, the module to ask for and the part of its echo to
// expect. Names and units may differ between the two: volume is sent as the percentage 1 and comes
// back as 0.01, and `font` comes back as `activefont`.
test.each([
  ["systemSetting", { volume: 1, selectedSoundEffect: "0" }, "SystemSetting", { volume: 0.01, selectedSoundEffect: "0" }],
  ["systemSetting", { timezoneList: ["Asia/Tokyo"] }, "SystemSetting", { selectedTimeZoneKey: "Asia/Tokyo", timezoneList: { length: 7 } }],
  ["lyric", { activeThemeKey: theme, font: "2", color: "#FF6B6B" }, "lyric", { activeThemeKey: theme, activefont: "2", color: "#FF6B6B" }],
  ["whiteNoise", { activeThemeKey: noise, sleepTimer: "" }, "white_noise", { activeThemeKey: noise, sleepTimer: "" }],
  ["clock/style", { activeThemeKey: clock }, "clock", { activeThemeKey: clock }],
  ["media", { type: "video", carouselInterval: 45 }, "wallpaper_video", { carouselInterval: 45 }],
  [
    "bluetooth",
    { name: "Kitchen", activeDeviceName: "Tessary Q8", deleteDevice: "false" },
    "Bluetooth",
    { name: "Kitchen", activeDeviceName: "" },
  ],
])("%s with %j shows in the echo of %s", async (path, fields, type, reported) => {
  await send(path, fields);
  const data = await echo(type);
  // Puts the list's length in place of the list, so that a row can expect 7 zones without naming
  // them. For modules without a list it is undefined, which the other rows don't look at.
  expect({ ...data, timezoneList: { length: data.timezoneList?.length } }).toMatchObject(reported);
});

// The volume of 20 is there to show that a command with one bad field isn't applied in part.
// `__proto__` and `constructor` are names that plain objects inherit, so a bare lookup would find
// something under them.
test.each([
  ["systemSetting", { volume: 20, brightness: 0 }],
  ["lyric", { color: "red; background: url(x)" }],
  ["clock/style", { activeThemeKey: "none" }],
  ["media", { type: "__proto__" }],
  ["module/request", { type: "constructor" }],
])("%s with %j is refused and changes nothing", async (path, fields) => {
  const before = await view();
  expect(await send(path, fields)).toMatchObject({ code: 500, msg: expect.stringContaining("The speaker") });
  expect(await view()).toEqual(before);
});

test("a sleep timer stops the noise when it runs out; -1 ends only the timer, and the switch the noise", async () => {
  // Only the date is faked; real timers keep running for the calls themselves.
  vi.useFakeTimers({ toFake: ["Date"] });
  // The minutes count from the previous call, not from the start of the timer.
  const plays = async (minutesLater: number) => {
    vi.advanceTimersByTime(minutesLater * 60_000);
    return (await send("request")).data.ControlInfo.content.whiteNoise.open;
  };
  await send("whiteNoise", { activeThemeKey: noise, sleepTimer: 15 });
  // 14 and 1 make 15 minutes: the noise is off at the very moment that the timer ends, as
  // `whiteNoiseOf` compares with `<=`.
  expect([await plays(14), await plays(1)]).toEqual(["true", "false"]);
  await send("whiteNoise", { activeThemeKey: noise, sleepTimer: 15 });
  await send("whiteNoise", { sleepTimer: -1 });
  // 20 minutes would have outlasted the cancelled timer of 15.
  expect(await plays(20)).toBe("true");
  await send("whiteNoise", { open: false });
  expect(await plays(0)).toBe("false");
});

test("a carousel turns from the chosen item, and a new interval starts at the item on show", async () => {
  vi.useFakeTimers({ toFake: ["Date"] });
  const shownAfter = async (seconds: number) => {
    vi.advanceTimersByTime(seconds * 1000);
    return (await echo("wallpaper_image")).activeKey;
  };
  await send("media", { type: "image", activeKey: "image-7", carouselInterval: 30 });
  // The checks fall 29, 30 and 60 seconds after the command, which makes 0, 1 and 2 turns of 30
  // seconds. There are eight pictures, so two turns from the seventh wrap round to `image-1`.
  expect([await shownAfter(29), await shownAfter(1), await shownAfter(30)]).toEqual(["image-7", "image-8", "image-1"]);
  await send("media", { type: "image", carouselInterval: 60 });
  // Had the old start been kept, 119 seconds at the new interval would make one turn from
  // `image-7` and show `image-8`.
  expect([await shownAfter(59), await shownAfter(1)]).toEqual(["image-1", "image-2"]);
});

test("an offline speaker takes no command and gives no echo; its presets and status still answer", async () => {
  changeControls({ speakerOffline: true });
  expect((await send("systemSetting", { volume: 5 })).msg).toBe("The speaker is offline");
  expect((await send("module/request", { type: "clock" })).msg).toBe("The speaker is offline");
  expect((await user.call(`GET /device/presets/${deviceId}?type=clock`)).data.clockStyles).toHaveLength(clockStyles.length);
  expect(await user.call(`GET /device/bluetooth/${deviceId}/status`)).toMatchObject({ code: 200, data: { updated: false } });
});

test("a slow echo takes its time", async () => {
  changeControls({ slowEcho: true });
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  const answered = vi.fn();
  const reply = echo("clock").then(answered);
  // Stops one millisecond short of the delay, when the answer must still be pending.
  await vi.advanceTimersByTimeAsync(slowEchoDelay - 1);
  expect(answered).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(slowEchoDelay);
  // Waits for the reply itself, so a failed echo fails the test.
  await reply;
});

test("a Wi-Fi network needs its password, which isn't kept", async () => {
  expect((await send("wifi", { ssid: "Attic" })).code).toBe(500);
  await send("wifi", { ssid: "Studio", password: "up the stairs" });
  expect((await view()).network).toBe("Studio");
  // Searches the stored record, since the panel's view might merely leave the password out.
  expect(JSON.stringify(speakers.get(deviceId))).not.toContain("stairs");
});

test("a password is kept only as a hash", async () => {
  await send("changePassword", { newPassword: "open sesame" });
  expect((await view()).hasPassword).toBe(true);
  expect(JSON.stringify(speakers.get(deviceId))).not.toContain("sesame");
});
