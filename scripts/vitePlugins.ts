import { retry } from "es-toolkit";
import type { Plugin } from "vite";
import { type Settings, pageWithSettings } from "../api/settings.ts";
import { writeWebpCopies } from "./webpCopies.ts";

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

/** Gives the built app's large pictures a WebP copy, at a fraction of the size. */
export function webpCopies(): Plugin {
  return { name: "webp-copies", apply: "build", writeBundle: ({ dir }) => writeWebpCopies(dir!) };
}

/** For a real phone, whose native shell fills the kit's ports. */
export function withoutSimulator(): Plugin {
  return { name: "without-simulator", enforce: "pre", load: (id) => (id.endsWith("/src/simulator/index.ts") ? "" : undefined) };
}
