import { pathsOnDisk } from "@/kit/disk";
import { saveFile } from "@/kit/files";
import { musicFolder } from "./folders";

/** The paths of the real files in the music folder: added in the panel, or downloaded by the app. */
export const addedPaths = async () => (await pathsOnDisk()).filter((path) => path.startsWith(musicFolder()));

export const addFile = (file: File) => saveFile(musicFolder() + file.name, file);
