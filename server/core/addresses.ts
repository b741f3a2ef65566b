/**
 * Records store the server's own files as paths ("/media/…"), so that they survive a change of port.
 * Requests and replies carry absolute URLs; these JSON replacers convert between the two.
 */
const folder = "/media/";

/** Whether a stored address is that of a file on this server, which also plays the outside services. */
export const isOwnFile = (address: string) => /^\/(media|outside)\//.test(address);

export const toAbsoluteUrl = (origin: string) => (_key: string, value: unknown) =>
  typeof value === "string" && value.startsWith(folder) ? origin + value : value;

export const toPath = (origin: string) => (_key: string, value: unknown) =>
  typeof value === "string" && value.startsWith(origin + folder) ? value.slice(origin.length) : value;

/** The same conversions inside a field that holds JSON text, where the replacers don't look. */
export const urlsInJsonText = (json: string, origin: string) => json.replaceAll(`"${folder}`, () => `"${origin}${folder}`);
export const pathsInJsonText = (json: string, origin: string) => json.replaceAll(`"${origin}${folder}`, `"${folder}`);
