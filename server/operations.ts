import { announcementOperations } from "./announcements/operations";
import { appStateOperations } from "./appState/operations";
import { chartOperations } from "./charts/operations";
import { cloudDriveOperations } from "./cloudDrive/operations";
import { commentOperations } from "./comments/operations";
import type { Route } from "./core/implement";
import type { Operations } from "./core/operation";
import { deviceOperations } from "./devices/operations";
import { dictionaryOperations } from "./dictionaries/operations";
import { favouriteOperations } from "./favourites/operations";
import { feedOperations } from "./feed/operations";
import { moderationOperations } from "./moderation/operations";
import { mvDraftOperations } from "./mvDrafts/operations";
import { paymentOperations } from "./payment/operations";
import { playHistoryOperations } from "./playHistory/operations";
import { playlistOperations } from "./playlists/operations";
import { pointOperations } from "./points/operations";
import { relationOperations } from "./relations/operations";
import { searchOperations } from "./search/operations";
import { serviceKeyOperations } from "./serviceKeys/operations";
import { sessionOperations } from "./session/operations";
import { songOperations } from "./songs/operations";
import { taskOperations } from "./tasks/operations";
import { userOperations } from "./users/operations";
import { venueOperations } from "./venue/operations";
import { videoOperations } from "./videos/operations";

/** Every operation of the app server, one family a file. */
export const operations: Operations = {
  ...appStateOperations,
  ...announcementOperations,
  ...venueOperations,
  ...serviceKeyOperations,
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

/** Every family that is declared in `api`, in alphabetical order. */
export const routes: Route[] = [
  // One family a line.
  ...deviceOperations,
  ...moderationOperations,
  ...paymentOperations,
  ...pointOperations,
  ...relationOperations,
  ...sessionOperations,
  ...taskOperations,
  ...userOperations,
];
