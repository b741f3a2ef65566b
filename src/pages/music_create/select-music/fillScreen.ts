import { watch } from "vue";
import type { PagedList } from "@/composables/usePagedList";

/** More than a screen shows. */
const leastSongs = 20;

/** Loads on until there are enough songs: a list too short to scroll never reaches its end. */
export function fillScreen({ page, getList }: Pick<PagedList<unknown>, "page" | "getList">, countSongs: () => number) {
  watch(
    () => page.more,
    (more) => {
      if (more === "loadmore" && countSongs() < leastSongs) void getList();
    },
  );
}
