import { fileAt } from "./files";

/** How a file of each format begins, with one character for each byte. */
const signatures = {
  jpg: /^\xff\xd8\xff/,
  png: /^\x89PNG/,
  webp: /^RIFF.{4}WEBP/s,
  mp4: /^.{4}ftyp(iso|mp4|avc1)/s,
};

/** The format of a picture or video by its content; undefined for any other, or an unreadable file. */
export async function probeFormat(path: string): Promise<string | undefined> {
  const start = (await fileAt(path))?.slice(0, 12);
  const head = await start?.arrayBuffer().catch(() => undefined);
  const text = String.fromCharCode(...new Uint8Array(head ?? []));
  return Object.entries(signatures).find(([, signature]) => signature.test(text))?.[0];
}
