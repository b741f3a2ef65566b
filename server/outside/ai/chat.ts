/*
 * Imitates a chat-completion endpoint with rules instead of a model. A request passes the key and
 * limit checks, then the first message is taken as the prompt, and the answer function sends it to
 * one of five jobs. The jobs cut their input out of the prompt with patterns that match the fixed
 * Chinese or English wording around it, so a change to that wording has to be made in the patterns
 * as well.
 */
import { Hono } from "hono";
import { readBody } from "../../core/json";
import { field, text } from "../../core/operation";
import { restrictedTermsIn } from "../../moderation/terms";
import { serviceKeys } from "../../serviceKeys/keys";
import { controls } from "../../standIn/controls";
import { writeStoryboard } from "./storyboard";
import { tagsOf } from "./tags";
import { think } from "./time";
import { polish, writeDescription } from "./writing";

/** The chat-completion service. It tells the app's jobs apart by model, temperature and prompt. */
export const chatService = new Hono();

/** Caught here though the word filter lets them pass. */
const subtlerTerms = /\b(gambl\w+|cocaine|naked|nude|murder)\b|裸体|没穿衣服|杀人/i;

/**
 * Gives the first capture group, or an empty string without a match. Callers build on that: the
 * empty string falls back to the whole prompt, becomes 0 as a number, or fails to parse as JSON.
 */
const part = (prompt: string, pattern: RegExp) => pattern.exec(prompt)?.[1] ?? "";
const fenced = (value: object) => `\`\`\`json\n${JSON.stringify(value, null, 2)}\n\`\`\``;

/**
 * A missing, malformed or non-array list ends as an empty one, and empty entries such as null are
 * dropped, so callers can loop over the result without checks.
 */
function listIn(prompt: string, pattern: RegExp) {
  try {
    const list: unknown = JSON.parse(part(prompt, pattern));
    return Array.isArray(list) ? list.filter(Boolean) : [];
  } catch {
    return [];
  }
}

function judge(prompt: string) {
  if (controls.noVerdict) return "抱歉，我无法判断这段内容。";
  // The instructions that follow the subject name forbidden things themselves.
  const subject = part(prompt, /^(.*)\n\n请依据/s) || prompt;
  // "1" means that the text is objectionable, "0" that it may pass.
  return controls.badVerdict || restrictedTermsIn(subject).length > 0 || subtlerTerms.test(subject) ? "1" : "0";
}

function suggestTags(prompt: string) {
  const fitting = tagsOf(part(prompt, /^用户输入：(.*)\n请把/s));
  const offered = (group: "mood" | "style") => {
    const values = listIn(prompt, new RegExp(`^${group}：.*?(\\[.*\\])$`, "m"));
    // Answers with a value from the offered list even when the detected tag isn't on it. An empty
    // list gives undefined, and JSON.stringify then leaves that key out.
    return values.includes(fitting[group]) ? fitting[group] : values[0];
  };
  return fenced({ tags: { mood: offered("mood"), style: offered("style") } });
}

function storyboard(prompt: string) {
  const words = { style: part(prompt, /^风格分镜.*描述词为：(.*)$/m), singer: part(prompt, /^人物分镜，描述词为：(.*)$/m) };
  const duration = Number(part(prompt, /总时长为([\d.]+)秒/)) || 0;
  return `分镜方案如下：\n${fenced(writeStoryboard(duration, listIn(prompt, /JSON为：(.*)\n其中/s), words))}`;
}

/**
 * The order decides: the reasoning model goes to the verdict whatever its temperature, and the
 * wording of the prompt counts only after both special temperatures are ruled out.
 */
function answer(prompt: string, model: unknown, temperature: unknown): string {
  if (model === "deepseek-reasoner") return judge(prompt);
  if (temperature === 1.5) return storyboard(prompt);
  if (temperature === 0.7) return polish(part(prompt, /(?:Lyrics:|歌词：)(.*)/s));
  if (prompt.startsWith("用户输入：")) return suggestTags(prompt);
  return writeDescription(part(prompt, /"(.*)"/s), prompt.endsWith("使用英文回答。") ? "en" : "zh-Hans");
}

chatService.post("/v1/chat/completions", async (context) => {
  const refuse = (message: string, status: 400 | 401 | 429) => context.json({ error: { message } }, status);
  const keys = [serviceKeys.chat, serviceKeys.defaultChat];
  if (!keys.some((key) => context.req.header("Authorization") === `Bearer ${key}`)) return refuse("The key is invalid", 401);
  if (controls.chatLimitReached) return refuse("The usage limit has been reached", 429);

  const { messages, model, temperature } = await readBody(context);
  const prompt = text(field(field(messages, "0"), "content"), 50_000);
  if (!prompt || (model !== "deepseek-chat" && model !== "deepseek-reasoner")) return refuse("A known model and a message are needed", 400);
  await think();
  const message = { role: "assistant", content: answer(prompt, model, temperature) };
  return context.json({ model, choices: [{ index: 0, message, finish_reason: "stop" }] });
});
