/*
 * Plays scene jobs and film exports against the test server and checks the requests, the points,
 * the draft and the toasts. Before each test a new user logs in and opens a saved draft of three
 * scenes, and `line`, `user` and `draft` are set anew for it. Tests disturb the work through
 * `line.network` or `controls`, let time pass, and then compare what the app shows with what the
 * server has stored.
 */
import { createPinia, setActivePinia } from "pinia";
import { beforeEach, describe, expect, test, vi } from "vitest";
import type { MvStoryboard, StoryboardScene } from "@api/mvDrafts";
import { hideToast, loading, toast } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";
import { storage } from "@/storage";
import { forgetCreations, mvCreateStore } from "@/store/creation";
import type { ApiClient } from "../../../server/testing";
import { taskManager } from "./jobs";
import { exportMv } from "./mvExport";
import type { SceneJobMode } from "./sceneJobKinds";
import { brisalGenerate } from "./sceneJobs";
import { type Network, answer, connectServer, controls, logIn, lost, on, pass, settled } from "./testing";
import { type WorkingCopy, loadWorkingCopy } from "./workingCopy";

// Copying a picture takes the phone's file system.
vi.mock("@/request/upload", () => ({ downloadAndUpload: async (url: string) => `${url}?stored` }));

let line: ReturnType<typeof connectServer>;
let user: ApiClient;
/**
 * The copy that `start` and the exports work on. A test that reopens the editor must assign it
 * again, or it would go on with the old copy.
 */
let draft: WorkingCopy;

const scene = (mvId: number, startTime: number, endTime: number, lyric: string): StoryboardScene => ({
  mvId,
  name: "",
  desc: "a lake",
  lyric,
  time: { startTime, endTime },
  historyIndex: 0,
  historyList: [{ type: "image", imageUrl: `/media/${mvId}.png` }],
});
/**
 * The lengths of 9.9, 10 and 4 seconds lie around the limit between short and long videos. The
 * first scene's "无" counts as no lyric, so it can't be lip-synced.
 */
const storyboard = {
  list: [scene(1, 0, 9.9, "无"), scene(2, 10, 20, "la"), scene(3, 20, 24, "la")],
  selectSong: { title: "Lake", fileUrl: "lake.mp3", lyricsUrl: "lake.lrc" },
  aspectRatio: "16:9",
};

/**
 * The default is evaluated at each call, so it follows the current draft. The setup passes an id
 * because no draft exists yet.
 */
const open = async (id = draft.id) => (await settled(loadWorkingCopy(id)))!;
/**
 * Gives one string for each scene, with the labels of its versions in order and the current one in
 * brackets. The first picture has no label: "[]" is an untouched scene, and ",[动态]" one whose new
 * video is current.
 */
const versionsOf = ({ list }: MvStoryboard) =>
  list.map(({ historyList, historyIndex }) =>
    historyList.map(({ tips = "" }, index) => (index === historyIndex ? `[${tips}]` : tips)).join(),
  );
/**
 * Reads the draft from the server, so it shows what was really saved and not what the open copy
 * holds.
 */
const saved = async (): Promise<MvStoryboard> => JSON.parse((await user.call(`GET /system/song/getMvHistory/${draft.id}`)).data.content);
const balanceOf = async (client: ApiClient) => (await client.call("GET /points/selectUserPoints")).data.availablePoints;
const myVideos = async (client = user) => (await client.call("GET /video/myvideo/userList")).rows;
const wait = (seconds: number) => new Promise((resolve) => setTimeout(resolve, seconds * 1000));
const refused = () => answer({ code: 500, msg: "No" });

/**
 * Returns false when the job is refused. The default edit lets a lip sync pass the check for a
 * singer; an edit that is passed in replaces it, so `isCharacter` then stays as it was.
 */
function start(index: number, mode: SceneJobMode, edit: Partial<StoryboardScene> = { isCharacter: true }) {
  Object.assign(draft.storyboard.list[index]!, edit);
  return brisalGenerate(draft, index, mode);
}

beforeEach(async () => {
  setActivePinia(createPinia());
  // The task manager and the toast live outside the Pinia store, so a new store alone would leave
  // them as the previous test did.
  taskManager.destroy();
  line = connectServer();
  hideToast();
  user = await logIn(storage);
  // The draft is saved before any test changes the network, so this save is neither disturbed nor
  // counted by one.
  draft = await open((await user.call("POST /system/song/saveMvHistory", { songId: 1, content: JSON.stringify(storyboard) })).data.id);
});

