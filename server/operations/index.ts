import type { Operations } from "../operation";
import { announcementOperations } from "./announcements";
import { appStateOperations } from "./appState";
import { chartOperations } from "./charts";
import { cloudDriveOperations } from "./cloudDrive";
import { commentOperations } from "./comments";
import { dictionaryOperations } from "./dictionaries";
import { favouriteOperations } from "./favourites";
import { feedOperations } from "./feed";
import { moderationOperations } from "./moderation";
import { mvDraftOperations } from "./mvDrafts";
import { paymentOperations } from "./payment";
import { playHistoryOperations } from "./playHistory";
import { playlistOperations } from "./playlists";
import { pointPackageOperations } from "./pointPackages";
import { pointOperations } from "./points";
import { profileOperations } from "./profile";
import { relationOperations } from "./relations";
import { searchOperations } from "./search";
import { serviceKeyOperations } from "./serviceKeys";
import { sessionOperations } from "./session";
import { songOperations } from "./songs";
import { taskOperations } from "./tasks";
import { venueOperations } from "./venue";
import { videoOperations } from "./videos";

/** Every operation of the app server, one family a file. */
export const operations: Operations = {
  ...sessionOperations,
  ...profileOperations,
  ...pointOperations,
  ...pointPackageOperations,
  ...paymentOperations,
  ...taskOperations,
  ...relationOperations,
  ...appStateOperations,
  ...announcementOperations,
  ...venueOperations,
  ...serviceKeyOperations,
  ...moderationOperations,
  ...songOperations,
  ...dictionaryOperations,
  ...favouriteOperations,
  ...playHistoryOperations,
  ...playlistOperations,
  ...feedOperations,
  ...chartOperations,
  ...searchOperations,
  ...videoOperations,
  ...commentOperations,
  ...mvDraftOperations,
  ...cloudDriveOperations,
};
