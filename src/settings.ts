/**
 * Every address and value that a deployment sets for itself. The stand-in server answers them
 * all from the address that the app came from.
 */
const origin = globalThis.location?.origin ?? "";

export const settings = {
  /** The app server. */
  baseUrl: `${origin}/prod-api`,
  /** Pictures and films that the app server or the object store holds. */
  assetBaseUrl: `${origin}/media`,
  /** The page that a receiver of a shared song or video opens. */
  songSharePageUrl: `${origin}/share`,
  userAgreementUrl: `${origin}/outside/web/agreement`,
  privacyPolicyUrl: `${origin}/outside/web/privacy`,
  ipGeolocationUrl: `${origin}/outside/ip-country`,
  messagingPlatformUrl: `${origin}/outside/messaging`,

  /** Where the object store serves the pictures of earphone designs: the quick way and the near way. */
  objectStoreAcceleratedUrl: "https://assets.vornel.example/",
  objectStoreRegionalUrl: "https://assets-cn.vornel.example/",
  /** Blurs the design codes that travel between users; every version of the app needs the same 21 characters. */
  customShareScrambleKey: "quiet-violet-lanterns",

  popupPicture: "/static/new-ui/popup.png",
  updateNoticePicture: "/static/new-ui/update-notice.png",
  noticePicture: "/static/new-ui/notice.png",
  creationBannerForOthers: "/static/new-ui/123-en.png",

  mossaneIcon: "/static/devices/mossane-card.png",
  pendrelFulmixIcon: "/static/devices/pendrel-fulmix-card.png",
  tiravoIcon: "/static/devices/tiravo-card.png",

  appId: "ostrel.vornel.music.b",
  appStoreId: "1600000001",

  companyEmail: "hello@vornel.example",
  officialWebsite: "www.vornel.example",
  customerServiceHotline: "400-000-0000",
  /** The contacts of the customer-service popup. */
  serviceMessagingAccount: "vornel_support",
  servicePhoneNumber: "400-000-0000",

  androidScheme: "ostrel.vornel.music.b",
  iosScheme: "com.bexando.tonvale",
} as const;
