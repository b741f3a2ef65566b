import { keepTemporary } from "./files";
import { allowOperation } from "./operationPermissions";
import { isAndroid } from "./system";
import { firstFrame } from "./videoFrame";

export type MediaKind = "image" | "video";
type Camera = "back" | "front";

interface PickedFile {
  path: string;
  name: string;
  /** In bytes. */
  size: number;
}

export interface PickedMedia {
  /** The path of the file on the phone. */
  url: string;
  /** The path of a still picture, for a film that has one. */
  thumb?: string;
}

interface FileRequest {
  /** Kinds of files, such as "audio/*". */
  accept: string;
  count?: number;
  /** Takes a new picture or film instead of choosing one. */
  camera?: Camera;
}

/** A cancelled chooser rejects, but needs no error message. */
export const isCancelled = (error: unknown) => error instanceof Error && error.message.includes("cancel");

/** Lets the user choose files. It fails with "cancel" when the chooser is closed without a choice. */
async function chooseFile({ accept, count = 1, camera }: FileRequest): Promise<PickedFile[]> {
  const files = await openChooser((input) => {
    input.accept = accept;
    input.multiple = count > 1;
    if (camera) input.capture = camera === "front" ? "user" : "environment";
  });
  return files.slice(0, count).map((file) => ({ path: keepTemporary(file, file.name), name: file.name, size: file.size }));
}

export class UnreadableDocument extends Error {}

/** The system's document picker, for one file. Its name may be empty, and iOS reports the size 0. */
export async function chooseDocument(accept: string): Promise<PickedFile> {
  const [file] = (await openChooser((input) => (input.accept = accept))) as [File];
  await file
    .slice(0, 1)
    .arrayBuffer()
    .catch((cause) => Promise.reject(new UnreadableDocument("choose:fail unreadable", { cause })));
  // Another app supplies the name, and may put a path there.
  const name = file.name.split(/[/\\]/).at(-1)!;
  return { path: keepTemporary(file, name), name, size: isAndroid() ? file.size : 0 };
}

function openChooser(prepare: (input: HTMLInputElement) => void): Promise<File[]> {
  const input = document.createElement("input");
  input.type = "file";
  input.hidden = true;
  prepare(input);
  // Some browsers garbage-collect a detached input while its chooser is open.
  document.body.append(input);
  return new Promise<File[]>((resolve, reject) => {
    const cancel = () => reject(new Error("choose:fail cancel"));
    input.addEventListener("cancel", cancel);
    input.addEventListener("change", () => (input.files?.length ? resolve([...input.files]) : cancel()));
    // Without a recent user gesture, browsers silently refuse to open the chooser.
    if (navigator.userActivation?.isActive === false) reject(new Error("choose:fail no tap"));
    else input.click();
  }).finally(() => input.remove());
}

const describe = (kind: MediaKind, paths: string[]): Promise<PickedMedia[]> =>
  Promise.all(
    paths.map(async (url) => {
      const thumb = kind === "video" ? await firstFrame(url) : undefined;
      return { url, ...(thumb && { thumb }) };
    }),
  );

interface ChooserOptions {
  count?: number;
  /** Where the pictures may come from; both when absent. */
  capture?: ("album" | "camera")[];
  camera?: Camera;
}

/** The chooser that every phone has. Android asks for its permissions first. */
async function chooseWithKit(kind: MediaKind, { count, capture, camera = "back" }: ChooserOptions): Promise<PickedMedia[]> {
  const operation = kind === "image" ? "chooseImage" : "chooseVideo";
  if (!(await allowOperation(operation))) throw new Error(`${operation}:fail no permission`);
  const cameraOnly = capture?.length === 1 && capture[0] === "camera";
  const files = await chooseFile({ accept: `${kind}/*`, count, camera: cameraOnly ? camera : undefined });
  return describe(
    kind,
    files.map(({ path }) => path),
  );
}

export const chooseImage = (options: ChooserOptions = {}) => chooseWithKit("image", options);
export const chooseVideo = (options: ChooserOptions = {}) => chooseWithKit("video", options);

/** Android's own picker. It shows the album only and needs no permission. */
export async function chooseSystemMedia({ count, mediaType }: { count: number; mediaType: MediaKind[] }): Promise<{ filePaths: string[] }> {
  const files = await chooseFile({ accept: mediaType.map((kind) => `${kind}/*`).join(), count });
  return { filePaths: files.map(({ path }) => path) };
}

interface MediaRequest extends Omit<ChooserOptions, "count"> {
  accept: MediaKind;
  multiple?: boolean;
  maxCount?: number;
}

/** Lets the user choose pictures or films: with Android's own picker where it works, else with the kit's chooser. */
export async function chooseMedia({ accept, multiple = false, maxCount = 9, ...options }: MediaRequest): Promise<PickedMedia[]> {
  const count = multiple ? maxCount : 1;
  if (isAndroid()) {
    try {
      const { filePaths } = await chooseSystemMedia({ count, mediaType: [accept] });
      return await describe(accept, filePaths);
    } catch (error) {
      if (isCancelled(error)) throw error;
      console.warn("[media] the system's picker can't be used", error);
    }
  }
  return chooseWithKit(accept, { ...options, count });
}
