import { definePort } from "./port";

/** Asks the system to open an address in the app that it belongs to. Only a failure is reported. */
export const urlOpener = definePort<{ open(url: string, onError: () => void): void }>("way to open addresses", {
  open: (url, onError) => {
    // Not by the feature "noopener": with it, a success returns null like a failure.
    const opened = window.open(url, "_blank");
    if (opened) opened.opener = null;
    else onError();
  },
});
