/**
 * Records name the server's own files by path ("/media/…"), and so survive a move to another port.
 * The phone, and whatever service it passes them on to, gets and sends whole addresses.
 */
const folder = "/media/";

export const toWhole = (origin: string) => (_key: string, value: unknown) =>
  typeof value === "string" && value.startsWith(folder) ? origin + value : value;

export const toPath = (origin: string) => (_key: string, value: unknown) =>
  typeof value === "string" && value.startsWith(origin + folder) ? value.slice(origin.length) : value;
