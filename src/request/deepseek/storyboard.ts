/*
 * Has the chat model divide a song into scenes for a video. The prompt combines the song's length
 * and timed lyrics with the chosen style and character, and the list is then extracted from the
 * answer's text. A lost connection, a refusal and an answer without a list each reject, but only
 * the first two show a toast.
 */
import type { WrittenScene } from "@api/mvDrafts";
import { showToast } from "@/kit/dialogs";
import { extractJsonArray } from "@/utils/extractJsonArray";
import { answerOf, longTimeout, sendChat, showChatUnreachable } from "./chat";

export interface StoryboardRequest {
  title: string;
  /** In seconds. */
  duration: number;
  /** JSON text of a list of `LyricLine`. */
  lyrics: string;
  style: { title: string; desc: string };
  character: { tag: string };
}

function storyboardPrompt({ title, duration, lyrics, style, character }: StoryboardRequest) {
  // Character scenes carry the style as well, so that they match the others.
  const singer = `${style.desc}，${character.tag}`;
  // Three sample scenes of 7 seconds, at 0–7, 7–14 and 14–21. They keep the rules below: each
  // starts where the last ended, and only the one with a sung line shows the character.
  const example = [
    { desc: `${style.desc}，远景，富有诗意的自然风光`, lyric: "无" },
    { isCharacter: 1, desc: `${singer}，面部特写居中，身穿米色风衣`, lyric: "晚风吹过安静的街" },
    { desc: `${style.desc}，全景，晴朗的蓝天，平面梦幻质感`, lyric: "云朵慢慢飘向远方" },
  ].map((scene, index) => ({
    mvId: index + 1,
    name: `分镜${index + 1}`,
    ...scene,
    time: { startTime: index * 7, endTime: index * 7 + 7 },
  }));

  // The limits bind each other: a 180-second song in 12 scenes averages 15 seconds, within the 5
  // to 20 allowed. The field names must stay those of `WrittenScene`, as the answer is cast to it.
  return `有一首mp3歌曲，歌名是《${title}》，总时长为${duration}秒，歌词时间轴JSON为：${lyrics}
其中 lineLyric 是这句歌词的文本，time 是这句开始的时间，endTime 是这句结束的时间。
请根据总时长和歌词时间轴，确定合理的分镜数量。分镜有两种：
风格分镜，风格是${style.title}，描述词为：${style.desc}
人物分镜，描述词为：${singer}
要求：
1. 至少有一个人物分镜。人物分镜只能出现在 lyric 有值的地方，并带有 isCharacter: 1。lyric 为"无"的分镜一定是风格分镜。
2. 分镜总数不多于20个，不少于12个，具体数量由总时长决定。
3. 每个分镜最短5秒，最长20秒。每个分镜的 endTime 等于下一个分镜的 startTime。
4. 一个分镜可以包含多句歌词，也可以没有歌词。有歌词的分镜必须从第一句的 time 开始，到最后一句的 endTime 结束。
5. 各分镜的 desc 必须有明显区别，不能相同。
返回示例：
${JSON.stringify(example)}......
只给出一个方案。`;
}

/** Has a song cut into scenes. They come as the model wrote them, unchecked. Rejects when the answer holds no list. */
export async function generateStoryboard(request: StoryboardRequest): Promise<WrittenScene[]> {
  const prompt = storyboardPrompt(request);
  console.info("[storyboard] asking", prompt);
  // Only a request that got no reply lands here; it is rethrown so the caller learns of it too.
  const response = await sendChat(prompt, { temperature: 1.5, timeout: longTimeout }).catch((failure: unknown) => {
    showChatUnreachable();
    throw failure;
  });
  // Must come before `answerOf`, which would turn a refusal into an empty answer and lose the
  // status.
  if (response.status !== 200) {
    showToast("服务异常，请稍后再试", { duration: 2000 });
    throw new Error(`API Error: ${response.status}`);
  }
  const answer = answerOf(response);
  console.warn("[storyboard] answer", answer);
  const scenes = extractJsonArray(answer);
  // The error carries the answer, to show what the model wrote instead.
  if (!scenes) throw new Error(`数据处理失败：${answer}`);
  return scenes as WrittenScene[];
}
