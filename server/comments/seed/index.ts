import dayjs from "dayjs";
import { timeText } from "../../core/times";
import { seededSongs } from "../../songs/seed";
import { people } from "../../users/seed";
import { seededVideos } from "../../videos/seed";
import type { Comment } from "../types";
import { chinese } from "./chinese";
import { english } from "./english";
import { videoTalk } from "./videos";

interface Line {
  userId: number;
  content: string;
}

/** A comment and its replies, oldest first. */
type Thread = Line[];

/** Parses the seed format: "# title", then "name: text", replies indented below. */
function read(talk: string): Map<string, Thread[]> {
  const talks = new Map<string, Thread[]>();
  let threads: Thread[] = [];
  for (const line of talk.split("\n").filter(Boolean)) {
    if (line.startsWith("# ")) {
      talks.set(line.slice(2), (threads = []));
      continue;
    }
    const colon = line.indexOf(": ");
    const speaker = people.find(({ nickName }) => nickName === line.slice(0, colon).trim())!;
    if (!line.startsWith(" ")) threads.push([]);
    threads.at(-1)!.push({ userId: speaker.userId, content: line.slice(colon + 2) });
  }
  return talks;
}

interface Subject {
  kind: Comment["kind"];
  subjectId: number;
  createTime: string;
}

/** The seeded comments. */
export function seededComments(): Comment[] {
  const comments: Comment[] = [];

  function record(thread: Thread, { kind, subjectId }: Subject, age: number) {
    const rootId = comments.length + 1;
    for (const [place, { userId, content }] of thread.entries()) {
      // The thread's author replies to the previous comment, everybody else to the root.
      const parent = comments[userId === thread[0]!.userId && place > 1 ? comments.length - 1 : rootId - 1];
      comments.push({
        commentId: comments.length + 1,
        kind,
        subjectId,
        userId,
        content,
        // A reply is always newer than its parent.
        createdAt: timeText(dayjs().subtract(age * 0.93 ** place, "hour")),
        ...(parent && { rootId, parentCommentId: parent.commentId, parentUserId: parent.userId }),
      });
    }
  }

  /** Spreads the threads over the life of their song or video, the first one being the newest. */
  function recordAll(threads: Thread[] = [], subject: Subject) {
    const hours = dayjs().diff(subject.createTime, "hour", true);
    for (const [index, thread] of threads.entries()) record(thread, subject, (hours * (index + 0.4)) / threads.length);
  }

  const ofSongs = new Map([...read(english), ...read(chinese)]);
  const ofVideos = read(videoTalk);
  for (const { title, songId, createTime } of seededSongs()) {
    recordAll(ofSongs.get(title), { kind: "song", subjectId: songId, createTime });
  }
  for (const { title, mvId, createTime } of seededVideos()) {
    recordAll(ofVideos.get(title), { kind: "video", subjectId: mvId, createTime });
  }
  return comments;
}
