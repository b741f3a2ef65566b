import { defineConfig } from "@playwright/test";
import { findTestBrowser, root } from "../scripts/prepare.mjs";

// Every worker has its own server.
process.env.SHARED_PICTURES ??= `${root}/.cache/pictures`;

const fakeMicrophone = ["--use-fake-device-for-media-stream", "--use-fake-ui-for-media-stream"];

export default defineConfig({
  testMatch: "*.e2e.ts",
  testDir: ".",
  outputDir: "../.cache/e2e",
  fullyParallel: true,
  workers: "100%",
  timeout: 60_000,
  expect: { timeout: 10_000 },
  reporter: [["line"], ["json", { outputFile: "../.cache/e2e.json" }]],
  use: {
    viewport: { width: 375, height: 812 },
    hasTouch: true,
    locale: "en-US",
    launchOptions: {
      executablePath: findTestBrowser(),
      // Without a graphics card, plain drawing costs less than an emulated one.
      args: ["--autoplay-policy=no-user-gesture-required", "--disable-gpu", ...fakeMicrophone],
    },
  },
});
