import { fileAt } from "./files";
import { allowOperation } from "./operationPermissions";
import { permissions } from "./permissions";
import { isIOS } from "./system";

/**
 * Shows a saved file outside the app: Android's media library lists it, iOS offers the apps that
 * open it. A browser hands it over as a download.
 */
export async function publishFile(path: string) {
  const file = await fileAt(path);
  if (!file) throw new Error(`There is no file at ${path}`);
  const link = document.createElement("a");
  link.href = URL.createObjectURL(file);
  link.download = file.name;
  link.click();
  // The browser reads the address a little later.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}

/** Saves a picture or a film to the phone's album. With `quiet`, the caller explains a refused permission itself. */
export async function saveToAlbum(path: string, { quiet = false } = {}) {
  const isFilm = (await fileAt(path))?.type.startsWith("video/");
  const operation = isFilm ? "saveVideoToPhotosAlbum" : "saveImageToPhotosAlbum";
  const isAllowed = isIOS() ? (await permissions.use().request("Photos")) === 1 : await allowOperation(operation, { quiet });
  if (!isAllowed) throw new Error(`${operation}:fail no permission`);
  await publishFile(path);
}
