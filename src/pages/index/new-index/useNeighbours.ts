import { reactive, watch } from "vue";
import { addressOf } from "@/kit/files";
import { prepareMedia } from "@/kit/prepareMedia";
import { downloadFile } from "@/kit/transfer";
import { globalStore } from "@/store/global";
import { coverOf } from "./rowActions";

/** Preloads through an <img>, which also works where CORS blocks a download. */
async function loadPicture(address: string): Promise<string> {
  const picture = new Image();
  picture.src = address;
  return picture.decode().then(
    () => address,
    () => "",
  );
}

/** Downloads a picture. Returns a URL that an <img> shows at once, or "" on failure. */
async function preloadCoverFile(address: string): Promise<string> {
  if (!/^https?:/i.test(address)) return address;
  const { path } = await downloadFile({ url: address }).catch(() => ({ path: "" }));
  return path ? addressOf(path) : loadPicture(address);
}

/** Preloads the covers and media of the rows next to the one on screen. */
export function useNeighbours() {
  const store = globalStore();
  /** By address: the local URL, null while it loads, false if it failed. */
  const imageLoadedMap = reactive(new Map<string, string | null | false>());
  const neighbour = (step: number) => store.homeList[store.swiperCurrent + step];

  async function ensureCoverPreloaded(address: string) {
    if (!address || imageLoadedMap.has(address)) return;
    imageLoadedMap.set(address, null);
    imageLoadedMap.set(address, (await preloadCoverFile(address)) || false);
  }

  // The current row first, then the next, then the previous.
  const covers = () => [0, 1, -1].map(neighbour).map((row) => (row ? coverOf(row) : ""));
  watch(covers, (addresses) => addresses.forEach(ensureCoverPreloaded), { immediate: true });

  // Preload the next row's media only after the current track has loaded.
  const next = () => (store.loading ? undefined : neighbour(1));
  watch(next, (row) => {
    if (row?.song?.fileUrl) prepareMedia(row.song.fileUrl, "track");
    else if (row?.video) prepareMedia(row.video.mvFile, "film");
  });

  return imageLoadedMap;
}
