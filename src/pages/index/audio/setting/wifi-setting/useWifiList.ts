/*
 * Scans for Wi-Fi networks and offers them as a list without nameless or repeated entries; a
 * failed scan leaves the former list.
 */
import { uniqBy } from "es-toolkit";
import { onScopeDispose, ref } from "vue";
import { showToast } from "@/kit/dialogs";
import { type WifiNetwork, wifi } from "@/kit/wifi";
import { translate } from "@/locale";

const strength = (network: WifiNetwork) => network.signalStrength ?? 0;

/** The first entry of each name, strongest first. */
function listNetworks(scanned: WifiNetwork[]) {
  const named = scanned.filter(({ SSID }) => SSID);
  // Duplicates go before the sort, so a name seen at 40 and then at 70 ranks by 40.
  return uniqBy(named, ({ SSID }) => SSID).sort((a, b) => strength(b) - strength(a));
}

export function useWifiList() {
  const wifiList = ref<WifiNetwork[]>([]);
  const loading = ref(false);
  let hasLeft = false;
  onScopeDispose(() => (hasLeft = true));

  async function refreshWifiList() {
    // A call during a scan returns at once, without waiting for that scan.
    if (loading.value) return;
    loading.value = true;
    try {
      wifiList.value = listNetworks(await wifi.use().scan());
    } catch {
      // After the page is left, the message would appear over another one.
      if (!hasLeft) showToast(translate("other.noWifiFound"));
    }
    loading.value = false;
  }

  return { wifiList, loading, refreshWifiList };
}