describe("scene jobs", () => {
  const video = { model_name: "kling-v3", mode: "pro", cfg_scale: 0.5 };
  const picture = { Prompt: "a lake，横版构图，16:9比例", Resolution: "1280:720", Revise: 0, LogoAdd: 1 };
  // Both redraw cases use these two pictures. Only `isCharacter` decides whether "older.png" or
  // "singer.png" is sent.
  const pictures = { historyImage: "older.png", characterImg: "singer.png" };

  test.each<[SceneJobMode, number, Partial<StoryboardScene>, object, number, string]>([
    [
      "dynamic",
      0,
      {},
      {
        ...video,
        duration: 5,
        prompt: "a lake，让图片产生自然的动态效果",
        negative_prompt: "静态，没有动态效果，不自然，模糊，失真",
        image: expect.stringContaining("/media/1.png"),
      },
      10,
      "mv创作-转动态",
    ],
    ["lip", 1, { ...pictures, isCharacter: true }, { ...video, duration: 10, prompt: "开口说话", image: "older.png" }, 10, "mv创作-对口型"],
    ["redraw", 0, pictures, { ...picture, Images: ["older.png"] }, 5, "mv创作-页面重绘"],
    ["redraw", 0, { ...pictures, isCharacter: true }, { ...picture, Images: ["singer.png"] }, 5, "mv创作-页面重绘"],
  ])("%s on scene %i with %j", async (mode, index, edit, request, points, description) => {
    start(index, mode, edit);
    await pass(3.5);
    // The job is still running: the cached balance has already dropped, while the server still has
    // 300 because it is charged only for a result.
    expect([storage.get("point"), await balanceOf(user)]).toEqual([300 - points, 300]);
    // One poll has been answered by now, which adds 10 to a redraw and 1 to a video.
    expect(mvCreateStore().loadingData).toMatchObject([{ id: draft.id, index, progress: mode === "redraw" ? 10 : 1 }]);
    await pass(10);
    // Both lists together must hold exactly one request, so a job that was sent twice or to the
    // wrong service fails here.
    expect([...line.named("image2video"), ...line.named("SubmitTextToImageJob")].map(({ body }) => body)).toEqual([request]);
    expect(line.named("changeUserPoints").map(({ body }) => body)).toEqual([{ points, changeType: 2, description }]);
    expect((await saved()).list[index]!.historyList[1]).toMatchObject(
      mode === "redraw"
        ? { type: "image", imageUrl: expect.stringContaining("?stored"), ...(edit.isCharacter && { isCharacter: true }) }
        : {
            type: "video",
            imageUrl: edit.historyImage ?? expect.stringContaining("/media/1.png"),
            videoUrl: expect.stringMatching(/\.mp4$/),
          },
    );
    expect(mvCreateStore().loadingData).toEqual([]);
  });

  // Each case breaks one condition only. The last has a lyric and a singer, but 9 points for a job
  // that costs 10.
  test.each<[MessageKey, number, boolean, number]>([
    ["other.noLyricsInStoryboard", 0, true, 300],
    ["other.noFaceDetected", 1, false, 300],
    ["other.insufficientPoints", 1, true, 9],
  ])("a lip sync refused with %s takes no points", (message, index, isCharacter, points) => {
    storage.set("point", points);
    expect(start(index, "lip", { isCharacter })).toBe(false);
    expect([toast.value?.text, storage.get("point"), mvCreateStore().loadingData]).toEqual([translate(message), points, []]);
  });

  test("slow saves, a retry and a reopened editor leave every paid result in the draft, each charged once", async () => {
    let saves = 0;
    // The first save is lost, the second takes 8 seconds and later ones take 1. Undefined leaves a
    // request to the normal network.
    line.network = ({ name }, deliver) =>
      name !== "saveMvHistory" ? undefined : ++saves === 1 ? lost() : wait(saves === 2 ? 8 : 1).then(() => deliver());
    start(0, "dynamic", { desc: "waves" });
    start(1, "redraw");
    // A scene takes one job at a time, so the second is refused while the redraw is under way.
    expect(start(1, "dynamic")).toBe(false);
    // The picture's save is under way, and this load doesn't have it.
    await pass(9);
    draft = await open();
    // Started on the reopened copy while earlier results may still be waiting for their save.
    // Neither copy may overwrite the other's versions.
    start(2, "lip");
    await pass(40);

    const versions = [",[动态]", ",[重绘]", ",[口型]"];
    expect([versionsOf(await saved()), versionsOf(draft.storyboard)]).toEqual([versions, versions]);
    expect((await saved()).list[0]!.desc).toBe("waves");
    // Two videos at 10 points and one redraw at 5 leave 275 of 300. A repeated save must not
    // charge again.
    expect([storage.get("point"), await balanceOf(user), mvCreateStore().loadingData]).toEqual([275, 275, []]);
  });

  // The server acts at once and only its answer is held back, so the answer can be out of date
  // when it arrives.
  const slowReply = (seconds: number) => (deliver: () => Promise<Response>) => deliver().then((reply) => wait(seconds).then(() => reply));

  // In the first case the load returns a draft from before the save, so the result has to be added
  // to it. In the second the draft already contains the result, which must not be added again. The
  // networks are functions because `draft` isn't set when this table is built.
  test.each<[string, number, () => Network]>([
    ["is older than a save", 5, () => on(String(draft.id), slowReply(3), 1)],
    ["has a result whose save isn't answered yet", 7, () => on("saveMvHistory", slowReply(3))],
  ])("a load that %s shows the result once", async (_, openedAt, network) => {
    line.network = network();
    start(0, "redraw");
    await pass(openedAt);
    draft = await open();
    await pass(5);
    expect(versionsOf(draft.storyboard)[0]).toBe(",[重绘]");
  });

  test.each<[SceneJobMode, string, MessageKey, () => unknown]>([
    ["dynamic", "the job fails", "other.generationFailed", () => (controls.videosFail = true)],
    ["dynamic", "the prompt is refused", "other.generationFailed", () => (draft.storyboard.list[1]!.desc = "online casino")],
    ["dynamic", "the video can't be stored", "other.generationFailed", () => (controls.videoDownloadFails = true)],
    ["lip", "the job fails", "other.lipSyncFailed", () => (controls.videosFail = true)],
    ["redraw", "the job fails", "other.storyboardGenerationError", () => (controls.picturesFail = true)],
    ["redraw", "the save fails", "other.generationFailed", () => (line.network = on("saveMvHistory", refused))],
  ])("%s: when %s, the scene is free again, nothing is kept or charged, and the points are back", async (mode, _, message, provoke) => {
    // Called here and not in the table, since `draft` and `line` exist only after the setup.
    provoke();
    start(1, mode);
    expect(await nextToast()).toBe(translate(message));
    expect([versionsOf(draft.storyboard)[1], versionsOf(await saved())[1]]).toEqual(["[]", "[]"]);
    // The toast may show before the points are back, so a second passes first.
    await pass(1);
    expect([mvCreateStore().loadingData, await balanceOf(user), storage.get("point")]).toEqual([[], 300, 300]);
  });

  test("a change of user ends running and waiting jobs without another request", async () => {
    start(0, "dynamic");
    start(1, "lip");
    start(2, "redraw");
    await pass(4);
    await logIn(storage);
    // Clears the record after the login, so that only requests sent for the earlier user's jobs
    // could appear in it.
    line.sent.length = 0;
    await pass(30);
    expect([line.sent, mvCreateStore().loadingData, toast.value]).toEqual([[], [], null]);
  });
});

