import { storage } from "@/storage";

/** The pictures of the speaker in its three finishes; the first is the default. */
export const speakerFrameSkins = ["/static/new-ui8/8.png", "/static/new-ui8/23.png", "/static/new-ui8/24.png"] as const;

const knownSkin = (path: unknown) => speakerFrameSkins.find((skin) => skin === path) ?? speakerFrameSkins[0];

export const loadSpeakerFrameSkin = () => knownSkin(storage.get("acoustic_speaker_frame_skin"));

/** Returns the skin that was stored. */
export function saveSpeakerFrameSkin(path: string) {
  const skin = knownSkin(path);
  storage.set("acoustic_speaker_frame_skin", skin);
  return skin;
}
