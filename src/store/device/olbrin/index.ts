import { defineStore } from "pinia";
import { createCommands } from "./commands";
import { createConnection } from "./connection";
import { createReads } from "./reads";
import { createState } from "./state";

/** The Olbrin earbuds. Pages read the state and call the actions; only the store talks to the plugin. */
export const olbrinDeviceStore = defineStore("ostrel_olb", () => {
  const state = createState();
  const reads = createReads(state);
  const connection = createConnection(state, reads);
  return { ...state, ...reads, ...connection, ...createCommands(state, connection.resetState) };
});
