/*
 * Serves the speakers as JSON for a panel and adds new ones. Both routes send speakers through
 * viewOf, which turns stored keys into names and picture addresses by the tables that the commands
 * check against. Names are always the English ones, since no locale is involved.
 */
import { Hono } from "hono";
import type { SpeakerView } from "@api/standInSpeaker";
import { animations, findChoice, fonts, languages, soundEffects } from "./choices";
import { clockStyles } from "./presets/clockStyles";
import { lyricBackgrounds } from "./presets/lyricBackgrounds";
import { whiteNoises } from "./presets/whiteNoises";
import { shownWallpaper, speakers, whiteNoiseOf } from "./records";
import { newSpeaker } from "./seed";
import type { Choice, Preset, Speaker } from "./types";

/**
 * An unknown key gives an empty text, which viewOf relies on to show "Off" for sound effect "0".
 */
const nameOf = (offered: Choice[], key: string) => findChoice(offered, key)?.name[0] ?? "";

/**
 * A missing preset gives three empty texts, so the view has the same fields either way.
 */
const shown = (preset?: Preset) => ({ key: preset?.key ?? "", name: preset?.name[0] ?? "", url: preset?.url ?? "" });

function carouselOf(speaker: Speaker, type: "image" | "video") {
  const { animation, interval } = speaker.carousels[type];
  return { ...shown(shownWallpaper(speaker, type)), animation: nameOf(animations, animation), interval };
}

function viewOf(speaker: Speaker): SpeakerView {
  const { deviceId, deviceName, volume, brightness, timezone, bluetoothName, network, lyric, playing, track, showsWeather } = speaker;
  const { open, key, sleepTimer, endsAt } = whiteNoiseOf(speaker);
  // An unbound speaker keeps its userId, so ownerId must look at boundAt first. In lyric the order
  // of the spreads matters: the shown preset's key replaces the stored one, and the font's name
  // replaces its key. White noise that is off, or whose screen was left behind by switching off,
  // appears as the image.
  return {
    deviceId,
    deviceName,
    ownerId: speaker.boundAt ? speaker.userId : 0,
    screen: speaker.screen === "whiteNoise" && !open ? "image" : speaker.screen,
    image: carouselOf(speaker, "image"),
    video: carouselOf(speaker, "video"),
    clock: shown(findChoice(clockStyles, speaker.clockKey)),
    whiteNoise: { ...shown(findChoice(whiteNoises, key)), open, sleepTimer, endsAt },
    lyric: { ...lyric, ...shown(findChoice(lyricBackgrounds, lyric.albumValue || lyric.key)), font: nameOf(fonts, lyric.font) },
    desktop: { key: "", name: "Desktop", url: speaker.desktopUrl },
    soundEffect: nameOf(soundEffects, speaker.soundEffect) || "Off",
    language: nameOf(languages, speaker.language),
    hasPassword: Boolean(speaker.passwordHash),
    audioFiles: speaker.audioFiles,
    volume,
    brightness,
    timezone,
    bluetoothName,
    network,
    playing,
    track,
    showsWeather,
  };
}

/** The speakers as somebody in the room sees them. */
export const speakerPanel = new Hono();

// Unbound speakers are listed too, with owner 0.
speakerPanel.get("/", (context) => context.json(speakers.all().map(viewOf)));

/** Unpacks a new speaker. */
speakerPanel.post("/", (context) => context.json(viewOf(speakers.add(newSpeaker(`Q8-${4001 + speakers.all().length}`)))));
