import { createApp } from "vue";
import { afterFirstScreen } from "@/firstScreen";
import { moveApp } from "@/kit/appLife";
import { onBackPressFirst, switchTab, systemBack } from "@/kit/pages";
import { installAppProcess } from "./appProcess";
import { installFacilities } from "./facilities";
import { bindDesktopInput } from "./input";
import { chooseLanguage } from "./language";
import { openAddress } from "./openAddress";
import { applyAddress, copyToPhone, phone, savePhoneOnChange } from "./phone";
import { installPlugins, loadDevices } from "./plugins";
import { logInAs, setControls } from "./server";
import { dismissQuestion } from "./systemSheet";

/** Simulates the phone in a browser. The panel and the system dialogs load after the app has started. */
function installSimulator() {
  savePhoneOnChange();
  const address = new URL(location.href);
  applyAddress(address.searchParams);
  chooseLanguage(address.searchParams.has("language"));
  // Else a reload would undo a language that is chosen later, and open the link again.
  address.searchParams.delete("language");
  address.searchParams.delete("link");
  history.replaceState(null, "", address);
  installFacilities();
  installAppProcess();
  installPlugins();
  onBackPressFirst(() => dismissQuestion());
  bindDesktopInput(document.getElementById("phone")!);
  // For the console and for end-to-end tests.
  Object.assign(globalThis, {
    phone: {
      state: phone,
      openPage: openAddress,
      switchTab,
      systemBack,
      moveApp,
      logInAs,
      setControls,
      copy: copyToPhone,
      devices: loadDevices,
    },
  });
  void mountSystemLayer();
}

async function mountSystemLayer() {
  await afterFirstScreen();
  const { default: SystemLayer } = await import("./SystemLayer.vue");
  createApp(SystemLayer).mount("#system");
}

installSimulator();
