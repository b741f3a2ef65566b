/*
 * Turns a speaker's state into short lines of text under fixed headings. Each line joins its parts
 * with a dot, and the caller passes the current time, from which the sleep timer's remainder is
 * worked out.
 */
import type { SpeakerView } from "@api/standInSpeaker";
import { formatDuration } from "@/utils/format";

/**
 * Empty strings and false drop out, so callers can pass optional parts without leaving stray
 * separators.
 */
const list = (...parts: (string | false)[]) => parts.filter(Boolean).join(" · ");

/**
 * A running timer shows what is left, held at zero once the end has passed. Without an end, only
 * an empty sleepTimer gets a text; otherwise the result is "", which the list above leaves out.
 */
export function sleepTimerText({ sleepTimer, endsAt }: SpeakerView["whiteNoise"], now: number) {
  if (endsAt) return `${formatDuration(Math.max(endsAt - now, 0))} of ${sleepTimer} min`;
  return sleepTimer === "" ? "timer without a time" : "";
}

/** What a speaker holds, also where its screen shows something else just now. */
export function factsOf(speaker: SpeakerView, now: number) {
  // The track is counted from 0 in the state and from 1 in the text. Of the last audio file only
  // the part after the final slash is shown.
  const { image, video, lyric, whiteNoise, audioFiles } = speaker;
  const carousel = ({ name, animation, interval }: SpeakerView["image"]) => list(name, animation, `${interval} s`);
  return {
    Sound: list(`Volume ${speaker.volume}%`, `effect ${speaker.soundEffect}`),
    Brightness: `${speaker.brightness}%`,
    Picture: carousel(image),
    Film: carousel(video),
    Clock: list(speaker.clock.name, speaker.timezone),
    Lyrics: list(lyric.name, lyric.font, lyric.color, `size ${lyric.fontSize}`, lyric.floats && `floating, effect ${lyric.effect}`),
    Noise: list(whiteNoise.open ? whiteNoise.name : "Off", sleepTimerText(whiteNoise, now)),
    Bluetooth: list(speaker.bluetoothName, speaker.playing ? "playing" : "paused", `track ${speaker.track + 1}`),
    System: list(speaker.language, `Wi-Fi ${speaker.network}`, speaker.hasPassword ? "password set" : "no password"),
    Audio: audioFiles.length > 0 ? `${audioFiles.length} received, last ${audioFiles.at(-1)!.split("/").at(-1)}` : "None received",
  };
}
