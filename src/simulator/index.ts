import { createApp } from "vue";
import { afterFirstScreen } from "@/firstScreen";
import { onBackPressFirst } from "@/kit/pages";
import { installAppProcess } from "./appProcess";
import { installFacilities } from "./facilities";
import { handle } from "./handle";
import { bindDesktopInput } from "./input";
import { chooseLanguage } from "./language";
import { applyAddress, savePhoneOnChange } from "./phone";
import { installPlugins } from "./plugins";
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
  Object.assign(globalThis, { phone: handle });
  void mountSystemLayer();
}

async function mountSystemLayer() {
  await afterFirstScreen();
  const { default: SystemLayer } = await import("./SystemLayer.vue");
  createApp(SystemLayer).mount("#system");
}

installSimulator();
