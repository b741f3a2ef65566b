import { defineStore } from "pinia";
import { reactive, ref } from "vue";
import type { PageState } from "@api/operation";
import type { Fan, TargetUser } from "@api/relations";
import { shareSheet } from "@/kit/share";
import { translate } from "@/locale";
import { updatePreference } from "@/request/feed";

/** The holder of one paged list of users. */
interface PagedListState<Row> {
  /** The list's path on the server; its page sets it. */
  action: string;
  loading: boolean;
  total: number;
  rows: Row[];
  page: PageState;
}

export interface FollowedUser extends TargetUser {
  /** False after an unfollow in this list. */
  isFollow?: boolean;
  isBlack?: boolean;
}

interface ShareRequest {
  title: string;
  image: string;
  /** The page that the receiver opens. */
  href: string;
  /** Only for a song. */
  songId?: number | string;
  /** False leaves out the system's own share menu. */
  offersSystemShare?: boolean;
}

const emptyList = <Row>(): PagedListState<Row> => ({
  action: "",
  loading: true,
  total: 0,
  rows: [],
  page: { pageNum: 1, pageSize: 10, more: "loadmore" },
});

/** What the app knows of its user beyond the session: country, relations and the share sheet. */
export const userStore = defineStore("userStore", () => {
  const countryCodeValue = ref("+86");
  /** "CN" enables the shop tab and the other entries that exist in China only. */
  const userIpCountry = ref("CN");
  const followsInfo = reactive(emptyList<FollowedUser>());
  const fansInfo = reactive(emptyList<Fan>());
  /** The app was opened through an NFC link in this run. */
  const isNfc = ref(false);
  const blackInfo = reactive(emptyList<FollowedUser>());
  const sharesShown = ref(false);

  /** Opens the share sheet. Returns whether the user chose a target. */
  async function shares({ title, image, href, songId, offersSystemShare = true }: ShareRequest): Promise<boolean> {
    sharesShown.value = true;
    const choice = await shareSheet.use().show({
      content: { type: 0, href, title, image, summary: `${translate("showToast.clickForDetails")}（VornelMusic）` },
      targets: [
        { label: translate("order.weChatFriend"), icon: "messages", provider: "weixin", scene: "WXSceneSession" },
        { label: translate("order.weChatMoments"), icon: "moments", provider: "weixin", scene: "WXSceneTimeline" },
        ...(offersSystemShare ? [{ label: translate("order.more"), icon: "more", provider: "system" } as const] : []),
      ],
      cancelText: translate("order.cancelShare"),
    });
    const isShared = choice >= 0 && sharesShown.value;
    if (isShared && songId) {
      updatePreference({ songId, behaviorType: "SHARE" }).catch(() => console.info("[share] the preference was not recorded"));
    }
    sharesShown.value = false;
    return isShared;
  }

  function closeShares() {
    sharesShown.value = false;
    shareSheet.use().hide();
  }

  return {
    countryCodeValue,
    userIpCountry,
    followsInfo,
    fansInfo,
    isNfc,
    blackInfo,
    shares,
    getSharesShow: () => sharesShown.value,
    closeShares,
  };
});
