import { maxBy } from "es-toolkit";
import type { CommentThread } from "@/components/comment/thread";
import { customShowName } from "@/store/customization/designTexts";
import type { PlaylistData } from "@/pageTypes";
import { commentOperations } from "@/request/comments";
import { getSongDetail } from "@/request/songs";
import { isLoggedIn, storage } from "@/storage";
import { audioStore } from "@/store/audio";
import { customizationStore } from "@/store/customization";

/** The example user's second playlist. */
const playlistData = (): PlaylistData => ({ type: "image", image: "/media/covers/playlist-9.png", title: "Night Drive", playlistId: 10 });

/** The design in the wizard, or else the first model's, as the wizard and its summary hand it on. */
async function prepareDesign() {
  const store = customizationStore();
  if (!store.model) await store.getDataList();
  storage.set("custom-info", { name: customShowName(store), image: "" });
  storage.set("order-param", { spuId: store.model?.spuId ?? "", customDetail: store.customDetail, countPrice: store.totalPrice });
  return {};
}

/** The user's first speaker becomes the current one, as on the audio home page. A visitor has none. */
async function prepareSpeaker() {
  if (isLoggedIn()) await audioStore().loadBindDevice();
  return {};
}

/** By route, what an opener would do, with seeded data. Each returns the channel events that it would send. */
export const openerData: Partial<Record<string, () => Promise<object>>> = {
  "pages/index/audio/device-connect/device-connect": prepareSpeaker,
  "pages/index/audio/lyrics-background/lyrics-background": prepareSpeaker,
  "pages/index/audio/setting/account-security/account-security": prepareSpeaker,
  "pages/index/audio/setting/setting": prepareSpeaker,
  "pages/index/audio/setting/wifi-setting/wifi-setting": prepareSpeaker,
  "pages/index/audio/sound-effect/sound-effect": prepareSpeaker,
  "pages/index/audio/theme-background/theme-background": prepareSpeaker,
  "pages/index/audio/user-manual/user-manual": prepareSpeaker,
  "pages/index/audio/white-noise/white-noise": prepareSpeaker,
  async "pages/index/comment/comment-detail"() {
    const { songId, userId } = (await getSongDetail(1)).data;
    const { rows } = await commentOperations.song.list(songId, { pageSize: 50 });
    const comment = maxBy(rows, ({ totalReplies }) => totalReplies)!;
    return { commentData: { ...comment, songId, songUserId: userId } satisfies CommentThread };
  },
  "pages/index/panel-params/panel-params": prepareDesign,
  "pages/index/pay-detail/pay-detail": prepareDesign,
  "pages/ostrel/music-list/edit-playlist/edit-detail": async () => ({ inputValue: playlistData().title }),
  "pages/ostrel/music-list/edit-playlist/edit-playlist": async () => ({ playlistData: playlistData() }),
  "pages/ostrel/music-list/music-list": async () => ({ playlistData: playlistData() }),
};
