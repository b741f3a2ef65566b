const pollInterval = 60_000;

/** Reads a device's battery once a minute. The first tick without a connection ends the poll. */
export function pollBattery(isConnected: () => boolean, read: () => void) {
  let batteryPollTimer: ReturnType<typeof setInterval> | undefined;

  const stopBatteryPolling = () => clearInterval(batteryPollTimer);

  function startBatteryPolling() {
    stopBatteryPolling();
    if (isConnected()) batteryPollTimer = setInterval(getBatteryLevel, pollInterval);
  }

  function getBatteryLevel() {
    if (!isConnected()) return stopBatteryPolling();
    try {
      read();
    } catch (error) {
      console.warn("[device] the battery could not be read", error);
    }
  }

  return { startBatteryPolling, stopBatteryPolling, getBatteryLevel };
}
