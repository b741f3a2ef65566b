import { allowMicrophone } from "./microphone";
import { ensureLoggedIn, jump } from "./navigation";

export const FACE_TRANSLATION_URL = "/pages/ai/face-translation/index";

export async function toFaceTranslate() {
  if (ensureLoggedIn() && (await allowMicrophone())) void jump(FACE_TRANSLATION_URL);
}
