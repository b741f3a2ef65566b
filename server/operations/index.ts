import type { Operations } from "../operation";
import { appState } from "./appState";
import { relations } from "./relations";
import { session } from "./session";

/** Every operation of the app server, one family a file. */
export const operations: Operations = { ...session, ...relations, ...appState };
