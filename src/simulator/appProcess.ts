import { sum } from "es-toolkit";
import { createApp } from "vue";
import ClosedScreen from "@/kit/ClosedScreen.vue";
import { moveApp, whenInFront } from "@/kit/appLife";
import { appProcess } from "@/kit/appProcess";
import { removeFile, temporaryFiles } from "@/kit/files";
import { appLogoPath } from "@/utils/pictures";

/** The address of a page whose app has quit; it outlives the reload that ends the app. */
const quitMark = "#closed";

/** The cache holds the temporary files, and the pictures and sound that have been loaded. */
export function installAppProcess() {
  if (location.hash === quitMark) showHomeScreen();

  const loadedBytes = new Map<string, number>();
  new PerformanceObserver((loads) => {
    for (const { name, encodedBodySize } of loads.getEntries() as PerformanceResourceTiming[]) {
      if (/\/(media|static)\//.test(name) && encodedBodySize) loadedBytes.set(name, encodedBodySize);
    }
  }).observe({ type: "resource" });

  appProcess.install({
    cacheSize: async () => sum([...loadedBytes.values(), ...temporaryFiles().map(({ size }) => size)]),
    async clearCache() {
      loadedBytes.clear();
      await Promise.all(temporaryFiles().map(({ path }) => removeFile(path)));
    },
    quit() {
      history.replaceState(null, "", quitMark);
      location.reload();
    },
  });
}

/** After the app has quit, the phone shows its icon until the user opens it again. */
function showHomeScreen() {
  history.replaceState(null, "", location.pathname + location.search);
  moveApp(false);
  const homeScreen = createApp(ClosedScreen, { name: "VornelMusic", icon: appLogoPath });
  homeScreen.mount("#screen");
  whenInFront(() => homeScreen.unmount());
}
