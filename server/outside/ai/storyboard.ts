/*
 * Divides a song into numbered scenes with a time span, a picture description and the lyrics sung
 * in it. Neighbouring scenes share a cut computed by the same function, so they leave no gap.
 */
import { clamp, minBy, round } from "es-toolkit";
import type { WrittenScene } from "@api/mvDrafts";
import type { LyricLine } from "@api/songs";

const subjects = [
  "晨雾中的湖面",
  "连绵的远山",
  "灯火初上的小城",
  "海上的帆船",
  "开满花的田野",
  "雨后的窗台",
  "月光下的夜空",
  "安静的森林",
  "起伏的沙漠",
  "流动的云",
];
const shots = ["远景", "全景"];
/** In seconds. */
const shortestScene = 5;

const usualCount = (duration: number) => clamp(Math.round(duration / 9), 12, 20);

/** Cuts a song into even scenes, and moves each cut to the start of a line where one is near. */
export function writeStoryboard(
  duration: number,
  lines: LyricLine[],
  words: { style: string; singer: string },
  wanted = usualCount(duration),
): WrittenScene[] {
  // A song of 40 s would usually get 12 scenes, but has room for only 8 of 5 s.
  const count = clamp(Math.floor(duration / shortestScene), 1, wanted);
  const length = duration / count;
  const cutAt = (index: number) => {
    const even = index * length;
    // At 180 s and 20 scenes a cut moves by at most 2 s, so two cuts that approach each other
    // still leave 5 s.
    const near = lines.filter(({ time }) => Math.abs(time - even) <= (length - shortestScene) / 2);
    const line = index > 0 && index < count ? minBy(near, ({ time }) => Math.abs(time - even)) : undefined;
    return round(line?.time ?? even, 2);
  };

  let sungScenes = 0;
  return Array.from({ length: count }, (_, index) => {
    const [startTime, endTime] = [cutAt(index), cutAt(index + 1)];
    const sung = lines.filter(({ time }) => time >= startTime && time < endTime).map(({ lineLyric }) => lineLyric);
    // Only scenes with lyrics advance the counter: the first, fifth and ninth of them show the
    // singer.
    const showsSinger = sung.length > 0 && sungScenes++ % 4 === 0;
    const view = `${shots[Math.floor(index / subjects.length)]}，${subjects[index % subjects.length]}`;
    return {
      mvId: index + 1,
      name: `分镜${index + 1}`,
      ...(showsSinger && { isCharacter: 1 }),
      desc: showsSinger ? `${words.singer}，背景是${view}` : `${words.style}，${view}`,
      lyric: sung.join("，") || "无",
      time: { startTime, endTime },
    };
  });
}
