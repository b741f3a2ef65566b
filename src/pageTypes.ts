import type { Id } from "@api/operation";
import type { SongRow } from "@api/songs";
import type { CommentThread, RepliesChange } from "./components/comment/thread";
import type { AppRoute } from "./routes";

/** A playlist as its opener shows it. */
export interface PlaylistData {
  type: "image" | "icon";
  image: string;
  title: string;
  playlistId: number;
}

/** Names the track, which the player page itself reads from the playback store: `rid` for a song, `albumid` for a file. */
export interface PlayerQuery {
  rid?: Id;
  albumid?: Id;
  bgColor?: string;
}

export interface ChatQuery {
  /** 1 the assistant, 2 a translator, 3 a companion, 4 English practice. A chat with a chosen model has none. */
  code?: 1 | 2 | 3 | 4;
  modelName?: string;
  language?: "zh" | "en";
  role?: string;
  /** The address of the companion's background picture. */
  background?: string;
  title?: string;
}

/** A row of a key page: its kind of tap, its earbud, its function now, and its place in that earbud's list. */
interface KeyPickerQuery {
  event?: Id;
  position?: string;
  value?: Id;
  index?: Id;
}

/** The preset is found by `sourceType` and `refId`, or else by `key`: its template key or id. */
type DacEditorQuery = { modelId?: Id; sourceType?: number; refId?: Id; key?: Id; title?: string };

/** Names a speaker. Most pages fall back on the current one of `audioStore`. */
type SpeakerQuery = { id?: string; name?: string };

/** Which of the photo frame's two carousels. */
type FrameQuery = SpeakerQuery & { type?: "wallpaper" | "video" };

/**
 * What pages take, sorted by route: `query`, and the channel events that a page `receives` from its opener
 * and `sends` to it. Openers use `pageUrl(route, query)`, the page `usePage<route>()`.
 */