/** Lets time pass until a toast shows. */
async function nextToast() {
  // An earlier toast is hidden first, so it can't be taken for the next one. The result is
  // undefined when a minute brings none.
  hideToast();
  for (let seconds = 0; seconds < 60 && !toast.value; seconds += 1) await pass(1);
  return toast.value?.text;
}

describe("the export", () => {
  test("waits for scene jobs, sends each scene's current version and saves the film under the first picture", async () => {
    start(0, "redraw");
    start(1, "dynamic");
    start(2, "redraw");
    // The export is refused at once while scenes are still being worked on.
    expect([await exportMv(draft), toast.value?.text]).toEqual([false, translate("other.generationInProgress")]);
    await pass(20);
    const [first, second, third] = draft.storyboard.list;
    // Goes back to the original picture of a scene that has a redraw. The export must follow
    // `historyIndex` and not take the newest version.
    third!.historyIndex = 0;

    expect(await settled(exportMv(draft))).toBe(true);
    expect(line.named("generate")[0]!.body).toEqual({
      songTitle: "Lake",
      audioUrl: "lake.mp3",
      lyricsUrl: "lake.lrc",
      mediaUrls: [
        { mediaUrl: first!.historyList[1]!.imageUrl, startTime: 0, endTime: 9.9 },
        { mediaUrl: second!.historyList[1]!.videoUrl, startTime: 10, endTime: 20 },
        { mediaUrl: expect.stringContaining("/media/3.png"), startTime: 20, endTime: 24 },
      ],
      aspectRatio: "16:9",
    });
    expect(mvCreateStore().mvTaskList).toMatchObject([{ type: "clip" }]);
    expect(await nextToast()).toBe(translate("other.musicVideoReady"));
    expect([await myVideos(), mvCreateStore().mvTaskList]).toMatchObject([
      [{ title: "Lake", mvCover: expect.stringContaining("/media/1.png"), aspectRatio: "16:9" }],
      [],
    ]);
  });

  test("lists a film once whose save was lost, however late the network returns", async () => {
    let isLost = false;
    line.network = ({ name }, deliver) => {
      if (isLost) return lost();
      if (name !== "myvideo") return undefined;
      isLost = true;
      // The film reaches the server but the app never learns of it, and from here on everything
      // else is lost too. Simply saving again once the network is back would list the film twice.
      return deliver().then(lost);
    };
    await settled(exportMv(draft));
    await pass(120);
    // After two minutes offline the card must still be there, as it stands for a film that the app
    // can't yet confirm.
    expect([isLost, mvCreateStore().mvTaskList.length]).toEqual([true, 1]);
    line.network = () => undefined;
    await pass(300);
    expect([(await myVideos()).length, mvCreateStore().mvTaskList]).toEqual([1, []]);
  });

  test.each<[string, () => unknown]>([
    ["the rendering", () => (controls.exportFails = true)],
    ["a poll", () => (line.network = () => refused())],
    ["saving the film", () => (line.network = on("myvideo", refused))],
  ])("leaves no card when %s fails", async (_, provoke) => {
    await settled(exportMv(draft));
    // The fault comes after the order was accepted, so it hits the rendering, a poll or the save,
    // and not the order itself.
    provoke();
    expect(await nextToast()).toBe(translate("other.exportMVFailed"));
    expect([await myVideos(), mvCreateStore().mvTaskList]).toEqual([[], []]);
  });

  test("that the server refuses leaves neither card nor mask", async () => {
    line.network = on("generate", () => answer({ code: 500 }));
    // No loading mask may stay behind, since it would block the page after the refusal.
    expect([await settled(exportMv(draft)), loading.value, mvCreateStore().mvTaskList]).toEqual([false, null, []]);
  });

  test("outlasts 20 minutes without a network, of which one toast tells", async () => {
    await settled(exportMv(draft));
    line.network = lost;
    await pass(25);
    expect(toast.value?.text).toBe(translate("other.networkUnstable"));
    // Hidden by hand, so that any toast found in the following minutes is a new one.
    hideToast();
    for (let minutes = 0; minutes < 20; minutes += 1) {
      await pass(60);
      expect(toast.value).toBeNull();
    }
    line.network = () => undefined;
    expect(await nextToast()).toBe(translate("other.musicVideoReady"));
    expect(await myVideos()).toHaveLength(1);
  });

  test("gives up a film after half an hour without a network", async () => {
    await settled(exportMv(draft));
    line.network = lost;
    // Two minutes beyond the half hour, which leaves time for the poll that notices it.
    await pass(32 * 60);
    expect(mvCreateStore().mvTaskList).toEqual([]);
  });

  test.each(["poll", "myvideo"])("waits for its user when the session ends during %s", async (step) => {
    let hasEnded = false;
    await settled(exportMv(draft));
    line.network = ({ name }) => {
      // For "poll" the first request of any kind ends the session, and for "myvideo" only the save
      // does. It happens once; later requests go through.
      if (hasEnded || (step === "myvideo" && name !== step)) return undefined;
      hasEnded = true;
      storage.remove("user-id", "userInfo");
      return answer({ code: 401 });
    };
    await pass(100);
    // The film belongs to a user who may come back, so its card stays although nothing has been
    // saved.
    expect([hasEnded, await myVideos(), mvCreateStore().mvTaskList.length]).toEqual([true, [], 1]);
    await logIn(storage, user);
    expect(await nextToast()).toBe(translate("other.musicVideoReady"));
    expect([(await myVideos()).length, mvCreateStore().mvTaskList]).toEqual([1, []]);
  });

  test("isn't saved for the next user", async () => {
    await settled(exportMv(draft));
    // The last poll is under way when the user changes.
    await pass(25);
    // The server answers at once but the reply is three seconds on its way, so the user can change
    // between the two.
    line.network = (_, deliver) => deliver().then((reply) => wait(3).then(() => reply));
    await pass(6);
    forgetCreations();
    const next = await logIn(storage);
    // Waits a full minute without a toast, which gives a late reply time to do harm before the
    // lists are checked.
    expect(await nextToast()).toBeUndefined();
    expect([await myVideos(), await myVideos(next), mvCreateStore().mvTaskList]).toEqual([[], [], []]);
  });
});
