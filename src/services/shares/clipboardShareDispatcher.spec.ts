/*
 * Runs the share dispatcher against a pretend phone whose clipboard, launch link and platform are
 * plain values, with the server request mocked and the real dialogs, pages and storage in place. A
 * test typically copies a text, returns to the app, and then checks which question is in front and
 * which page is on top. Time is faked, so timers only fire while a helper advances the clock, and
 * each return or answer costs one second of it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { clipboard } from "@/kit/clipboard";
import { dialogs, toast } from "@/kit/dialogs";
import { launch } from "@/kit/launch";
import { closePages, installPages, openPage, topRoute } from "@/kit/pages";
import { system } from "@/kit/system";
import { apiRequest } from "@/request";
import { storage } from "@/storage";
import { captureLaunchShare, dispatchClipboardShare } from "./clipboardShareDispatcher";
import { encodeCustomShareCode } from "./customShareCode";
import { repromptCustomShareAfterLogin, takePendingCustomShare } from "./customShares";

// Vitest hoists this above the imports, so the request modules behind the dispatcher get the mock
// too.
vi.mock("@/request", () => ({ apiRequest: vi.fn() }));

const home = "pages/pure_music/pure_music";
const login = "pages/front/login";
const register = "pages/front/register";
const drive = "pages/ostrel/music-list/cloud-music-list/cloud-music-list";
const wizard = "pages/index/customization/customization";
const minute = 60_000;

/**
 * The installed drivers read this one object, so it is reset in place between tests and never
 * replaced.
 */
const phone = { text: "", changes: 0, link: "", reads: 0 };
const info = system.use().info();

/**
 * The counter rises even when the text stays the same, as it does when a user copies the same
 * thing twice.
 */
function copy(text: string) {
  phone.text = text;
  phone.changes += 1;
}

/** Brings the app to the foreground and lets the resulting work finish. */
async function returnToApp() {
  // Not awaited, because the clock has to be moved before work that waits on a timer can finish.
  void dispatchClipboardShare();
  await vi.advanceTimersByTimeAsync(1000);
}

async function answer(yes: boolean) {
  // Answers the question in front, so one must be open. The second that follows outlasts the 400
  // ms pause between saving a share and opening the drive.
  dialogs[0]!.answer(yes as never);
  await vi.advanceTimersByTimeAsync(1000);
}

const logIn = () => {
  storage.set("user-id", 1);
  storage.set("userInfo", "token");
};
const questions = () => dialogs.map(({ options }) => options.title);
const content = () => (dialogs[0]!.options as { content: string }).content;

/**
 * The time is taken when this is called. The tables below therefore hold functions: their rows are
 * built before beforeEach has set the fake clock.
 */
const cloudText = (minutesAgo = 1, shareCode = "Ab12") =>
  `VORNEL_CLOUD_SHARE:${JSON.stringify({ shareCode, extractCode: "7788", ts: Date.now() - minutesAgo * minute })}`;
/**
 * The encoder stamps the code with the current time, so a test makes a design older by moving the
 * clock. The lines before "Code:" become the summary in the question.
 */
const designText = (spuId = "31") =>
  `Model: V3\n\nEar shape: round\nCode: ${encodeCustomShareCode({ spuId, customDetail: [{ typeId: 1, optionId: 2 }] })}`;

/**
 * A literal, since the cloud question is Chinese in every language, unlike the design's.
 */
const cloudQuestion = "转存到云盘";
const designQuestion = "Open shared design";

beforeEach(async () => {
  vi.useFakeTimers({ now: 1750000000000 });
  vi.spyOn(console, "info").mockReturnValue();
  localStorage.clear();
  Object.assign(phone, { text: "", changes: 0, link: "", reads: 0 });
  system.install({ info: () => ({ ...info, platform: "android" }) });
  launch.install({ read: () => phone.link, write: (text) => (phone.link = text) });
  clipboard.install({
    read: async () => ((phone.reads += 1), phone.text),
    write: async () => undefined,
    changeCount: () => phone.changes,
  });
  // Previews report five files but list three titles and no title for the share itself; other
  // requests, such as saving, succeed without data.
  vi.mocked(apiRequest).mockImplementation(
    async ({ url }) =>
      ({
        data: url.endsWith("access") ? { fileCount: 5, items: [{ title: "A" }, { title: "B" }, { title: "C" }] } : null,
      }) as never,
  );
  installPages({ routes: [home, login, register, drive, wizard].map((path) => ({ path })), load: async () => ({}), homeTab: home });
  await openPage(home);
});

