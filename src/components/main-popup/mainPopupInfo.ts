import { translate } from "@/locale";
import { settings } from "@/settings";
import type { AppVersion } from "@api/appState";

/** What the announcement card shows: an update notice of the app, or a record of the server. */
export interface MainPopupInfo {
  title?: string;
  addedTitle?: string;
  desc?: string;
  btnText?: string;
  secondaryBtnText?: string;
  /** A picture at the card's top right. */
  icon?: string;
  iconData?: { width: string; height: string };
  /** "update" makes it an update notice; a server popup may name its target here. */
  event?: string;

  popupImages?: string;
  /** HTML. */
  popupContent?: string;
  buttonText?: string;
  popupLink?: string;
}

/** The notice of a newer version. */
export function updateNotice({ versionName, releaseNotes }: Partial<AppVersion> = {}): MainPopupInfo {
  return {
    btnText: translate("other.goToDownload"),
    secondaryBtnText: translate("other.iHaveKnown"),
    event: "update",
    icon: settings.updateNoticePicture,
    iconData: { width: "294rpx", height: "406rpx" },
    title: translate("other.newVersionRelease"),
    addedTitle: versionName ? `${translate("settings.versionNumber")}：${versionName}` : "",
    desc: `${releaseNotes ?? ""}\n\n${translate("other.findNewVersionUpdatePrompt")}`,
  };
}
