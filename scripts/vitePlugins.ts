import { retry } from "es-toolkit";
import type { Plugin } from "vite";
import { type Settings, pageWithSettings } from "../api/settings.ts";

/** In development, writes the stand-in server's settings into the page. That server may still be starting. */
export function settingsFrom(server: string): Plugin {
  return {
    name: "settings",
    apply: "serve",
    async transformIndexHtml(html) {
      const response = await retry(() => fetch(`${server}/stand-in/settings`), { retries: 50, delay: 200 });
      return pageWithSettings(html, (await response.json()) as Settings);
    },
  };
}

/** For a real phone, whose native shell fills the kit's ports. */
export function withoutSimulator(): Plugin {
  return { name: "without-simulator", enforce: "pre", load: (id) => (id.endsWith("/src/simulator/index.ts") ? "" : undefined) };
}
