/*
 * Brings the app up: permission texts and page rules are registered first, then the root component
 * is mounted and the entry page opened. `startApp` returns without waiting for that page. The rest
 * of the title font and the likely pages load later, so that they don't compete with the first
 * screen.
 */
import "@fontsource/noto-serif-sc/latin-700.css";
import { createPinia } from "pinia";
import { createApp, watchEffect } from "vue";
import App from "./App.vue";
import { afterFirstScreen } from "./firstScreen";
import { launchApp } from "./kit/appLife";
import { retryFailedPictures } from "./kit/failedPictures";
import { installPages, openPage } from "./kit/pages";
import { type PhoneOperation, explainOperation, onOperationRefused } from "./kit/operationPermissions";
import { isAndroid, systemInfo } from "./kit/system";
import { type MessageKey, locale, translate } from "./locale";
import { offerAppSettings } from "./locale/modals";
import { loadPage, preloadLikelyPages } from "./pages";
import { entryPage, homeTab, routes } from "./routes";
import { youthModeAllows } from "./services/youthMode";

/** What Android shows while an operation asks for its permission. */
const explanations: [operation: PhoneOperation, text: MessageKey][] = [
  ["chooseImage", "other.cameraAndStoragePermission"],
  ["chooseVideo", "other.videoAndStoragePermission"],
  ["saveImageToPhotosAlbum", "other.savePromoPosterPermission"],
  ["getLocation", "other.locationPermission"],
  ["makePhoneCall", "other.phoneCallPermission"],
  ["getRecorderManager", "other.microphonePermission"],
  ["startLocationUpdate", "other.locationPermission"],
  ["scanCode", "other.cameraPermission"],
];

/**
 * Translates on each call, so the dialog speaks the language chosen by then.
 */
const promptAppSettings = () =>
  offerAppSettings({
    title: translate("other.notification"),
    content: translate("other.enablePermissionPrompt"),
    cancelText: translate("other.no"),
    confirmText: translate("other.yes"),
  });

/** In ms: by then the entry page has given way to the first real page. */
const preloadDelay = 2000;

export function startApp() {
  const app = createApp(App).use(createPinia());
  console.info(`[start] ${systemInfo().platform}`);
  if (isAndroid()) {
    for (const [operation, text] of explanations) explainOperation(operation, translate(text));
  }
  onOperationRefused(promptAppSettings);
  // Runs at once and again whenever the locale changes, which keeps the document's `lang` in step.
  watchEffect(() => (document.documentElement.lang = locale.value));
  // Must come before `openPage`, which relies on the routes, the loader and the youth mode check
  // given here.
  installPages({ routes, load: loadPage, homeTab, mayOpen: youthModeAllows });
  retryFailedPictures();
  app.mount("#screen");
  launchApp();
  void openPage(entryPage, "none");
  // The rest of the title font: a hundred character ranges, slow to parse. Only those in use are downloaded.
  void afterFirstScreen().then(() => import("@fontsource/noto-serif-sc/700.css"));
  // Counted from here, not from the end of the entry page's loading, which nothing above awaits.
  setTimeout(preloadLikelyPages, preloadDelay);
}
