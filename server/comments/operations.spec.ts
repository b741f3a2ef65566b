/*
 * Exercises the comment operations through API clients, on songs and on videos. Anna and Ben are
 * signed in anew for each test, while the visitor has no user and stands for a reader who isn't
 * signed in. The tests follow a thread from its first comment to its deletion, then check who may
 * delete a comment and which input is refused.
 */
import { beforeEach, expect, test } from "vitest";
import { openRecords } from "../core/records";
import { ApiClient } from "../testing";

let anna: ApiClient;
let ben: ApiClient;
const visitor = new ApiClient();

// The records are opened before anybody signs in, so both clients belong to the records that the
// test uses.
beforeEach(async () => {
  openRecords();
  anna = await ApiClient.forUser("13800000021");
  ben = await ApiClient.forUser("13800000002");
});

/**
 * The ids are those of seeded entries. Each count is read from the song or video itself, not from
 * the comment list, so the two are checked against each other.
 */
const kinds = [
  { kind: "song", idKey: "songId", id: 3, count: async () => (await visitor.call("GET /system/song/3")).data.comments },
  {
    kind: "video",
    idKey: "videoId",
    id: 5,
    // Looks for video 5 in this one list and fails if the seed no longer puts it there.
    count: async () => {
      const { rows } = await visitor.call("GET /video/video/userMvList/113");
      return rows.find((row: { mvId: number }) => row.mvId === 5).commentCount;
    },
  },
];

test.each(kinds)(
  "a $kind counts comments and replies, and deleting a root comment deletes its thread",
  async ({ kind, idKey, id, count }) => {
    const before = await count();
    // Adding answers with an object that holds commentId, replying with the bare id, hence
    // data.commentId here and first.data below.
    const { data } = await anna.call(`POST /comment/${kind}`, { content: " Once more ", [idKey]: id });
    const rootId = data.commentId;
    const first = await ben.call(`POST /comment/${kind}/reply`, { content: "And again", parentCommentId: rootId, [idKey]: id });
    // Answers Ben's reply, not the root, to show that a nested reply still belongs to the root's
    // thread.
    await anna.call(`POST /comment/${kind}/reply`, { content: "Always", parentCommentId: first.data, [idKey]: id });
    expect(await count()).toBe(before + 3);

    const { rows } = await visitor.call(`GET /comment/${kind}/list?${idKey}=${id}&pageNum=1&pageSize=10`);
    // The spaces around the content must survive. Arrays have to match in length, so this also
    // proves that just one of the two replies, the newest, is previewed.
    expect(rows[0]).toMatchObject({
      commentId: rootId,
      content: " Once more ",
      [idKey]: id,
      totalReplies: 2,
      replies: [{ content: "Always" }],
    });
    expect(await visitor.call(`GET /comment/${kind}/replies?rootId=${rootId}&pageNum=1&pageSize=10`)).toMatchObject({
      total: 2,
      rows: [
        { content: "Always", parentCommentId: first.data },
        { content: "And again", parentCommentId: rootId },
      ],
    });

    // Deleting a reply leaves the answer to it in place, so three comments become two. Deleting
    // the root then takes the remaining reply along.
    await ben.call(`DELETE /comment/${kind}/${first.data}`);
    expect(await count()).toBe(before + 2);
    await anna.call(`DELETE /comment/${kind}/${rootId}`);
    expect(await count()).toBe(before);
  },
);

test("a comment is deleted by its author or by the song's, and by nobody else", async () => {
  // Anna owns the song. Carla is signed in but has neither written the comment nor the song.
  const { data: songId } = await anna.call("POST /system/song", { title: "Tide", fileUrl: "/media/uploads/a.mp3" });
  const carla = await ApiClient.forUser("13800000003");
  const write = async (client: ApiClient) => (await client.call("POST /comment/song", { content: "Hello", songId })).data.commentId;
  const deletion = async (client: ApiClient, commentId: number) => (await client.call(`DELETE /comment/song/${commentId}`)).code === 200;
  const byBen = await write(ben);
  // The attempts run in the order written, so Ben's own deletion comes last, while the comment
  // still exists.
  expect([await deletion(visitor, byBen), await deletion(carla, byBen), await deletion(ben, byBen)]).toEqual([false, false, true]);
  // Having commented on a song gives Ben no right over Anna's comment there, but owning the song
  // gives Anna a right over his.
  expect([await deletion(ben, await write(anna)), await deletion(anna, await write(ben))]).toEqual([false, true]);
});

test("an invalid comment is refused", async () => {
  const { data: hidden } = await ben.call("POST /system/song", { title: "Mine", fileUrl: "/media/uploads/b.mp3", status: 30 });
  const { rows } = await visitor.call("GET /comment/song/list?songId=1");
  const parentCommentId = rows[0].commentId;
  // 301 characters is one over the limit. The replies all name a comment on song 1 as their
  // parent, so they fail under another song and under the video operations.
  for (const [operation, body] of [
    ["POST /comment/song", { songId: 1, content: " \n " }],
    ["POST /comment/song", { songId: 1, content: "a".repeat(301) }],
    ["POST /comment/song", { songId: hidden, content: "Found you" }],
    ["POST /comment/song/reply", { songId: 2, content: "Lost", parentCommentId }],
    ["POST /comment/video/reply", { videoId: 1, content: "Lost", parentCommentId }],
    ["POST /comment/video/reply", { content: "Lost", parentCommentId }],
  ] as const) {
    expect((await anna.call(operation, body)).code, JSON.stringify(body)).not.toBe(200);
  }
  // The body is valid, so the missing sign-in alone causes the refusal.
  expect((await visitor.call("POST /comment/song", { songId: 1, content: "Hello" })).code).toBe(401);
});
