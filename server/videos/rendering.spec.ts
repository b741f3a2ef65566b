/*
 * Checks over the API which files can be stored as videos, who may follow an export and which
 * inputs an export needs. The tests share one signed-in owner and one valid film.
 */
import { expect, test } from "vitest";
import { ApiClient } from "../testing";

const owner = await ApiClient.forUser("13900210001");
const film = { audioUrl: "/media/song.mp3", mediaUrls: [{ mediaUrl: "/media/1.png", startTime: 0, endTime: 5 }] };

// The path has to be that of a known film, so climbing out of the folder is refused like a foreign
// host.
test.each([
  ["http://localhost/media/videos/tide.mp4", 200],
  ["http://elsewhere.example/media/videos/tide.mp4", 500],
  ["http://localhost/media/videos/../../state.json", 500],
])("storing the video at %s answers %i", async (url, code) => {
  expect(await owner.call("POST /video/video/download", { url })).toMatchObject(code === 200 ? { code, msg: url } : { code });
});

// Another user gets the refusal 500, a visitor without a login 401.
test("only its owner learns how far an export is", async () => {
  const { data } = await owner.call("POST /api/video/generate", film);
  const progress = `GET /api/video/progress/${data.taskId}`;
  expect((await owner.call(progress)).data).toMatchObject({ status: "PROCESSING", resultUrl: "" });
  expect((await (await ApiClient.forUser("13900210002")).call(progress)).code).toBe(500);
  expect((await new ApiClient().call(progress)).code).toBe(401);
});

// Each change replaces one field of the valid film, so that field alone causes the refusal.
test.each([{ audioUrl: "" }, { mediaUrls: [] }, { mediaUrls: [null] }])("an export with %j is refused", async (change) => {
  expect((await owner.call("POST /api/video/generate", { ...film, ...change })).code).toBe(500);
});
