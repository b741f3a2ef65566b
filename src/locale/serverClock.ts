/** The server's time, in epoch ms, when this page's own clock began. That clock goes on when the user sets the phone's. */
let origin: number | undefined;

/** Takes the `Date` header of a reply. Until a reply has one that the page may read, the phone's clock counts. */
export function setServerClock(date?: string | null) {
  const time = Date.parse(date ?? "");
  if (time) origin = time - performance.now();
}

/** The present by the server's clock, for whatever is compared with a time of the server. In epoch ms. */
export const serverNow = () => (origin === undefined ? Date.now() : origin + performance.now());
