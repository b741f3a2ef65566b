import { availableParallelism } from "node:os";
import { fileURLToPath } from "node:url";
import vue from "@vitejs/plugin-vue";
import { defineConfig } from "vitest/config";
import { settingsFrom, webpCopies, withoutSimulator } from "./scripts/vitePlugins.ts";
import { rpxToCss } from "./scripts/rpx.ts";

const server = `http://127.0.0.1:${process.env.SERVER_PORT ?? 4174}`;

const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url));

/** Setting up a DOM takes longer than most test files run. */
const withoutDom = ["{api,art,server,src/utils}/**/*.spec.ts", "src/{lateOpenings,routes}.spec.ts", "src/locale/messages.spec.ts"];

export default defineConfig({
  // Pictures keep the paths that the app and its server name.
  plugins: [
    vue({ template: { transformAssetUrls: false } }),
    settingsFrom(server),
    webpCopies(),
    process.env.VITE_SIMULATOR === "off" && withoutSimulator(),
  ],
  // Every component is written with the Composition API.
  define: { __VUE_OPTIONS_API__: false },
  resolve: { alias: { "@": folder("./src"), "@api": folder("./api") } },
  css: { postcss: { plugins: [rpxToCss] } },
  build: {
    target: "es2022",
    // Fonts come in many small files by character range; none of them belongs into a style sheet.
    assetsInlineLimit: 0,
    chunkSizeWarningLimit: 700,
    rolldownOptions: {
      output: {
        codeSplitting: {
          groups: [
            { name: "texts", test: /src\/locale\/(texts|messages)/, priority: 2 },
            // All that the first screen imports is one file, however many later pages share parts of it.
            { name: "app", tags: ["$initial"], priority: 1 },
            // What several later pages use is one file too, instead of dozens of tiny ones. It is preloaded with the likely pages.
            // A large library stays out of it only when it is loaded with import().
            { name: "common", test: /\/(src\/(?!pages|simulator)|api\/|es-toolkit\/)/, minShareCount: 4 },
          ],
        },
      },
    },
  },
  server: {
    host: "127.0.0.1",
    port: Number(process.env.PORT ?? 4173),
    strictPort: true,
    proxy: { "/prod-api": server, "/stand-in": server, "/outside": server, "/media": server },
  },
  test: {
    setupFiles: ["scripts/testSettings.ts"],
    restoreMocks: true,
    silent: "passed-only",
    // A single worker, the default on two processors, would run all files with a DOM as one, which then share their mocks.
    maxWorkers: Math.max(availableParallelism() - 1, 2),
    // Only what hangs may run into these: a busy machine takes several times as long.
    testTimeout: 30_000,
    teardownTimeout: 60_000,
    // Its style modules import CSS, which Node can't load.
    server: { deps: { inline: [/vant.*\/style/] } },
    // Most of the time goes into loading modules for each file, so files without a DOM share them, and the others share the DOM's.
    projects: [
      { extends: true, test: { name: "node", environment: "node", isolate: false, include: withoutDom } },
      {
        extends: true,
        test: { name: "dom", environment: "happy-dom", pool: "vmThreads", include: ["src/**/*.spec.ts"], exclude: withoutDom },
      },
    ],
  },
});
