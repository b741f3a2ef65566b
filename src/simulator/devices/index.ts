import { dacs } from "./dacs";
import { desmaqs } from "./desmaq";
import { olbrin } from "./earbuds";
import { headsets } from "./headsets";
import { zantu } from "./zantu";

/** Every simulated device. The panel and end-to-end tests read and change them in place. */
export const devices = { ...headsets, olbrin, ...desmaqs, zantu, ...dacs };

export type Devices = typeof devices;
