/*
 * Plugs the simulated phone's audio into the app's media store, and its library permission into
 * the media library. The seeded files are imported only once an address outside the app is opened
 * or a content URI is asked for.
 */
import { mediaLibrary, mediaStore } from "@/kit/mediaStore";
import { permissions } from "@/kit/permissions";
import { phone } from "../phone";

const seededFiles = () => import("./seededFiles");

/** Every picture's address passes the media store too, and must not load the seeds. */
const isOutsideApp = (address: string) => /^(content:\/|\/storage|\/system|\/var\/mobile)\//.test(address);

const libraryPermission = "MEDIA_LIBRARY";

export function installPhoneMusic() {
  mediaStore.install({
    open: async (address) => (isOutsideApp(address) ? (await seededFiles()).openSeededFile(address) : undefined),
    contentUriOf: async (path) => (await seededFiles()).findSeededFile(path)?.uri ?? "",
  });
  mediaLibrary.install({
    authorizationStatus() {
      // A permission without an entry gives undefined, which ends as 0; 1 becomes 3 and -1 becomes
      // 1.
      const answer = phone.permissions[libraryPermission];
      return answer === 1 ? 3 : answer === -1 ? 1 : 0;
    },
    requestAuthorization: () => void permissions.use().request(libraryPermission),
  });
}
