import { dacs } from "./dacs";
import { headsets } from "./headsets";

/** Every simulated device. The panel and end-to-end tests read and change them in place. */
export const devices = { ...headsets, ...dacs };

export type Devices = typeof devices;
