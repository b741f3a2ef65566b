import { phone } from "../phone";

/** Where the phone's owner keeps music. On Android the app's downloads go there too. */
export const musicFolder = () => (phone.platform === "android" ? "/storage/emulated/0/Music/" : "/var/mobile/Media/Music/");
