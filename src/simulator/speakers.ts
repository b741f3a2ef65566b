import { renderSVG } from "uqr";
import { computed, reactive } from "vue";
import type { DeviceBindQr } from "@api/speaker";
import { type SpeakerView, speakersPath } from "@api/standInSpeaker";
import type { OfferedCode } from "@/kit/scanner";
import { isCurrentUser } from "@/storage";

/** The speakers live on the stand-in server. `otherCode` is a text that the scanner finds in place of a speaker's code. */
export const room = reactive({ speakers: [] as SpeakerView[], chosenId: "", otherCode: "" });

/** The chosen speaker; else the user's own; else one that can be bound. */
export const shownSpeaker = computed(
  () =>
    room.speakers.find(({ deviceId }) => deviceId === room.chosenId) ??
    room.speakers.find(({ ownerId }) => isCurrentUser(ownerId)) ??
    room.speakers.find(({ ownerId }) => !ownerId),
);

export async function loadSpeakers() {
  const response = await fetch(speakersPath).catch(() => undefined);
  if (response?.ok) room.speakers = await response.json();
}

/** Adds an unbound speaker and returns its id. */
export async function unpackSpeaker() {
  const speaker: SpeakerView = await (await fetch(speakersPath, { method: "POST" })).json();
  await loadSpeakers();
  return speaker.deviceId;
}

export const codeOf = ({ deviceId }: SpeakerView) => JSON.stringify({ deviceId } satisfies DeviceBindQr);

export const qrPicture = (text: string) =>
  `data:image/svg+xml,${encodeURIComponent(renderSVG(text, { border: 2, blackColor: "#1b1730" }))}`;

/** What the phone's scanner is pointed at. */
export async function panelCode(): Promise<OfferedCode> {
  await loadSpeakers();
  if (!room.otherCode && !shownSpeaker.value) await unpackSpeaker();
  const text = room.otherCode || codeOf(shownSpeaker.value!);
  return { label: "Scan the panel's code", text, picture: qrPicture(text) };
}
