import type { MiddlewareHandler } from "hono";

/** Any port will do: in development the page comes from Vite, on a port of its own. */
const isLocal = (url: string) => URL.canParse(url) && ["127.0.0.1", "localhost", "[::1]"].includes(new URL(url).hostname);

/**
 * Listening on this machine doesn't keep out a foreign page in the user's browser. Its requests carry
 * its own Origin or, once its name points here (DNS rebinding), its own Host.
 */
export const localOnly: MiddlewareHandler = async ({ req, text }, next) => {
  const [host, origin] = [req.header("host"), req.header("origin")];
  if (!isLocal(host ? `http://${host}` : req.url) || (origin && !isLocal(origin))) return text("Forbidden", 403);
  return next();
};
