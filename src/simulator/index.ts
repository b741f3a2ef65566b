import { createApp } from "vue";
import { onBackPressFirst, systemBack } from "@/kit/pages";
import { installFacilities } from "./facilities";
import { applyAddress, keepPhone } from "./phone";
import { dismissQuestion } from "./systemSheet";

/** Stands in for the phone that a browser isn't. The panel follows when the app has started. */
export function installSimulator() {
  applyAddress(location.search);
  keepPhone();
  installFacilities();
  onBackPressFirst(dismissQuestion);
  bindBack();
  setTimeout(async () => {
    const { default: SystemLayer } = await import("./SystemLayer.vue");
    createApp(SystemLayer).mount("#system");
  }, 400);
}

/** The browser's Back and Escape are the phone's back press. */
function bindBack() {
  history.pushState(null, "");
  addEventListener("popstate", () => {
    history.pushState(null, "");
    systemBack();
  });
  addEventListener("keydown", (event) => {
    if (event.key === "Escape") systemBack();
  });
}
