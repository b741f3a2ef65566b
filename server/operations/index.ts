import type { Operations } from "../operation";
import { appState } from "./appState";
import { points } from "./points";
import { profile } from "./profile";
import { relations } from "./relations";
import { session } from "./session";

/** Every operation of the app server, one family a file. */
export const operations: Operations = { ...session, ...profile, ...points, ...relations, ...appState };
