import { createBatteryPoll } from "./batteryPoll";
import { createCommands } from "./commands";
import { createConnection } from "./connection";
import type { HeadsetFamily } from "./families";
import { updateGestureValues } from "./gestures";
import { createLink } from "./link";
import { createState } from "./state";

/**
 * The state and the actions of one headset family. Pages never call the plugin: they read the state and call
 * the actions, and every outcome comes back as a change of state, a toast, a dialog or an event.
 */
export function createHeadset(family: HeadsetFamily) {
  const state = createState(family);
  const battery = createBatteryPoll(family, state);
  const link = createLink(family, state, battery);
  return {
    ...state,
    ...battery,
    ...createConnection(family, state, link),
    ...createCommands(family, state, link),
    getInfo: link.getInfo,
    resetState: link.resetState,
    updateGestureValues,
    disconnectCode: family.disconnectCode,
    connectSuccessEvent: family.connectSuccessEvent,
  };
}
