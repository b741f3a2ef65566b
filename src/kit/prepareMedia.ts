/** One after the other: what was prepared before has been played by now, or passed by. */
let element: HTMLAudioElement | undefined;

/** Fetches the start of a track that will probably be played next, so that it is heard at once. */
export function prepareTrack(url: string) {
  element ??= Object.assign(new Audio(), { crossOrigin: "anonymous", preload: "auto" });
  if (element.src !== url) element.src = url;
}
