import { join } from "node:path";
import { parseArgs } from "node:util";
import { serve } from "@hono/node-server";
import { createServerApp } from "./app";
import { builtApp } from "./builtApp";
import { openRecords, saveNow } from "./core/records";
import { setUploadsFolder } from "./media/uploads";
import { loadSettings } from "./standIn/settings";
import { deleteDueAccounts } from "./users/deletion";

const { values } = parseArgs({
  options: {
    port: { type: "string", default: "4173" },
    data: { type: "string", default: join(import.meta.dirname, "../.data") },
    dist: { type: "string" },
    settings: { type: "string", default: process.env.SETTINGS },
  },
});

function settingsOrExit() {
  try {
    return loadSettings(values.settings);
  } catch (error) {
    console.error(`The settings in ${values.settings} can't be used.\n${(error as Error).message}`);
    process.exit(1);
  }
}

const settings = settingsOrExit();
const app = createServerApp();
// For Vite, which serves the page when there is no built app, and for a page that was open before this start.
app.get("/stand-in/settings", (context) => context.json(settings, 200, { "Cache-Control": "no-store" }));
if (values.dist) app.route("/", builtApp(values.dist, settings));

openRecords(join(values.data, "state.json"));
setUploadsFolder(join(values.data, "uploads"));
deleteDueAccounts();
setInterval(deleteDueAccounts, 60_000);

// This machine only: the stand-in trusts whoever reaches its controls.
serve({ fetch: app.fetch, port: Number(values.port), hostname: "127.0.0.1" }, ({ port }) => {
  console.info(`VornelMusic: http://127.0.0.1:${port}`);
});

for (const signal of ["SIGINT", "SIGTERM"] as const) {
  process.on(signal, () => {
    saveNow();
    process.exit(0);
  });
}
