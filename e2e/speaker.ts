import { type SpeakerView, speakersPath } from "../api/standInSpeaker";
import type { Phone, StartOptions } from "./phone";

/** A new, unbound speaker, and a look at what it shows: `await expect.poll(view).toMatchObject({ volume: 60 })`. */
async function unpackSpeaker({ page, address }: Phone) {
  const { deviceId }: SpeakerView = await (await page.request.post(address + speakersPath)).json();
  async function view() {
    const speakers: SpeakerView[] = await (await page.request.get(address + speakersPath)).json();
    return speakers.find((speaker) => speaker.deviceId === deviceId)!;
  }
  return { deviceId, view };
}

/** Starts the app for a user and binds a new speaker. It becomes the current one when a page is opened with its `id`. */
export async function startWithSpeaker(phone: Phone, options: StartOptions & { user: string }) {
  await phone.start(options);
  const speaker = await unpackSpeaker(phone);
  await phone.post("/device/bind", { deviceId: speaker.deviceId });
  return speaker;
}
