/*
 * Builds the example drafts from the seeded songs: each example finds its song by title, has a
 * storyboard written for it, gives every scene one finished picture, and is stored as JSON text
 * like a draft that the app has saved.
 */
import dayjs from "dayjs";
import type { MvStoryboard, StoryboardScene } from "@api/mvDrafts";
import { pathForPrompt } from "../../art/pictures/prompted";
import { timeText } from "../core/times";
import { writeStoryboard } from "../outside/ai/storyboard";
import { seededCreations } from "../songs/seed";
import type { Draft } from "./types";

const style = "平面，动漫风格，动漫化构图，动漫场景";
const character = {
  id: 2,
  image: "/media/avatars/singer-2.png",
  tag: "平面，面部特写，中心构图面部居中，女，卷发，眼神明亮，肤色健康，简约穿搭",
};

/** Oldest first. */
const examples = [
  { id: 2, title: "渡口", aspectRatio: "16:9", size: [1280, 720], sceneCount: 14, hoursAgo: 52 },
  { id: 1, title: "Off the Edge of the Page", aspectRatio: "9:16", size: [720, 1280], sceneCount: 20, hoursAgo: 3 },
];

/** The example user's finished drafts, one in each ratio. */
export function seededDrafts(): Draft[] {
  const songs = seededCreations();
  return examples.map(({ id, title, aspectRatio, size, sceneCount, hoursAgo }) => {
    // The titles must match seeded songs exactly; without a match the next use of the song throws.
    const song = songs.find((other) => other.title === title)!;
    const words = { style, singer: `${style}，${character.tag}` };
    const list = writeStoryboard(song.clipDuration, JSON.parse(song.lyricsTimeline), words, sceneCount).map((scene): StoryboardScene => {
      // A path without an origin, since draftRow adds the origin when the draft is read.
      const imageUrl = `/media${pathForPrompt(scene.desc, size, scene.mvId)}`;
      return {
        ...scene,
        historyIndex: 0,
        historyList: [{ type: "image", imageUrl, progress: 99, isCharacter: Boolean(scene.isCharacter) }],
      };
    });
    // The first scene's picture doubles as the cover, so the storyboard needs at least one scene.
    const storyboard: MvStoryboard = { list, selectSong: song, character, image: list[0]!.historyList[0]!.imageUrl, title, aspectRatio };
    // Counted back from the moment of seeding, so the examples look recent whenever the records
    // are created.
    const updateTime = timeText(dayjs().subtract(hoursAgo, "hour"));
    return { id, userId: song.userId, songId: song.songId, content: JSON.stringify(storyboard), updateTime };
  });
}
