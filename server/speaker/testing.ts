import type { SpeakerView } from "@api/standInSpeaker";
import { ApiClient } from "../testing";
import { speakerPanel } from "./panel";

const unpackSpeaker = async (): Promise<SpeakerView> => (await speakerPanel.request("/", { method: "POST" })).json();

/** A user with a new speaker bound, and a look at what the speaker shows. */
export async function userWithSpeaker(phone: string) {
  const user = await ApiClient.forUser(phone);
  const { deviceId } = await unpackSpeaker();
  await user.call("POST /device/bind", { deviceId });
  const view = async () => ((await (await speakerPanel.request("/")).json()) as SpeakerView[]).find((each) => each.deviceId === deviceId)!;
  return { user, deviceId, view };
}
