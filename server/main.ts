import { join } from "node:path";
import { parseArgs } from "node:util";
import { serve } from "@hono/node-server";
import { createServerApp } from "./app";
import { openRecords, saveNow } from "./core/records";
import { setUploadsFolder } from "./media/uploads";

const { values } = parseArgs({
  options: {
    port: { type: "string", default: "4173" },
    data: { type: "string", default: join(import.meta.dirname, "../.data") },
    dist: { type: "string" },
  },
});

openRecords(join(values.data, "state.json"));
setUploadsFolder(join(values.data, "uploads"));

// This machine only: the stand-in trusts whoever reaches its controls.
serve({ fetch: createServerApp(values.dist).fetch, port: Number(values.port), hostname: "127.0.0.1" }, ({ port }) => {
  console.info(`VornelMusic: http://127.0.0.1:${port}`);
});

for (const signal of ["SIGINT", "SIGTERM"] as const) {
  process.on(signal, () => {
    saveNow();
    process.exit(0);
  });
}
