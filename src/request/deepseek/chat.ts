/*
 * Sends a single prompt to the chat service and reads the answer out of the reply. `sendChat`
 * resolves with refusals too, so callers check the status themselves or rely on `answerOf`, which
 * turns a refusal into the empty text.
 */
import { showToast } from "@/kit/dialogs";
import type { HttpResponse } from "@/kit/http";
import { translate } from "@/locale";
import { settings } from "@/settings";
import { storage } from "@/storage";
import { sendOutside } from "../outside";

interface ChatJob {
  temperature: number;
  model?: string;
  /** In ms. */
  timeout?: number;
}

interface ChatReply {
  /**
   * Everything is optional and `content` unknown, because nothing has checked the reply's shape.
   */
  choices?: { message?: { content?: unknown } }[];
}

const defaultChatModel = "deepseek-chat";

/** In ms, for the jobs that the model thinks about. */
export const longTimeout = 240_000;

export function sendChat(prompt: string, { temperature, model = defaultChatModel, timeout }: ChatJob) {
  return sendOutside<ChatReply | null>({
    url: settings.chatServiceUrl,
    headers: { Authorization: `Bearer ${storage.get("deepseek-key") || settings.defaultChatKey}` },
    data: { messages: [{ role: "user", content: prompt }], temperature, model },
    timeout,
  });
}

/** The empty text when the reply holds no answer. */
export function answerOf({ status, data }: HttpResponse<ChatReply | null>): string {
  // A null body or an empty `choices` ends as undefined here instead of throwing.
  const content = data?.choices?.[0]?.message?.content;
  return status === 200 && typeof content === "string" ? content : "";
}

export const showChatUnreachable = () => showToast(translate("other.networkUnstable"), { duration: 2000 });
