import type { SheetEntry } from "../action-sheet/sheetEntry";
import { chooseImage, chooseMedia } from "@/kit/media";
import { translate } from "@/locale";

export type PictureSource = "album" | "camera";

export const pictureSources = (): SheetEntry<PictureSource>[] => [
  { key: "album", label: translate("my.selectFromAlbum"), icon: "picture" },
  { key: "camera", label: translate("my.uploadPhoto"), icon: "camera" },
];

/** The path of one picture. Rejects when the user cancels. */
export async function pickPicture(source: PictureSource): Promise<string> {
  // On Android `chooseMedia` opens the system's picker, which has no camera.
  const [picture] = await (source === "camera"
    ? chooseImage({ capture: ["camera"] })
    : chooseMedia({ accept: "image", capture: ["album"] }));
  return picture!.url;
}
