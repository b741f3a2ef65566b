/*
 * Fills the kit's interfaces with simulated versions, so that the app runs in a browser as on a
 * phone. Most of them read or change the shared `phone` state, which the panel shows too, and what
 * needs the owner's decision goes through `askSystem` or `showSystem`. The state is read at each
 * call, not at installation, so a change of platform or permission counts at once.
 */
import { clipboard } from "@/kit/clipboard";
import { launch } from "@/kit/launch";
import { urlOpener } from "@/kit/openUrl";
import { permissions } from "@/kit/permissions";
import { dialler } from "@/kit/phoneCall";
import { offeredCode } from "@/kit/scanner";
import { shareSheet } from "@/kit/share";
import { system } from "@/kit/system";
import { uploadMeter } from "@/kit/uploadMeter";
import { wifi } from "@/kit/wifi";
import { installBluetooth } from "./devices/bluetooth";
import { copyToPhone, phone } from "./phone";
import { installInAppPurchase } from "./inAppPurchase";
import { systemText } from "./language";
import { installPhoneMusic } from "./music";
import { installPayment } from "./payment";
import { permissionQuestion } from "./permissionQuestion";
import { followSlowUpload } from "./server";
import { installSignIn } from "./signIn";
import { type SystemQuestion, askSystem, dismissQuestion, showSystem } from "./systemSheet";

/** Android grants these with the installation. */
const grantedUnasked = ["android.permission.BLUETOOTH", "android.permission.BLUETOOTH_ADMIN"];

/** Gives the kit what a browser lacks. */
export function installFacilities() {
  installBluetooth();
  installSignIn();
  installPayment();
  installInAppPurchase();
  installPhoneMusic();
  uploadMeter.install({ follow: followSlowUpload });
  // This module and the one for the offered code are imported at the first call, which keeps them
  // out of the app's start.
  wifi.install({ scan: async () => (await import("./wifi")).scanWifi() });
  offeredCode.install({ get: async () => (await import("./speakers")).panelCode() });

  system.install({
    info: () => ({
      platform: phone.platform,
      systemVersion: phone.systemVersion,
      apiLevel: phone.apiLevel,
      brand: phone.brand,
      model: phone.model,
      language: phone.language,
      appVersion: "1.0.00",
    }),
  });

  clipboard.install({
    read: async () => phone.clipboard,
    // The app reads back only the phone's own clipboard. The browser's gets a copy as a courtesy:
    // it may be missing or refuse the text, and neither makes the write fail.
    write: async (text) => {
      copyToPhone(text);
      await navigator.clipboard?.writeText(text).catch(() => undefined);
    },
    changeCount: () => phone.clipboardChanges,
  });

  // The phone has an app store and a browser; no installed app handles any other scheme.
  const knownSchemes = { android: /^(https?|market):/, ios: /^(https?|itms-apps):/ };
  urlOpener.install({
    open(url, onError) {
      // The platform decides: a "market:" address opens on Android but fails on iOS, and
      // "itms-apps:" the other way round.
      if (!knownSchemes[phone.platform].test(url)) {
        // Reports the failure later, so that the caller's code after `open` runs before `onError`.
        setTimeout(onError, 100);
        return;
      }
      showSystem(
        "sheet",
        url.startsWith("http") ? systemText("Browser", "浏览器") : systemText("App store", "应用商店"),
        url,
        systemText("Back to VornelMusic", "返回 VornelMusic"),
      );
    },
  });

  dialler.install({
    call: (phoneNumber) => showSystem("sheet", phoneNumber, systemText("Calling…", "正在呼叫…"), systemText("Hang up", "挂断")),
  });

  launch.install({
    read: () => phone.launchLink,
    write: (text) => {
      phone.launchLink = text;
    },
  });

  permissions.install({
    // 0 stands for a permission without a lasting answer.
    stateOf: (permission) => phone.permissions[permission] ?? 0,
    async request(permission, explanation) {
      // Comes before the remembered answers, so these permissions never lead to a question.
      if (grantedUnasked.includes(permission)) return 1;
      const remembered = phone.permissions[permission];
      // Only 1 and -1 end here. After a plain refusal nothing is remembered, and the owner is
      // asked again.
      if (remembered) return remembered;
      const answer = await askSystem<0 | 1 | -1>({
        kind: "dialog",
        title: permissionQuestion(permission),
        explanation,
        options: [
          { label: systemText("Allow", "允许"), value: 1, tone: "primary" },
          { label: systemText("Refuse", "拒绝"), value: 0 },
          { label: systemText("Never ask again", "拒绝且不再询问"), value: -1, tone: "quiet" },
        ],
        cancelValue: 0,
      });
      // Keeps 1 and -1 but not 0, which is also the value of a dismissed question. So "Refuse"
      // holds for this one request, while "Never ask again" holds for later ones.
      if (answer) phone.permissions[permission] = answer;
      return answer;
    },
    openSettings: () =>
      showSystem(
        "dialog",
        systemText("App settings", "应用设置"),
        systemText("Every permission of VornelMusic is in the panel beside the phone.", "VornelMusic 的所有权限都在手机旁边的面板里。"),
        systemText("Close", "关闭"),
      ),
  });

  const shareIcons = { messages: "chat", moments: "picture", more: "more" } as const;
  // The sheet shown last, kept so that `hide` can name it to `dismissQuestion` and does not close
  // some other question.
  let openShare: SystemQuestion<number> | undefined;
  shareSheet.install({
    show({ content, targets, cancelText }) {
      // A target's value is its position in the list: with two targets the answers are 0 and 1,
      // and -1 means cancelled. The caller therefore has to look the answer up in the same order.
      openShare = {
        kind: "sheet",
        title: content.title ?? "",
        text: content.summary,
        options: [
          ...targets.map(({ label, icon }, value) => ({ label, value, icon: shareIcons[icon] })),
          { label: cancelText, value: -1, tone: "quiet" },
        ],
        cancelValue: -1,
      };
      return askSystem(openShare);
    },
    hide: () => {
      if (openShare) dismissQuestion(openShare);
    },
    async shareText(text) {
      const choice = await askSystem({
        kind: "sheet",
        title: systemText("Share", "分享"),
        text,
        options: [
          { label: systemText("Messages", "信息"), value: "messages", icon: "chat" },
          { label: systemText("Mail", "邮件"), value: "mail", icon: "mail" },
          { label: systemText("Copy", "拷贝"), value: "copy", icon: "copy" },
          { label: systemText("Cancel", "取消"), value: "cancel", tone: "quiet" },
        ],
        cancelValue: "cancel",
      });
      // Only "Copy" has an effect here. Messages and mail send nothing but still count as shared,
      // so the result is false for a cancelled sheet alone.
      if (choice === "copy") copyToPhone(text);
      return choice !== "cancel";
    },
  });
}
