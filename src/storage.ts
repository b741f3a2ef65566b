import type { PricedDesign } from "@api/customOrders";
import type { Id } from "@api/operation";
import type { ReceiptOrder } from "@api/payment";
import type { ScannedSong } from "./kit/localMusicPlugin";
import type { StartedPayment } from "./kit/payment";
import { createStorage } from "./kit/storage";
import type { Locale } from "./locale/messages";
import type { MusicInfo } from "@api/songs";
import type { SongTaskBatch, SongTexts } from "./store/creation/types";
import type { PlayMode, Schedule } from "./store/music";

/** Points that may be paid for and aren't credited yet, with the payment (and its trade number, once confirmed) or the store's receipt. */
export interface PendingRecharge {
  userId: number | string;
  pointsToAdd: number;
  /** The trade number, once the credit was asked for. It may have been given without an answer. */
  outTradeNo?: string;
  proof: (StartedPayment & { outTradeNo?: string }) | ReceiptOrder;
}

/** The code that ends youth mode, as a PBKDF2 digest in hex. `password` is an older layout, which is only read. */
export type YouthModeRecord = { salt: string; digest: string; iterations: number } | { password: string };

/** Every key that the app keeps on the phone, with what it holds. */
export interface StoredValues {
  /** The access token. */
  userInfo: string;
  refresh_token: string;
  /** Present while somebody is logged in. */
  "user-id": number | string;
  /** Whose session ended last; present until the next login. */
  lastUserId: number | string;
  locale: Locale;
  "locale-ip-checked": 1;
  /** Names the installation, whoever is logged in. */
  client_device_id: string;
  /** The cached points balance. */
  point: number;
  /** Outlives a log-out: the points wait for their buyer. */
  pendingRecharges: PendingRecharge[];
  /** Of the shop's orders: the payments whose sheet has opened and wasn't cancelled. */
  shopPayments: (StartedPayment & { orderId: Id })[];
  /** The dealer of a custom order. */
  "de-id": string;
  /** The design for the custom order form, and its description, whose lines are separated by "；". */
  "order-param": PricedDesign;
  "custom-info": { name: string; image: string };

  "splash-guide": 1;
  "youth-mode": YouthModeRecord;
  updateVersion: { versionCode: number; versionName: string; releaseNotes: string };
  themeIsDark: boolean;

  musicInfo: MusicInfo;
  musicUrl: string;
  musicPath: string;
  lyrics: string | unknown[];
  musicListData: MusicInfo[];
  musicListtype: PlayMode;
  musicIndex: number;
  schedule: Schedule;
  listeningMode: number | string;
  isInitPlay: true;
  dailyMusicReward: { totalListenTime: number; isCheck: boolean; day?: string };
  /** Ten gains: dB × 125 on Android, dB on iOS. */
  eqList: number[];
  randomArray: number[];
  /** The songs on the phone, or the path of the file that holds a long list. */
  locaMusic: ScannedSong[] | { file: string; firstRows: ScannedSong[] };

  /** The path of the speaker's picture. */
  acoustic_speaker_frame_skin: string;
  /** What the speaker last reported: its own Bluetooth name, and that of the device connected to it. */
  audio_bluetooth_name: string;
  audio_bluetooth_connected_name: string;

  olbrin_earbud_color: "white" | "black";
  ruv_desmaq_bt_address: string;
  ruv_desmaq_bt_name: string;
  [modelId: `device_model_id_${string}`]: number;
  /** The ten gains, in dB, that were last sent to a Mossane, a Tiravo and a Pendrel-Fulmix. */
  eqDeviceList: number[];
  tiravoEqList: number[];
  pendrelFulmixEqDeviceList: number[];

  "task-batch": SongTaskBatch[];
  /** The batches of all users that are charged but not yet saved. No end of a session removes them. */
  "paid-batches": SongTaskBatch[];
  /** Of the song creation modes. */
  "song-texts": SongTexts;
  /** The same of users who have left, of songs in production, and what had no room in the form. No end of a session removes them. */
  "waiting-texts": { userId?: Id; texts: object; taskBatchId?: string }[];
  "mv-task-list": unknown[];
  loadingData: unknown[];
  "deepseek-key": string;

  pendingCloudShareClipboard: unknown;
  cloudShareClipboardHandled: unknown;
  pendingCustomShareClipboard: unknown;
  customShareClipboardHandled: unknown;
  customShareAutoOpen: unknown;
  customShareSelfSkipUntil: number;
  customShareHandledLegacyCleared: unknown;
  share_clipboard_pb_change_count: number;
}

export type StorageKey = keyof StoredValues;

export const storage = createStorage<StoredValues>({
  // The chat service's key must not lie on the phone's disk.
  memoryOnly: ["deepseek-key"],
  // The player writes these five times a second.
  frequent: ["schedule", "dailyMusicReward"],
  reactive: ["user-id", "point"],
});

/** The logged-in test of the whole app. Reactive. */
export const isLoggedIn = () => Boolean(storage.get("user-id"));

/** Whether work that was started for this user may go on. Reactive. */
export const isCurrentUser = (userId: Id | undefined) => String(userId) === String(storage.get("user-id"));
