import { spawn, spawnSync } from "node:child_process";
import { createHash } from "node:crypto";
import { existsSync, mkdirSync, readFileSync, readdirSync, statSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";

export const root = dirname(dirname(fileURLToPath(import.meta.url)));
const stamps = join(root, "node_modules", ".vornel");

/** Runs a command in the project and ends with it when it fails. */
export function run(command, args, options = {}) {
  const { status, error } = spawnSync(command, args, { cwd: root, stdio: "inherit", ...options });
  if (error) console.error(error.message);
  if (status !== 0) process.exit(status ?? 1);
}

/** Does work only when what it was made from has changed. */
function once(name, fingerprint, work) {
  const stamp = join(stamps, name);
  if (existsSync(stamp) && readFileSync(stamp, "utf8") === fingerprint) return;
  work();
  mkdirSync(stamps, { recursive: true });
  writeFileSync(stamp, fingerprint);
}

const hash = (text) => createHash("sha256").update(text).digest("hex");

export function installPackages() {
  once("packages", hash(readFileSync(join(root, "package-lock.json"))), () => {
    console.info("Installing packages …");
    run("npm", ["ci", "--no-audit", "--no-fund"]);
  });
}

function filesIn(path) {
  if (!statSync(path).isDirectory()) return [path];
  return readdirSync(path).flatMap((name) => filesIn(join(path, name)));
}

export function buildApp() {
  const sources = ["src", "public", "index.html", "vite.config.ts", "scripts/rpx.ts", "package-lock.json"];
  const times = sources.flatMap((source) => filesIn(join(root, source))).map((file) => `${file} ${statSync(file).mtimeMs}`);
  const missing = existsSync(join(root, "dist", "index.html")) ? "" : Date.now();
  once("build", hash(times.join("\n") + missing), () => run("npx", ["vite", "build", "--logLevel", "warn"]));
}

/** Starts the stand-in server; with a folder of the built app it serves that too. */
export function startServer({ port, dist, data, stdio = "inherit" }) {
  const args = ["--import", "tsx", "server/main.ts", "--port", String(port)];
  if (dist) args.push("--dist", dist);
  if (data) args.push("--data", data);
  return spawn(process.execPath, args, { cwd: root, stdio });
}
