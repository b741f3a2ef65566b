/*
 * Opens the face translation page for a logged-in user who allows the microphone.
 */
import { guardTopPage } from "@/kit/pages";
import { allowMicrophone } from "./microphone";
import { ensureLoggedIn, jump } from "./navigation";

export const FACE_TRANSLATION_URL = "/pages/ai/face-translation/index";

export async function toFaceTranslate() {
  // Made before the permission question, during which the user may leave.
  const openIfOnTop = guardTopPage();
  if (ensureLoggedIn() && (await allowMicrophone())) void openIfOnTop(() => jump(FACE_TRANSLATION_URL));
}
