import { hideLoading, showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { ConnectStatus } from "../status";
import type { HeadsetFamily } from "./families";
import type { Link } from "./link";
import type { HeadsetState } from "./state";

const connectRetries = 3;

const foundDevice = (name: string) => ({ id: `${name}_${Date.now()}_${Math.random().toString(36).slice(2, 7)}`, name, deviceId: name });

/** The way to a connection on iOS, where the user picks the headset by its name. */
export function createSearch(family: HeadsetFamily, state: HeadsetState, link: Link, initPlugin: () => void) {
  const { bluetoothPlugin, isInited, connectStatus, connectRetryCount, deviceList } = state;

  /** A search that finds nothing leaves the list as it was. */
  function searchDevices() {
    bluetoothPlugin.value?.searchDevices(({ success, data }) => {
      if (success && data?.length) deviceList.value = data.map(foundDevice);
    });
  }

  function refreshState() {
    bluetoothPlugin.value?.getConnectionState(({ data }) => {
      if (!data?.connected) {
        // The link broke right after the search list's connection: no read follows that would end its mask.
        if (state.isConnectingFromSearch.value) hideLoading();
        return;
      }
      // A command that was sent too early may have cleared it.
      isInited.value = true;
      if (family.showsInfoLoading) connectStatus.value = ConnectStatus.connected;
      link.getInfo();
    });
  }

  function giveUp() {
    connectRetryCount.value = 0;
    connectStatus.value = ConnectStatus.notConnected;
    showToast(translate("other.connectionFailed"));
  }

  function connectToDevice(name: string) {
    if (family.initsBeforeConnectByName) initPlugin();
    if (!bluetoothPlugin.value) return giveUp();
    bluetoothPlugin.value.connectByName({ deviceName: name }, ({ success }) => {
      if (success) {
        connectRetryCount.value = 0;
        refreshState();
      } else if (connectRetryCount.value < connectRetries) {
        connectRetryCount.value += 1;
        setTimeout(() => connectToDevice(name), connectRetryCount.value * 1000);
      } else giveUp();
    });
  }

  return { searchDevices, refreshState, connectToDevice };
}
