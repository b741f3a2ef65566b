import { type Message, type ServerControls, type UploadProgress, defaultControls } from "@api/standIn";

/** What the panel beside the phone changes. It lasts until the server stops. */
export const controls: ServerControls = { ...defaultControls };

type Listener = (event: "controls" | "message" | "upload", data: object) => void;
const listeners = new Set<Listener>();

export function listen(listener: Listener): () => void {
  listeners.add(listener);
  // A new listener gets the present switches at once, without waiting for a change.
  listener("controls", controls);
  return () => listeners.delete(listener);
}

export function changeControls(change: Partial<ServerControls>) {
  for (const key of Object.keys(controls) as (keyof ServerControls)[]) {
    // Skips absent keys and values of another type. The object is changed in place because other
    // modules hold the same one.
    if (typeof change[key] === typeof controls[key]) Object.assign(controls, { [key]: change[key] });
  }
  for (const listener of listeners) listener("controls", controls);
}

export function reportUpload(progress: UploadProgress) {
  for (const listener of listeners) listener("upload", progress);
}

let messageCount = 0;

/** Delivers a text message or a mail to the phone. */
export function deliver(kind: Message["kind"], to: string, text: string) {
  const message: Message = { id: (messageCount += 1), kind, to, text, at: Date.now() };
  for (const listener of listeners) listener("message", message);
}
