import { translate } from "@/locale";
import { storage } from "@/storage";
import { answerOf, sendChat, showChatUnreachable } from "./chat";

/** The chat service's help with writing a song. Each resolves with undefined when it fails; only a lost connection shows a toast. */

async function ask(prompt: string, temperature: number): Promise<string | undefined> {
  try {
    return answerOf(await sendChat(prompt, { temperature })) || undefined;
  } catch (failure) {
    console.warn("[chat] no answer", failure);
    return void showChatUnreachable();
  }
}

export function describeSongIdea(idea: string) {
  const language = (storage.get("locale") || "zh-Hans") === "zh-Hans" ? "中文" : "英文";
  const prompt = `请根据"${idea}"写一段歌曲描述。用一段话写出歌曲的风格、元素和情感，并围绕给定的主题展开，不超过1000个字符，使用${language}回答。`;
  return ask(prompt, 1);
}

/** Resolves with unparsed JSON text: {"tags": {"mood": …, "style": …}}, if the model keeps to the rules. */
export async function suggestSongTags(description: string, moods: string[], styles: string[]) {
  const prompt = `用户输入：${description}
请把以上输入转换为精准的歌曲描述词，并按以下规则返回JSON：
1. JSON只有一个键 tags。
2. tags 是一个对象，有两个键：
mood：只能从这个列表中选一个值：${JSON.stringify(moods)}
style：只能从这个列表中选一个值：${JSON.stringify(styles)}
3. 两个值都必须与内容高度匹配，且都不能为空。
4. 只返回JSON，不要添加任何其他内容。`;
  return (await ask(prompt, 1))?.replace(/```json\n?|\n?```/g, "");
}

export const polishLyrics = (lyrics: string) => ask(translate("other.polishLyrics") + lyrics, 0.7);
