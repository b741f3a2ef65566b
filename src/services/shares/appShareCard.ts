import { isAndroid, isIOS } from "@/kit/system";
import { settings } from "@/settings";
import { userStore } from "@/store/user";

/** Songs and cases are shared through apps that only Android phones in China have, so share tasks exist only there too. */
export const offersSharing = () => isAndroid() && userStore().userIpCountry === "CN";

/** Offers to recommend the app. Returns whether the user did. */
export const shareApp = () =>
  userStore().shares({
    title: "VornelMusic",
    image: "/static/logo4.png",
    href: isIOS() ? settings.iosDownloadUrl : settings.androidDownloadUrl,
    offersSystemShare: false,
  });