afterEach(async () => {
  // Declining one question can bring up the next in the queue, hence the loop. It must run before
  // the real timers return, because answer() advances the fake ones.
  while (dialogs.length) await answer(false);
  await closePages(9);
  vi.useRealTimers();
});

test("a copied cloud share is offered once and saved into the drive", async () => {
  logIn();
  copy(cloudText());
  await returnToApp();
  await returnToApp();
  expect(questions()).toEqual([cloudQuestion]);
  // The title falls back to the first item's, and the ellipsis appears because five files are more
  // than the three names shown.
  expect(content()).toBe("检测到云盘分享\n分享内容：A\n共 5 首歌曲\nA、B、C…\n是否转存到我的云盘？");
  await answer(true);
  expect(apiRequest).toHaveBeenLastCalledWith(
    expect.objectContaining({ url: "/cloud-share/save", data: { shareCode: "Ab12", extractCode: "7788" } }),
  );
  expect(topRoute()).toBe(drive);
  // The text is still in the clipboard and Android reads it on each return, so only the memory of
  // the handled share prevents a second question.
  await returnToApp();
  expect(questions()).toEqual([]);
});

test.each([
  ["a cloud share", () => cloudText(), cloudQuestion],
  ["a cloud share without a time", () => 'VORNEL_CLOUD_SHARE:{"shareCode":"a","extractCode":"b"}', cloudQuestion],
  ["a design", () => designText(), designQuestion],
  ["a design without a time", () => '{"spuId":"1","customDetail":[{"typeId":1,"optionId":2}]}', designQuestion],
])("%s that was declined never comes back; the next one does", async (_, text, question) => {
  copy(text());
  await returnToApp();
  expect(questions()).toEqual([question]);
  await answer(false);
  // A stamped cloud share is now about two minutes old, well within its ten, so it isn't its age
  // that keeps it away.
  await vi.advanceTimersByTimeAsync(minute);
  await returnToApp();
  expect(questions()).toEqual([]);
  // Another share code or model is enough to make it a different share.
  copy(question === cloudQuestion ? cloudText(0, "New1") : designText("32"));
  await returnToApp();
  expect(questions()).toEqual([question]);
});

// The columns are the text, the minutes to wait and the number of questions. The limits are ten
// minutes for a cloud share and 24 hours for a design.
test.each([
  ["a cloud share of nine minutes ago", () => cloudText(9), 0, 1],
  ["a cloud share of eleven minutes ago", () => cloudText(11), 0, 0],
  ["a design of 23 hours ago", () => designText(), 23 * 60, 1],
  ["a design of 25 hours ago", () => designText(), 25 * 60, 0],
])("%s", async (_, text, wait, asked) => {
  copy(text());
  // This moves the date without firing timers.
  vi.setSystemTime(Date.now() + wait * minute);
  await returnToApp();
  expect(questions()).toHaveLength(asked);
});

test("two prompts that are due at once are queued, each after the previous one's action", async () => {
  logIn();
  copy(designText());
  await returnToApp();
  // The cloud share arrives while the design's question is still open. Its link is consumed at
  // once, but its question has to wait.
  phone.link = "vornel://cloud-share/Ab12?code=1";
  await returnToApp();
  expect([questions(), phone.link]).toEqual([[designQuestion], ""]);
  await answer(true);
  // The customisation page holds back designs only, so the cloud question may appear on top of it.
  expect([questions(), topRoute()]).toEqual([[cloudQuestion], wizard]);
});

