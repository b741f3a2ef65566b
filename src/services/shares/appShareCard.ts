import { isAndroid, isIOS } from "@/kit/system";
import { settings } from "@/settings";
import { userStore } from "@/store/user";

/** Share tasks exist only on Android in China. */
export const offersShareTasks = () => isAndroid() && userStore().userIpCountry === "CN";

/** Offers to recommend the app. Returns whether the user did. */
export const shareApp = () =>
  userStore().shares({
    title: "VornelMusic",
    image: "/static/logo4.png",
    href: isIOS() ? settings.iosDownloadUrl : settings.androidDownloadUrl,
    offersSystemShare: false,
  });
