import { definePort } from "./port";

/** The audio files that the system and other apps keep on the phone. */
interface MediaStore {
  /** The file at a plain path or a "content://" URI, under its display name. Undefined when it can't be read. */
  open(address: string): Promise<File | undefined>;
  /** Android: the content URI of the file at a plain path, external storage first. Empty when there is none. */
  contentUriOf(path: string): Promise<string>;
}

export const mediaStore = definePort<MediaStore>("media store", { open: async () => undefined, contentUriOf: async () => "" });

/** iOS: the permission to read the user's media library. */
interface MediaLibrary {
  /** 0 not asked yet, 1 denied, 2 restricted, 3 authorised. */
  authorizationStatus(): number;
  requestAuthorization(): void;
}

export const mediaLibrary = definePort<MediaLibrary>("media library", {
  authorizationStatus: () => 3,
  requestAuthorization: () => undefined,
});
