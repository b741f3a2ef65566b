/** Outlines on a grid of 24, in the style of the app's icons. */
const outlines = {
  calendar:
    "M6.75 5h10.5a3.25 3.25 0 0 1 3.25 3.25v9a3.25 3.25 0 0 1 -3.25 3.25h-10.5a3.25 3.25 0 0 1 -3.25 -3.25v-9a3.25 3.25 0 0 1 3.25 -3.25zM3.5 10h17M8 3v4M16 3v4M7.75 14.5h.5M8 14.25v.5M11.75 14.5h.5M12 14.25v.5M15.75 14.5h.5M16 14.25v.5",
  headphones:
    "M5.5 13.25h0.25a2 2 0 0 1 2 2v3a2 2 0 0 1 -2 2h-0.25a2 2 0 0 1 -2 -2v-3a2 2 0 0 1 2 -2zM18.25 13.25h0.25a2 2 0 0 1 2 2v3a2 2 0 0 1 -2 2h-0.25a2 2 0 0 1 -2 -2v-3a2 2 0 0 1 2 -2zM3.5 15.25V12a8.5 8.5 0 0 1 17 0v3.25",
  share:
    "M13.25 5.9a.75.75 0 0 1 1.25-.55l6.1 5.6a.75.75 0 0 1 0 1.1l-6.1 5.6a.75.75 0 0 1-1.25-.55v-2.6c-3.9-.1-6.85 1-9.1 3.75a.4.4 0 0 1-.7-.3c.3-5 3.6-9.1 9.8-9.45z",
};

/** The picture of a task, as a data URL. */
export function taskIcon(name: keyof typeof outlines): string {
  // The view box runs from -8 to 32 on both axes, which centres the grid of 24 in a tile of 40
  // with a margin of 8. The outlines are stroked without fill, so the width of 1.6 is in grid
  // units.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-8 -8 40 40"><rect x="-8" y="-8" width="40" height="40" rx="12" fill="#efe9fd"/>
    <path d="${outlines[name]}" fill="none" stroke="#6a3cdd" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round"/></svg>`;
  // The encoding is required: a bare "#" from the colours would begin the URL's fragment and cut
  // the picture off.
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}
