import { checkSettings } from "@api/settings";
import { readSuppliedSettings, showStartFailure } from "./kit/hostPage";

function deploymentSettings() {
  try {
    return checkSettings(readSuppliedSettings(), globalThis.location?.origin);
  } catch (error) {
    showStartFailure((error as Error).message);
    throw error;
  }
}

/** Addresses, keys and the maker's details come with the page (api/settings.ts); the rest belongs to this build. */
export const settings = {
  ...deploymentSettings(),

  defaultPresetIcon: "/media/eq/custom.png",
  popupPicture: "/static/new-ui/popup.png",
  updateNoticePicture: "/static/new-ui/update-notice.png",
  noticePicture: "/static/new-ui/notice.png",
  youthEmblemPicture: "/static/account/youth-emblem.png",
  youthPlaceholderPicture: "/static/logo4.png",
  creationBannerForOthers: "/static/new-ui/123-en.png",

  /** Holds each headset as "family.png", and its parts as "family-left.png", "-right" and "-case". */
  devicePictureFolder: "/static/devices",
  /** Holds the manuals as "family-section-en.webp" and "-zh.webp". */
  manualPictureFolder: "/static/manuals",
  /** The maker's mark before the rights line of a device's basic settings. */
  rightsMark: "© Vornel",
  mossaneIcon: "/static/devices/mossane-card.png",
  olbIcon: "/static/devices/olbrin-card.png",
  /** Brelli, the character whose voice the Olbrin earbuds have. */
  brelliPortrait: "/static/devices/brelli.png",
  pendrelFulmixIcon: "/static/devices/pendrel-fulmix-card.png",
  tiravoIcon: "/static/devices/tiravo-card.png",
  zantuIcon: "/static/devices/zantu-card.png",
  mossaneVoicePicture: "/static/devices/voice-mossane.png",
  pendrelStoryPicture: "/static/devices/pendrel-fulmix-story.webp",

  /** Holds the pictures of the DACs' guides and digital filters. */
  dacPictureFolder: "/static/dac",

  /** The wide picture that the cards of the photo frame's entry page share, under `assetBaseUrl`. */
  photoFramePicture: "/banners/frame-0.jpg",

  /** The speaker that stands in while none is bound. Its pictures and films lie under `assetBaseUrl`. */
  sampleSpeaker: { title: "Vornel Corvane", mac: "02:00:00:00:00:01", folder: "sample-speaker" },

  appId: "ostrel.vornel.music.b",

  androidScheme: "ostrel.vornel.music.b",
  iosScheme: "com.bexando.tonvale",
} as const;
