import type { Operations } from "../operation";
import { announcements } from "./announcements";
import { appState } from "./appState";
import { chartOperations } from "./charts";
import { cloudDrive } from "./cloudDrive";
import { commentOperations } from "./comments";
import { dictionaries } from "./dictionaries";
import { favouriteOperations } from "./favourites";
import { feed } from "./feed";
import { moderation } from "./moderation";
import { mvDrafts } from "./mvDrafts";
import { payment } from "./payment";
import { playHistory } from "./playHistory";
import { playlistOperations } from "./playlists";
import { pointPackages } from "./pointPackages";
import { points } from "./points";
import { profile } from "./profile";
import { relations } from "./relations";
import { searchOperations } from "./search";
import { session } from "./session";
import { songOperations } from "./songs";
import { taskOperations } from "./tasks";
import { venue } from "./venue";
import { videoOperations } from "./videos";

/** Every operation of the app server, one family a file. */
export const operations: Operations = {
  ...session,
  ...profile,
  ...points,
  ...pointPackages,
  ...payment,
  ...taskOperations,
  ...relations,
  ...appState,
  ...announcements,
  ...venue,
  ...moderation,
  ...songOperations,
  ...dictionaries,
  ...favouriteOperations,
  ...playHistory,
  ...playlistOperations,
  ...feed,
  ...chartOperations,
  ...searchOperations,
  ...videoOperations,
  ...commentOperations,
  ...mvDrafts,
  ...cloudDrive,
};
