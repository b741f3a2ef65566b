import { type Ref, watch } from "vue";

/** The connection status of every device store. Only the R.U.V Desmaq ever reports `failed`. */
export const ConnectStatus = { notConnected: 1, connecting: 2, connected: 3, failed: 4 } as const;
export type ConnectStatus = (typeof ConnectStatus)[keyof typeof ConnectStatus];

/**
 * Runs at each new connection. A store then reads what the device can tell. Of the rest it sends only what the user has chosen
 * in this run of the app, never a default.
 */
export function onConnected(status: Ref<ConnectStatus>, work: () => void) {
  const follow = (now: ConnectStatus) => {
    if (now === ConnectStatus.connected) work();
  };
  watch(status, follow, { flush: "sync" });
}

/** What "deviceDisconnected" carries for each family. */
export const DISCONNECT_CODES = { mossane: 1, olbrin: 2, zantu: 3, tiravo: 4, "pendrel-fulmix": 5, "ruv-desmaq": 6 } as const;
