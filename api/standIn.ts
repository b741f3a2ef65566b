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

/** What the panel sees of the stand-in server and can change there, as it starts. */
export const defaultControls = {
  ...aiControls,
  maintenance: false,
  country: "CN",
  /** How long an access token lasts, in seconds. */
  tokenSeconds: 7200,
  /** Holds every reply back, in ms. */
  delay: 0,
  /** The app server takes no calls. */
  offline: false,
  /** The app server acts on each change, and its answer gets lost the first time. */
  loseAnswers: false,
  /** Every cloud drive counts as full. */
  driveFull: false,
  /** No credentials for the object store are handed out, and it refuses those that were. */
  credentialsRefused: false,
  /** The object store receives as over a slow line. */
  slowUpload: false,
  /** No speaker takes a command or reports its state. */
  speakerOffline: false,
  /** Speakers take their time to report a module. */
  slowEcho: false,
  /** Whether apps are told to look for a newer version. */
  offersUpdate: false,
  /** Whether the staff has published notices and a popup. */
  announcements: false,
};

export type ServerControls = typeof defaultControls;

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

/** Who is logged in, for the panel. */
export interface KnownUser {
  name: string;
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
