import type { Operations } from "../operation";
import { appState } from "./appState";
import { chartOperations } from "./charts";
import { dictionaries } from "./dictionaries";
import { favouriteOperations } from "./favourites";
import { feed } from "./feed";
import { playHistory } from "./playHistory";
import { playlistOperations } from "./playlists";
import { points } from "./points";
import { profile } from "./profile";
import { relations } from "./relations";
import { searchOperations } from "./search";
import { session } from "./session";
import { songOperations } from "./songs";
import { videoOperations } from "./videos";

/** Every operation of the app server, one family a file. */
export const operations: Operations = {
  ...session,
  ...profile,
  ...points,
  ...relations,
  ...appState,
  ...songOperations,
  ...dictionaries,
  ...favouriteOperations,
  ...playHistory,
  ...playlistOperations,
  ...feed,
  ...chartOperations,
  ...searchOperations,
  ...videoOperations,
};
