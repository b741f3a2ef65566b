/** The switches of the outside AI services, as they start. */
export const aiControls = {
  /** Every job has ended when it is first asked about. */
  fastAi: false,
  /** No new songs and no lyrics. */
  songsRefuse: false,
  /** The second clip of each batch. */
  clipFails: false,
  songsForget: false,
  badVerdict: false,
  noVerdict: false,
  chatLimitReached: false,
  picturesFail: false,
  picturesForget: false,
  /** Picture-to-video and lip sync. */
  videosFail: false,
  /** The app server can't store a finished video. */
  videoDownloadFails: false,
  exportFails: false,
};

export type AiControls = typeof aiControls;

/** What the panel sees of the stand-in server and can change there. */
export interface ServerControls extends AiControls {
  maintenance: boolean;
  country: string;
  /** How long an access token lasts, in seconds. */
  tokenSeconds: number;
  /** Holds every reply back, in ms. */
  delay: number;
  /** The app server takes no calls. */
  offline: boolean;
  /** Every cloud drive counts as full. */
  driveFull: boolean;
  /** No credentials for the object store are handed out, and it refuses those that were. */
  credentialsRefused: boolean;
  /** The object store receives as over a slow line. */
  slowUpload: boolean;
  /** No speaker takes a command or reports its state. */
  speakerOffline: boolean;
  /** Speakers take their time to report a module. */
  slowEcho: boolean;
  /** Whether apps are told to look for a newer version. */
  offersUpdate: boolean;
  /** Whether the staff has published notices and a popup. */
  announcements: boolean;
}

export const defaultControls: Readonly<ServerControls> = {
  ...aiControls,
  maintenance: false,
  country: "CN",
  tokenSeconds: 7200,
  delay: 0,
  offline: false,
  driveFull: false,
  credentialsRefused: false,
  slowUpload: false,
  speakerOffline: false,
  slowEcho: false,
  offersUpdate: false,
  announcements: false,
};

/** An upload that names itself in this header is told, as `UploadProgress`, how much of it the object store has received. */
export const uploadIdHeader = "X-Stand-In-Upload";

export interface UploadProgress {
  uploadId: string;
  percent: number;
}

export interface Message {
  id: number;
  kind: "sms" | "mail";
  to: string;
  text: string;
  at: number;
}

/** An order that waits for its payment or its shipment, as the shop keeper sees it. */
export interface OpenOrder {
  orderId: number;
  recipientName: string;
  goods: string;
  /** In yuan. */
  amount: number;
  isPaid: boolean;
}

/** The lucky draw as its host sees it. */
export interface LotteryDesk {
  /** The stage of the current event that is drawn next. */
  stage: { name: string; drawTime: string; codes: number; favouredUserId?: number };
  /** Redeemed prizes that wait to be shipped. */
  parcels: { recordId: number; prizeName: string; recipientName: string }[];
}
