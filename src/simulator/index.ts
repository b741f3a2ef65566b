import { createApp } from "vue";
import { moveApp } from "@/kit/appLife";
import { onBackPressFirst, openPage, switchTab, systemBack } from "@/kit/pages";
import { installAppProcess } from "./appProcess";
import { installFacilities } from "./facilities";
import { applyAddress, copyToPhone, keepPhone, phone } from "./phone";
import { installPlugins, loadDevices } from "./plugins";
import { logInAs, setControls } from "./server";
import { dismissQuestion } from "./systemSheet";
import { turnMouseIntoTouch } from "./touch";

/** Stands in for the phone that a browser isn't. The panel follows when the app has started. */
function installSimulator() {
  applyAddress(location.search);
  keepPhone();
  installFacilities();
  installAppProcess();
  installPlugins();
  onBackPressFirst(() => dismissQuestion());
  bindBack();
  turnMouseIntoTouch(document.getElementById("phone")!);
  // For the console and for checks in a browser.
  Object.assign(globalThis, {
    phone: { state: phone, openPage, switchTab, systemBack, moveApp, logInAs, setControls, copy: copyToPhone, devices: loadDevices },
  });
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

installSimulator();
