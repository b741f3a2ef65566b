type Kind = "track" | "film";

/** One a kind: what was prepared before has been played by now, or passed by. */
const elements: Partial<Record<Kind, HTMLMediaElement>> = {};

function createElement(kind: Kind): HTMLMediaElement {
  const element = document.createElement(kind === "track" ? "audio" : "video");
  element.preload = "auto";
  // The browser shares what it fetched only with elements that ask alike, and the player reads its tracks.
  if (kind === "track") element.crossOrigin = "anonymous";
  return element;
}

/** Fetches the start of a track or a film that will probably be played next, so that it begins at once. */
export function prepareMedia(url: string, kind: Kind) {
  const element = (elements[kind] ??= createElement(kind));
  if (element.src !== url) element.src = url;
}
