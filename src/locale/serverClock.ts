/** How far the server's clock is ahead of the phone's, in ms. */
let lead = 0;

/** Takes the `Date` header of a reply. Without one that the page may read, the phone's clock counts. */
export function setServerClock(date?: string | null) {
  const time = Date.parse(date ?? "");
  if (time) lead = time - Date.now();
}

/** The present by the server's clock, for whatever is compared with a time of the server. In epoch ms. */
export const serverNow = () => Date.now() + lead;
