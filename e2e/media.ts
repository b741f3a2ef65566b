import type { Phone } from "./phone";

declare global {
  /** Every audio and video element that was ever started. */
  var started: Set<HTMLMediaElement>;
  var mediaKeys: Partial<Record<MediaSessionAction, MediaSessionActionHandler | null>>;
}

/** Call it before the app starts. Keeps what plays (audio elements aren't in the document) and the handlers of the media keys. */
export const watchMedia = ({ page }: Phone) =>
  page.addInitScript(() => {
    Object.assign(window, { started: new Set(), mediaKeys: {} });
    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = function () {
      started.add(this);
      return play.call(this);
    };
    navigator.mediaSession.setActionHandler = (action, handler) => void (mediaKeys[action] = handler);
  });

/** "audio" or "video" for each element that plays. */
export const sounding = ({ page }: Phone) =>
  page.evaluate(() => [...started].filter(({ paused }) => !paused).map(({ localName }) => localName));

export const pressMediaKey = ({ page }: Phone, action: MediaSessionAction) =>
  page.evaluate((action) => mediaKeys[action]!({ action }), action);

/** Skips to the last moment of the song that plays, and waits for its end. */
export async function endSong({ page }: Phone) {
  const audio = await page.waitForFunction(() =>
    [...started].find(({ localName, paused, currentTime }) => localName === "audio" && !paused && currentTime > 0),
  );
  await audio.evaluate((audio) => {
    audio!.currentTime = audio!.duration - 0.2;
    return new Promise((resolve) => audio!.addEventListener("ended", () => resolve(true)));
  });
}