test("a design waits for its login; a cloud share doesn't", async () => {
  copy(designText());
  await returnToApp();
  expect(content()).toBe("Found a shared earphone design\nModel: V3\nEar shape: round\nOpen it in the customization page?");
  await answer(true);
  expect([topRoute(), toast.value?.text]).toEqual([login, "Please log in to view the shared design"]);
  // A user who registers leaves the app to read the verification code.
  await openPage(register);
  await returnToApp();
  expect(questions()).toEqual([]);
  logIn();
  // Closes the registration and login pages, so that the design isn't offered on top of them.
  await closePages(2);
  repromptCustomShareAfterLogin();
  // Just longer than the 500 ms that the reprompt waits.
  await vi.advanceTimersByTimeAsync(600);
  await answer(true);
  expect(topRoute()).toBe(wizard);
  // A later check must not clear it before the page has read it.
  await returnToApp();
  expect(takePendingCustomShare()?.spuId).toBe("31");

  await closePages();
  // Removing this one key is enough for the next acceptance to ask for a login.
  storage.remove("user-id");
  copy(cloudText());
  await returnToApp();
  await answer(true);
  expect(topRoute()).toBe(login);
  logIn();
  await returnToApp();
  // A cloud share has no key for awaiting a login, so accepting it while logged out uses up its
  // offer.
  expect(questions()).toEqual([]);
});

test("the customisation page isn't interrupted; its design is offered on the next page", async () => {
  await openPage(wizard);
  copy(designText());
  await returnToApp();
  expect(questions()).toEqual([]);
  // The clipboard is unchanged; leaving the page is all it takes for the design to be offered.
  await closePages();
  await returnToApp();
  expect(questions()).toEqual([designQuestion]);
});

test("for two minutes after sharing a design, only cloud shares are looked for", async () => {
  storage.set("customShareSelfSkipUntil", Date.now() + 2 * minute);
  copy(designText());
  await returnToApp();
  expect(questions()).toEqual([]);
  copy(cloudText());
  await returnToApp();
  expect(questions()).toEqual([cloudQuestion]);
  expect(storage.has("customShareSelfSkipUntil")).toBe(true);
  await answer(false);
  // With the seconds spent above, this passes the end of the two minutes, and the next check
  // removes the entry.
  await vi.advanceTimersByTimeAsync(2 * minute);
  await returnToApp();
  expect(storage.has("customShareSelfSkipUntil")).toBe(false);
});

// iOS reads on the first return and after the second copy, as the change count stays equal in
// between. Android has no count to compare and reads on all four returns.
test.each([
  ["ios", 2],
  ["android", 4],
] as const)("%s: three returns, one more copy and a return read the clipboard %i times", async (platform, reads) => {
  system.install({ info: () => ({ ...info, platform }) });
  copy("hello");
  for (let count = 0; count < 3; count += 1) await returnToApp();
  copy("hello");
  await returnToApp();
  expect(phone.reads).toBe(reads);
});

// The columns are the link, whether it counts as a share link, what remains of it and whether a
// cloud share was stored. A link without an extraction code is consumed but stores nothing, and
// one with a malformed escape stays where it was.
test.each([
  ["vornel://cloud-share/Ab12?code=1&x=custom-share", true, "", true],
  ["vornel://cloud-share/Ab12", true, "", false],
  ["vornel://cloud-share/%ZZ?code=1", true, "vornel://cloud-share/%ZZ?code=1", false],
  ["vornel://tag?imgurl=a", false, "vornel://tag?imgurl=a", false],
])("the launch link %s", (link, isShare, left, isPending) => {
  vi.spyOn(console, "warn").mockReturnValue();
  phone.link = link;
  expect([captureLaunchShare(), phone.link, storage.has("pendingCloudShareClipboard")]).toEqual([isShare, left, isPending]);
});

test("codes and texts never reach the log", async () => {
  const log = ["info", "warn", "error"].map((level) => vi.spyOn(console, level as "info").mockReturnValue());
  // Failing requests take the test through the error paths, where a careless message could include
  // a code.
  vi.mocked(apiRequest).mockRejectedValue({ code: 500, msg: "gone" });
  logIn();
  phone.link = "vornel://cloud-share/Secret1?code=Secret2&x=%ZZ";
  // A valid share of each kind, then a cut-off JSON and a damaged code, so that the parsers fail
  // as well.
  for (const text of [cloudText(0, "Secret3"), designText("Secret4"), 'VORNEL_CLOUD_SHARE:{"Secret5', "VC#Secret6#"]) {
    copy(text);
    await returnToApp();
    if (dialogs.length) await answer(true);
  }
  expect(JSON.stringify(log.map((spy) => spy.mock.calls))).not.toMatch(/Secret/);
});
