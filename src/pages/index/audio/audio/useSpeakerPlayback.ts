import { ref } from "vue";
import { SongOperation } from "@api/speaker";
import { usePagePolling } from "@/composables/usePagePolling";
import { hideLoading, showLoading } from "@/kit/dialogs";
import { onPageShow } from "@/kit/usePage";
import { translate } from "@/locale";
import { isRefusal } from "@/request";
import { getBluetoothStatus, switchDeviceSong } from "@/request/speaker";
import { audioStore } from "@/store/audio";
import { guardTaps } from "@/utils/guardTaps";

const POLL_MS = 500;

/** Loads the bound speaker at each show, and follows and controls its playback while the page is shown. */
export function useSpeakerPlayback() {
  const store = audioStore();
  const isPlaying = ref(false);

  async function loadAudioStatus() {
    const { deviceId } = store.deviceInfo;
    if (!deviceId) return;
    try {
      const { data } = await getBluetoothStatus(deviceId);
      if (data?.updated) isPlaying.value = data.playing;
    } catch (error) {
      // Each refusal shows a toast. One is enough for a speaker that has been unbound elsewhere.
      return isRefusal(error);
    }
  }

  const { pollNow } = usePagePolling(loadAudioStatus, POLL_MS, { immediate: false });
  onPageShow(async () => {
    await store.loadBindDevice();
    await pollNow();
  });

  const changePlaying = guardTaps((operation: SongOperation) => {
    if (operation === SongOperation.playOrPause) {
      showLoading(translate("showToast.loading"));
      setTimeout(hideLoading, 1500);
    } else {
      // While it plays, the icon blinks to acknowledge the tap.
      if (isPlaying.value) setTimeout(() => (isPlaying.value = !isPlaying.value), 100);
      isPlaying.value = !isPlaying.value;
    }
    // The request layer shows a failure.
    switchDeviceSong({ deviceId: store.deviceInfo.deviceId, operation }).catch(() => undefined);
  }, 500);

  return { isPlaying, changePlaying };
}
