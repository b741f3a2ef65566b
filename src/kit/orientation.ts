/** Holds the screen upright where that is offered. Most browsers allow it in full screen only. */
export function lockPortraitOrientation() {
  const orientation = screen.orientation as { lock?: (to: "portrait-primary") => Promise<void> } | undefined;
  orientation?.lock?.("portrait-primary").catch(() => undefined);
}
