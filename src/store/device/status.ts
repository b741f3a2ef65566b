/** The connection status of every device store. Only the R.U.V Desmaq ever reports `failed`. */
export const ConnectStatus = { notConnected: 1, connecting: 2, connected: 3, failed: 4 } as const;
export type ConnectStatus = (typeof ConnectStatus)[keyof typeof ConnectStatus];

/** What "deviceDisconnected" carries for each family. */
export const DISCONNECT_CODES = { mossane: 1, olbrin: 2, zantu: 3, tiravo: 4, "pendrel-fulmix": 5, "ruv-desmaq": 6 } as const;
