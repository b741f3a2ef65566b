import { definePort } from "./port";

/** The audio files that the system and other apps keep on the phone. */
interface MediaStore {
  /** The file at a plain path or a "content://" URI, under its display name. Undefined when it can't be read. */
  open(address: string): Promise<File | undefined>;
  /** Android: the content URI of the file at a plain path, external storage first. Empty when there is none. */
  contentUriOf(path: string): Promise<string>;
}

export const mediaStore = definePort<MediaStore>("media store", { open: async () => undefined, contentUriOf: async () => "" });
