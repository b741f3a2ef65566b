import { checkSettings } from "@api/settings";
import { type Message, type ServerControls, type UploadProgress, defaultControls, uploadIdHeader } from "@api/standIn";
import { reactive } from "vue";
import { settings } from "@/settings";
import { storage } from "@/storage";
import { uniqueId } from "@/utils/uniqueId";

export const controls = reactive<ServerControls>({ ...defaultControls });

export const inbox = reactive<Message[]>([]);

export async function setControls(change: Partial<ServerControls>) {
  const response = await fetch("/stand-in/controls", {
    method: "PUT",
    headers: { "Content-Type": "application/json" },
    body: JSON.stringify(change),
  });
  Object.assign(controls, await response.json());
}

/** Logs the app in without its login page, creating the user if needed. */
export async function logInAs(phone: string) {
  // The request layer brings the app's language with it, which the simulator has to choose first.
  const { startSession } = await import("@/request/startSession");
  await startSession(async () => {
    const response = await fetch("/stand-in/session", {
      method: "POST",
      headers: { "Content-Type": "application/json" },
      body: JSON.stringify({ phone }),
    });
    return response.json();
  });
}

const slowUploads = new Map<string, (percent: number) => void>();

/** On the slow line, an upload's progress is what the object store says it has received. */
export function followSlowUpload(request: XMLHttpRequest, url: string, onProgress: (percent: number) => void): boolean {
  if (!controls.slowUpload || !url.startsWith(settings.cosDomain)) return false;
  const uploadId = uniqueId();
  request.setRequestHeader(uploadIdHeader, uploadId);
  slowUploads.set(uploadId, onProgress);
  request.addEventListener("loadend", () => slowUploads.delete(uploadId));
  return true;
}

/** The stand-in makes new keys for its outside services at each start. With the old ones, running creations would fail. */
async function renewServiceKeys() {
  const response = await fetch("/stand-in/settings");
  Object.assign(settings, checkSettings(await response.json(), location.origin));
  storage.remove("deepseek-key");
}

/** Subscribes to the controls of the server, to the progress of slow uploads and to the text messages and mails that it sends. */
export function followServer(onMessage: (message: Message) => void) {
  const stream = new EventSource("/stand-in/events");
  const renewKeys = () => renewServiceKeys().catch((error: unknown) => console.warn("[simulator] the keys weren't renewed", error));
  // After a break the stream opens again by itself; adding the same listener twice has no effect.
  stream.addEventListener("error", () => stream.addEventListener("open", renewKeys));
  stream.addEventListener("controls", (event) => Object.assign(controls, JSON.parse(event.data)));
  stream.addEventListener("upload", (event) => {
    const { uploadId, percent }: UploadProgress = JSON.parse(event.data);
    slowUploads.get(uploadId)?.(percent);
  });
  stream.addEventListener("message", (event) => {
    const message: Message = JSON.parse(event.data);
    inbox.unshift(message);
    inbox.splice(30);
    onMessage(message);
  });
}
