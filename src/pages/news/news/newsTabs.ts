import { type NewsItem, projectTypes, topicTypes } from "@api/news";
import { type MessageKey, translate } from "@/locale";
import type { NewsSource } from "@/store/news";
import { assetUrl } from "../parts/assetUrl";
import { dateText, labelled, participation, remainingTime } from "./cardTexts";

/** A kind of tab: where its rows come from, and what its cards show. */
export interface NewsTab extends NewsSource {
  /** The field that is preferred to `coverImg`. */
  cover?: "coverUrl" | "thumbnail";
  showsStatus?: boolean;
  showsDescription?: boolean;
  showsProgress?: boolean;
  /** The small lines below the title. */
  lines?: (item: NewsItem) => string[];
  /** Drawn as a button; a tap on it is a tap on the card. */
  action?: MessageKey;
  /** A refresh leaves its paging and its scroll position alone. */
  keepsPlace?: boolean;
}

const dates = (item: NewsItem) => [dateText(item)];

const newsTabs: NewsTab[] = [
  { key: "ExhibitionTab", list: "topics", type: topicTypes.exhibition, keepsPlace: true },
  { key: "GiftBoxTab", list: "topics", type: topicTypes.giftBox },
  { key: "ContestTab", list: "topics", type: topicTypes.contest, showsStatus: true, showsDescription: true, lines: dates },
  { key: "salonTab", list: "topics", type: topicTypes.salon, showsStatus: true, lines: dates, action: "news.signUpNow" },
  {
    key: "customTab",
    list: "topics",
    type: topicTypes.custom,
    lines: ({ createdTime }) => ["@Vornel", labelled("news.publishTime", dateText({ createdTime }))],
  },
  { key: "AuthorizationTab", list: "topics", type: topicTypes.authorization, cover: "thumbnail", showsStatus: true, lines: dates },
  {
    key: "TenderTab",
    list: "projects",
    type: projectTypes.tender,
    cover: "thumbnail",
    showsStatus: true,
    showsProgress: true,
    lines: (item) => [labelled("news.biddingProgress", `${participation(item)}%`), translate("news.timeRemaining") + remainingTime(item)],
    action: "news.bidNow",
  },
  {
    key: "charityTab",
    list: "topics",
    type: topicTypes.charity,
    showsStatus: true,
    lines: (item) => [labelled("other.eventTime", dateText(item))],
  },
];

/** Crowdfunding has no list, nor has a type that the app doesn't know. */
export const findTab = (typeValue: string) => newsTabs.find(({ type }) => String(type) === String(typeValue));

/** The address of a card's picture; nothing when the card has none. */
export function coverOf(item: NewsItem, { list, cover = "coverUrl" }: NewsTab): string | undefined {
  const hasCover = item.coverImg || (list === "projects" ? item.thumbnail : item.coverUrl);
  if (!hasCover) return undefined;
  const address = item[cover] || item.coverImg;
  return address ? assetUrl(address) : "/static/default-exhibition.jpg";
}