interface Declarations {
  "pages/acoustic/acoustic": { query: SpeakerQuery };
  "pages/acoustic/category-devices/category-devices": { query: { modelCategoryId?: Id } };
  "pages/acoustic/module/clock-style": { query: SpeakerQuery };
  "pages/acoustic/module/frame-gallery": { query: FrameQuery };
  "pages/acoustic/module/local-wallpaper": { query: FrameQuery };
  "pages/activity/lottery-code": { query: { activityId?: Id } };
  "pages/adjust-page/adjust-device": { query: { modelId?: Id } };
  "pages/adjust-page/olb-eq-adjust": { query: { modelId?: Id } };
  "pages/adjust-page/pendrel-fulmix-eq-adjust": { query: { modelId?: Id } };
  "pages/adjust-page/tiravo-eq-adjust": { query: { modelId?: Id } };
  "pages/adjust-page/zantu-eq-adjust": { query: { modelId?: Id } };
  "pages/agreement/agreement": { query: { mode: string | number } };
  "pages/ai/ai-model/chatgpt": { query: ChatQuery };
  "pages/ai/drawing-master/image-detail": { query: { id?: Id } };
  "pages/front/login": { query: { pageUrl?: string } };
  "pages/front/register": { query: { invite?: string; activityId?: Id } };
  "pages/index/audio/setting/bluetooth-setting/bluetooth-setting": { query: SpeakerQuery };
  "pages/index/audio/setting/bright-vol/bright-vol": { query: SpeakerQuery };
  "pages/index/audio/setting/language-time/language-time": { query: SpeakerQuery };
  "pages/index/audio/user-manual/user-manual": { query: SpeakerQuery };
  "pages/index/case-detail/case-detail": { query: { feedId: Id } };
  "pages/index/comment/comment-detail": {
    query: { type?: string; bgColor?: string };
    receives: { commentData: CommentThread };
    sends: { acceptData: RepliesChange };
  };
  "pages/index/custom-case/custom-case": { query: { index?: Id } };
  "pages/index/customization/customization": { query: { fromShare?: 1; orderId?: Id } };
  "pages/index/device/adjust/adjust": { query: { modelId?: Id } };
  "pages/index/device/adjust/eq-mode/eq-mode": { query: DacEditorQuery };
  "pages/index/device/lyrics-background/lyrics-background": { query: SpeakerQuery };
  "pages/index/device/sound-effect/sound-effect": { query: SpeakerQuery };
  "pages/index/device/white-noise/white-noise": { query: SpeakerQuery };
  "pages/index/device-list/device-list": { query: { type?: "brand" | "connect"; brandId?: Id } };
  "pages/index/panel-params/panel-params": { query: { total?: Id } };
  "pages/index/pay-detail/pay-detail": { query: { totalPrice?: Id } };
  "pages/music-detail-page/music-detail-page": { query: PlayerQuery };
  "pages/music_create/select-music": {
    /** Without a type it picks the song to cover. Only "all" uses the channel. */
    query: { type?: "mv" | "all" };
    receives: { commentData: Id[] };
    sends: { selectSongs: SongRow[] };
  };
  "pages/mv/storyboard": { query: { id: Id } };
  "pages/mv/video-clip": { query: { id: Id } };
  "pages/news/detail/exhibition-page": { query: { /** A `NewsItem` as JSON. */ item?: string } };
  "pages/news/detail/form": { query: { type?: Id; topicId?: Id; projectId?: Id } };
  "pages/nfc-page/nfc-page": { query: { imgUrl?: string } };
  "pages/ostrel/music-list/edit-playlist/edit-detail": {
    query: { title: string; playlistId: Id };
    receives: { inputValue: string };
    sends: { acceptData: string };
  };
  "pages/ostrel/music-list/edit-playlist/edit-playlist": { receives: { playlistData: PlaylistData } };
  "pages/ostrel/music-list/music-list": {
    query: { type: string; title?: string; id?: Id; playlistId?: Id; mode?: Id };
    receives: { playlistData: PlaylistData };
  };
  "pages/ostrel/musicList": { query: { type: string; search?: string; id?: Id; mode?: Id; title?: string } };
  "pages/ostrel/videopage": { query: { type: "other" | "mv" | "collect"; userId?: Id; mvId?: Id } };
  "pages/personal-info/creator-detail": { query: { id: Id } };
  "pages/personal-info/user-relation-list/user-relation-list": { query: { userId: Id; type?: "follow" | "fan" } };
  "pages/personal-info/mv-draft/mv-draft": { query: { type: "draft" | "mv" | "collect" } };
  "pages/personal-info/my-order/order-detail": { query: { orderId: Id } };
  "pages/personal-info/my-order/product-review": { query: { orderId: Id } };
  "pages/personal-info/order-list/order-detail/order-detail": { query: { id?: Id } };
  "pages/personal-info/youth-mode/set-youth-password": { query: { type?: "open" | "close" } };
  "pages/personal-info/youth-mode/youth-mode": { query: { type?: "open" | "close" } };
  "pages/post-moment/post-moment": { query: { type: "art" | "customShare"; orderId?: Id } };
  "pages/shop/detail": { query: { id: Id } };
  "pages/shop/product-comment": { query: { spuId: Id } };
  "pages/suggestions-feedback/suggestions-feedback": { query: { type?: Id } };
  "pages/vornel/bluetooth-headset/mossane/control": { query: { modelId?: Id } };
  "pages/vornel/bluetooth-headset/mossane/key-custom-list": { query: KeyPickerQuery & { family?: "tiravo" } };
  "pages/vornel/bluetooth-headset/mossane/language-settings": { query: { type?: Id } };
  "pages/vornel/bluetooth-headset/olbrin/control": { query: { modelId?: Id } };
  "pages/vornel/bluetooth-headset/olbrin/key-custom-list": { query: KeyPickerQuery };
  "pages/vornel/bluetooth-headset/olbrin/voice-custom": { query: { name?: string } };
  "pages/vornel/bluetooth-headset/pendrel-fulmix/control": { query: { modelId?: Id } };
  "pages/vornel/bluetooth-headset/pendrel-fulmix/key-custom-list": { query: KeyPickerQuery };
  "pages/vornel/bluetooth-headset/tiravo/control": { query: { modelId?: Id } };
  "pages/vornel/dac/qv5/adjust": { query: { modelId?: Id } };
  "pages/vornel/dac/qv5/eq-mode/eq-mode": { query: DacEditorQuery };
  "pages/vornel/usb/zantu/control": { query: { modelId?: Id } };
  "pages/wexlo-luckydraw/wexlo-luckydraw": { query: { activityId?: Id } };
}

type AppPages = { [Path in AppRoute]: Path extends keyof Declarations ? Declarations[Path] : object };

declare module "./kit/pageTypes" {
  interface PageTypes extends AppPages {}
}
