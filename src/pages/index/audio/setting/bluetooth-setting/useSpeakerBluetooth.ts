/*
 * Keeps the speaker's own Bluetooth name and the name of its connected device in step with storage
 * and with the speaker's echoes. An echo passes through `applyEcho`, which writes ref and storage
 * together; when the echo fails, the stored names fill the refs instead. `rename` and `disconnect`
 * both go through `save`, and change the local names only after it returned true. `maySend` turns
 * them away while a save or a sync is under way.
 */
import { ref } from "vue";
import type { BluetoothEcho } from "@api/speakerModules";
import { useSpeakerModule } from "@/composables/useSpeakerModule";
import { showToast, withLoading } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";
import { postBluetoothSetting } from "@/request/speaker";
import { storage } from "@/storage";

/** In UTF-16 code units. */
export const MAX_NAME_LENGTH = 10;

/** The speaker's Bluetooth name and the device connected to it. Both are stored, and stand in when the speaker can't be read. */
export function useSpeakerBluetooth() {
  const bluetoothName = ref("");
  const connectedName = ref("");
  let savingName = false;

  function keepName(name: string) {
    bluetoothName.value = name;
    storage.set("audio_bluetooth_name", name);
  }

  function keepConnectedName(name: string) {
    connectedName.value = name;
    if (name) storage.set("audio_bluetooth_connected_name", name);
    else storage.remove("audio_bluetooth_connected_name");
  }

  function applyEcho(echo: BluetoothEcho) {
    // `??` passes over only null and undefined, so an empty `name` ends the search. The empty
    // result is then ignored and the old name stays.
    const name = String(echo.name ?? echo.bluetoothName ?? echo.deviceName ?? "");
    const connected = echo.activeDeviceName ?? echo.connectedName ?? echo.connectedDeviceName ?? null;
    if (name) keepName(name);
    // An empty string is an answer too: nothing is connected, and the stored name is removed.
    // Without any of the three fields the last known device stays.
    if (connected !== null) keepConnectedName(String(connected));
  }

  const speaker = useSpeakerModule({
    tag: "bluetooth-setting",
    module: "Bluetooth",
    applyEcho,
    onEchoFailure() {
      bluetoothName.value = storage.get("audio_bluetooth_name") || bluetoothName.value;
      connectedName.value = storage.get("audio_bluetooth_connected_name") || connectedName.value;
    },
  });
  const send = speaker.commandSender("command");
  const maySend = () => speaker.ensureDeviceBound() && !savingName && !speaker.syncingFromDevice.value;

  async function save(fields: { name: string; activeDeviceName: string; deleteDevice: boolean }, success: MessageKey) {
    // Set before the first await, so that a second tap is already turned away by `maySend`.
    savingName = true;
    const { ok, isLatest } = await withLoading(translate("showToast.loading"), () =>
      send((deviceId) => postBluetoothSetting({ deviceId, ...fields })),
    );
    savingName = false;
    // The names are stored, and must not reach the next user.
    if (!ok || !isLatest) return false;
    // Not awaited: the caller gets its answer without waiting for the new echo.
    void speaker.fetchModuleEcho();
    showToast(translate(success));
    return true;
  }

  /** True when the speaker has this name now. */
  async function rename(text: string) {
    const name = text.trim();
    // Measured after trimming. An emoji of two code units counts twice, so five of them fit and a
    // sixth is refused.
    if (!name || name.length > MAX_NAME_LENGTH) {
      showToast(translate(name ? "other.bluetoothNameMaxLength" : "other.enterBluetoothName"));
      return false;
    }
    if (!maySend()) return false;
    if (name === bluetoothName.value) return true;
    // `bluetoothName` still holds the old name here, because `keepName` runs only after the
    // command succeeded.
    const ok = await save({ name, activeDeviceName: bluetoothName.value, deleteDevice: false }, "other.bluetoothNameUpdated");
    if (ok) keepName(name);
    return ok;
  }

  async function disconnect() {
    if (!connectedName.value || !maySend()) return;
    const ok = await save({ name: "", activeDeviceName: connectedName.value, deleteDevice: true }, "other.disconnectSuccess");
    if (ok) keepConnectedName("");
  }

  async function refreshBluetooth() {
    if (await speaker.loadModuleState()) showToast(translate("showToast.refreshSuccess"));
  }

  return { bluetoothName, connectedName, rename, disconnect, refreshBluetooth };
}
