/** The settings that whoever serves the page supplies, as JSON inside the page. */

const isText = (value: unknown): value is string => typeof value === "string" && value.trim() !== "";

function isAddress(value: unknown): value is string {
  if (!isText(value) || !/^(https?:\/\/[^\s/]|\/(?!\/))\S*$/.test(value)) return false;
  try {
    return Boolean(new URL(value, "http://localhost"));
  } catch {
    return false;
  }
}

/** A text in both languages of the app. */
export interface LocalizedText {
  en: string;
  "zh-Hans": string;
}

const kinds = {
  address: { expected: 'an http(s) address, or a path that starts with "/"', accepts: isAddress },
  /** An address that the app appends paths to. */
  base: {
    expected: 'an http(s) address, or a path that starts with "/", without a "/" at its end and without "?" or "#"',
    accepts: (value: unknown): value is string => isAddress(value) && !/[?#]|\/$/.test(value),
  },
  text: { expected: "a text that isn't empty", accepts: isText },
  localized: {
    expected: 'a text in both languages: { "en": …, "zh-Hans": … }',
    accepts: (value: unknown): value is LocalizedText => ["en", "zh-Hans"].every((locale) => isText(Object(value)[locale])),
  },
};

/** Every setting with its kind. The stand-in's values are in server/standIn/settings.ts. */
const settingKinds = {
  /** The app server. */
  baseUrl: "base",
  /** Pictures and films that the app server or the object store holds. */
  assetBaseUrl: "base",
  /** The page that a receiver of a shared song or video opens. */
  songSharePageUrl: "base",
  /** The page that a receiver of a cloud-drive share opens. */
  cloudShareBaseUrl: "base",
  userAgreementUrl: "address",
  privacyPolicyUrl: "address",
  ipGeolocationUrl: "base",
  messagingPlatformUrl: "base",

  /** The outside AI services, which the app calls itself. */
  songServiceBaseUrl: "base",
  songServiceToken: "text",
  chatServiceUrl: "address",
  /** Used until the app server has handed out its key. */
  defaultChatKey: "text",
  /** Where picture jobs are sent, and the host name that their signatures cover. */
  imageApiUrl: "address",
  imageApiHost: "text",
  imageApiSecretId: "text",
  imageApiSecretKey: "text",
  lipSyncBaseUrl: "base",
  /** The host of the chat and face-translation web apps, without a port: each has its own. Under a path, the ports are folders. */
  aiWebBaseUrl: "base",

  /** The two prefixes under which the object store serves the pictures of earphone designs. */
  objectStoreAcceleratedUrl: "address",
  objectStoreRegionalUrl: "address",
  /** The domain of the buckets that hold the cloud drives. A path instead names a store on the page's own host. */
  cosDomain: "text",
  /** Obfuscates the design codes that users share; every version of the app needs the same one. */
  customShareScrambleKey: "text",

  appStoreId: "text",
  /** The download pages that a shared recommendation of the app links to. */
  androidDownloadUrl: "address",
  iosDownloadUrl: "address",

  companyEmail: "text",
  officialWebsite: "text",
  customerServiceHotline: "text",
  /** The contacts of the customer-service popup. */
  serviceMessagingAccount: "text",
  servicePhoneNumber: "text",
  /** Pictures of the QR codes in the speaker's instructions. */
  officialAccountQrUrl: "address",
  customerServiceQrUrl: "address",
  /** For complaints about music rights. */
  complaintEmail: "text",
  companyAddress: "localized",
  companyProfile: "localized",
  /** Where the shop's parcels start. */
  shippingOrigin: "localized",
} as const satisfies Record<string, keyof typeof kinds>;

type SettingName = keyof typeof settingKinds;

export type Settings = { [Name in SettingName]: (typeof settingKinds)[Name] extends "localized" ? LocalizedText : string } & {
  /** The zone of the app server's time texts, such as "Asia/Shanghai". Without it they are read in the phone's. */
  serverTimeZone?: string;
};

/** Validates settings and makes paths absolute with `origin`. The error names every faulty setting, but no value: some are keys. */
export function checkSettings(supplied: unknown, origin = ""): Settings {
  const problems: string[] = [];
  const entries = Object.entries(settingKinds).map(([name, kind]) => {
    const value = Object(supplied)[name];
    if (value === undefined) problems.push(`The setting "${name}" is missing.`);
    else if (!kinds[kind].accepts(value)) problems.push(`The setting "${name}" must be ${kinds[kind].expected}.`);
    else if ((kind === "address" || kind === "base") && String(value).startsWith("/")) return [name, origin + value];
    return [name, value];
  });
  const { serverTimeZone } = Object(supplied);
  if (serverTimeZone !== undefined && !isText(serverTimeZone)) problems.push('The setting "serverTimeZone" must be a time zone.');
  if (problems.length > 0) throw new Error(problems.join("\n"));
  return { ...Object.fromEntries(entries), serverTimeZone };
}

const emptyElement = '<script id="settings" type="application/json"></script>';

/** Writes the settings into index.html. "<" is escaped, so that no value can end the element. */
export function pageWithSettings(html: string, settings: Settings): string {
  const json = JSON.stringify(settings).replaceAll("<", "\\u003c");
  // A replacer function, because "$&" in a replacement text is a pattern.
  return html.replace(emptyElement, () => emptyElement.replace("><", () => `>${json}<`));
}
