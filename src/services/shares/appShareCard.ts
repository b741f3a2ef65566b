import { isAndroid, isIOS } from "@/kit/system";
import { settings } from "@/settings";
import { userStore } from "@/store/user";

/** Share tasks and the sharing of cases exist only on Android in China. */
export const offersSharing = () => isAndroid() && userStore().userIpCountry === "CN";

/** Offers to recommend the app. Returns whether the user did. */
export const shareApp = () =>
  userStore().shares({
    title: "VornelMusic",
    image: "/static/logo4.png",
    href: isIOS() ? settings.iosDownloadUrl : settings.androidDownloadUrl,
    offersSystemShare: false,
  });
