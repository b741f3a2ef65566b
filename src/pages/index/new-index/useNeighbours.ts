import { reactive, watch } from "vue";
import { addressOf } from "@/kit/files";
import { prepareMedia } from "@/kit/prepareMedia";
import { downloadFile } from "@/kit/transfer";
import { globalStore } from "@/store/global";
import { coverOf } from "./rowActions";

/** Lets the browser fetch a picture by itself, as it may where a page isn't allowed to read the file. */
async function loadPicture(address: string): Promise<string> {
  const picture = new Image();
  picture.src = address;
  return picture.decode().then(
    () => address,
    () => "",
  );
}

/** Fetches a picture to the phone. Answers with what an <img> shows at once, or with nothing when it can't be had. */
async function preloadCoverFile(address: string): Promise<string> {
  if (!/^https?:/i.test(address)) return address;
  const { path } = await downloadFile({ url: address }).catch(() => ({ path: "" }));
  return path ? addressOf(path) : loadPicture(address);
}

/** Has the rows beside the one on screen ready before a finger brings them in. */
export function useNeighbours() {
  const store = globalStore();
  /** By address: the picture on the phone, null while it is fetched, false when it can't be had. */
  const imageLoadedMap = reactive(new Map<string, string | null | false>());
  const neighbour = (step: number) => store.homeList[store.swiperCurrent + step];

  async function ensureCoverPreloaded(address: string) {
    if (!address || imageLoadedMap.has(address)) return;
    imageLoadedMap.set(address, null);
    imageLoadedMap.set(address, (await preloadCoverFile(address)) || false);
  }

  // What is seen first is fetched first.
  const covers = () => [0, 1, -1].map(neighbour).map((row) => (row ? coverOf(row) : ""));
  watch(covers, (addresses) => addresses.forEach(ensureCoverPreloaded), { immediate: true });

  // What is on screen comes before what follows.
  const next = () => (store.loading ? undefined : neighbour(1));
  watch(next, (row) => {
    if (row?.song?.fileUrl) prepareMedia(row.song.fileUrl, "track");
    else if (row?.video) prepareMedia(row.video.mvFile, "film");
  });

  return imageLoadedMap;
}
