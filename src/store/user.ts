import { defineStore } from "pinia";
import { reactive, ref } from "vue";
import type { Rows } from "@api/operation";
import type { Fan, TargetUser } from "@api/relations";
import { shareSheet } from "@/kit/share";
import { translate } from "@/locale";
import { updatePreference } from "@/request/feed";
import { onUserChange } from "./session";

export interface FollowedUser extends TargetUser {
  /** False after an unfollow in this list. */
  isFollow?: boolean;
}

interface ShareRequest {
  title: string;
  image?: string;
  /** The page that the receiver opens. */
  href: string;
  /** Only for a song. */
  songId?: number | string;
  /** False leaves out the system's own share menu. */
  offersSystemShare?: boolean;
}

const emptyList = <Row>(): Rows<Row> => ({ rows: [], total: 0 });

/** What the app knows of its user beyond the session: country, relations and the share sheet. */
export const userStore = defineStore("userStore", () => {
  const countryCodeValue = ref("+86");
  /** "CN" enables the shop tab and the other entries that exist in China only. */
  const userIpCountry = ref("CN");
  const followsInfo = reactive(emptyList<FollowedUser>());
  const fansInfo = reactive(emptyList<Fan>());
  const blackInfo = reactive(emptyList<TargetUser>());
  /** The app was opened through an NFC link in this run. */
  const isNfc = ref(false);
  const sharesShown = ref(false);

  onUserChange(() => {
    for (const list of [followsInfo, fansInfo, blackInfo]) Object.assign(list, emptyList());
  });

  /** Whoever is unfollowed keeps their row, so that a second tap follows again. */
  function markFollowed(person: TargetUser, isFollow: boolean) {
    const row = followsInfo.rows.find(({ targetUserId }) => targetUserId === person.targetUserId);
    if (row) row.isFollow = isFollow;
    else if (isFollow) followsInfo.rows.unshift({ ...person, isFollow });
    followsInfo.total += isFollow ? 1 : -1;
  }

  function markBlocked(person: TargetUser, isBlack: boolean) {
    const others = blackInfo.rows.filter(({ targetUserId }) => targetUserId !== person.targetUserId);
    const rows = isBlack ? [person, ...others] : others;
    blackInfo.total += rows.length - blackInfo.rows.length;
    blackInfo.rows = rows;
  }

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
    blackInfo,
    markFollowed,
    markBlocked,
    isNfc,
    shares,
    getSharesShow: () => sharesShown.value,
    closeShares,
  };
});
