/*
 * Builds the actions of a song's menu from its favourite state, the kind of list it is in and
 * whether sharing is offered. Labels and icons vary with the state but keys don't, so a caller can
 * act on the key alone.
 */
import { translate } from "@/locale";
import type { MusicInfo } from "@api/songs";
import { offersSharing } from "@/services/shares/appShareCard";
import type { SheetEntry } from "../action-sheet/sheetEntry";

export type SongMenuKey = "collection" | "next" | "addPlaylist" | "share" | "detele" | "download" | "status";

const publicStatus = 20;
/**
 * Other kinds of list, including the default empty one, get no delete entry.
 */
const listsThatDelete = ["create", "history", "playlist"];

/**
 * A song without a status counts as private, so its menu offers to make it public.
 */
export const isPublic = ({ status }: MusicInfo) => status === publicStatus;

/** What can be done with a song of a kind of list, in the order of display. */
export function songMenuEntries(song: MusicInfo, isCollection: boolean, listType = ""): SheetEntry<SongMenuKey>[] {
  const favorite: SheetEntry<SongMenuKey> = isCollection
    ? { key: "collection", label: translate("other.unfav"), icon: "heart-filled", tone: "on" }
    : { key: "collection", label: translate("music.addToPlaylist"), icon: "heart" };
  const entries: (SheetEntry<SongMenuKey> | false)[] = [
    favorite,
    { key: "next", label: translate("music.playNext"), icon: "play-next" },
    { key: "addPlaylist", label: translate("other.addPlaylist"), icon: "add-to-list" },
    offersSharing() && { key: "share", label: translate("showToast.share"), icon: "share" },
    listsThatDelete.includes(listType) && { key: "detele", label: translate("showToast.delete"), icon: "trash" },
    { key: "download", label: translate("other.downloadAudio"), icon: "download" },
    listType === "create" && {
      key: "status",
      label: translate(isPublic(song) ? "other.setPrivate" : "other.setPublic"),
      icon: isPublic(song) ? "eye-off" : "eye",
    },
  ];
  // Entries whose condition failed are `false` here; dropping them keeps the display order of the
  // rest.
  return entries.filter((entry) => entry !== false);
}
