type Kind = "track" | "film";

/** One preload for each kind: the previous one has been played or skipped by now. */
const elements: Partial<Record<Kind, HTMLMediaElement>> = {};

function createElement(kind: Kind): HTMLMediaElement {
  const element = document.createElement(kind === "track" ? "audio" : "video");
  element.preload = "auto";
  // The browser reuses the download only for the same CORS mode as the player's.
  if (kind === "track") element.crossOrigin = "anonymous";
  return element;
}

/** Preloads the start of the track or video that will probably play next. */
export function prepareMedia(url: string, kind: Kind) {
  const element = (elements[kind] ??= createElement(kind));
  if (element.src !== url) element.src = url;
}
