import { defineStore } from "pinia";
import { createCommands } from "./commands";
import { createConnection } from "./connection";
import { createLink } from "./link";
import { createReports } from "./reports";
import { createSession } from "./session";
import { createState } from "./state";
import { createSystemChecks } from "./systemChecks";

/** The R.U.V Desmaq headset. The app scans for it and connects to the strongest one; its EQ lives here, not on the server. */
export const ruvDesmaqDeviceStore = defineStore("ruv-desmaq-device", () => {
  const state = createState();
  const session = createSession(state);
  const reports = createReports(state);
  const link = createLink(state, session, reports);
  return {
    ...state,
    ...createConnection(state, session, reports, link),
    ...createCommands(state, session, link),
    ...createSystemChecks(session),
    getBatteryLevel: reports.getBatteryLevel,
  };
});
