import { spawn, spawnSync } from "node:child_process";
import { once } from "node:events";
import { existsSync, mkdtempSync, readFileSync, readdirSync, rmSync, statSync, writeFileSync } from "node:fs";
import { createServer } from "node:net";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";

export const root = dirname(dirname(fileURLToPath(import.meta.url)));

/** @param {string} name A program that came with the packages. */
export const tool = (name) => join(root, "node_modules/.bin", name);

/**
 * Runs a command in the project, and exits when it fails.
 * @param {string} command
 * @param {string[]} args
 */
function run(command, args) {
  const { status, error } = spawnSync(command, args, { cwd: root, stdio: "inherit" });
  if (error) console.error(error.message);
  if (status !== 0) process.exit(status ?? 1);
}

/**
 * Exits, before anything is installed or built, when another program listens on a port.
 * @param {number[]} ports
 */
export async function requireFreePorts(...ports) {
  for (const port of ports) {
    const failure = await new Promise((resolve) => {
      const probe = createServer().once("error", resolve);
      probe.listen(port, "127.0.0.1", () => probe.close(() => resolve(undefined)));
    });
    if (failure?.code !== "EADDRINUSE") continue;
    console.error(`Port ${port} is taken. Choose another one: PORT=4200 npm start`);
    process.exit(1);
  }
}

const changedAt = (path) => (existsSync(join(root, path)) ? statSync(join(root, path)).mtimeMs : 0);

export function installPackages() {
  // npm notes here what it has installed.
  if (changedAt("node_modules/.package-lock.json") >= changedAt("package-lock.json")) return;
  console.info("Installing packages …");
  run("npm", ["ci", "--no-audit", "--no-fund", "--loglevel=error"]);
}

const fullBrowsers = ["/usr/bin/chromium", "/usr/bin/chromium-browser", "/usr/bin/google-chrome"];
const headlessShell = "/usr/bin/chromium-headless-shell";

const findFirst = (paths) => [process.env.CHROMIUM, ...paths].find((path) => path && existsSync(path));
/** The full Chromium, for benchmarks and drawings. */
export const findBrowser = () => findFirst(fullBrowsers);
/** End-to-end tests prefer the light Chromium: it needs less processor time, but doesn't last through a benchmark. */
export const findTestBrowser = () => findFirst([headlessShell, ...fullBrowsers]);

/**
 * Installs a browser on Debian, unless one is there.
 * @param {() => string | undefined} find
 * @param {string} debianPackage
 */
function requireBrowser(find, debianPackage) {
  if (find()) return;
  console.info("Installing Chromium …");
  const asRoot = process.getuid?.() === 0 ? "" : "sudo ";
  for (const command of ["apt-get update", `apt-get install -y ${debianPackage} fonts-noto-cjk`]) {
    spawnSync(asRoot + command, { shell: true, stdio: ["ignore", "ignore", "inherit"] });
  }
  if (find()) return;
  console.error("Chromium is needed. Install it, or name it in CHROMIUM.");
  process.exit(1);
}

export const installBrowser = () => requireBrowser(findBrowser, "chromium");
export const installTestBrowser = () => requireBrowser(findTestBrowser, "chromium-headless-shell");

function filesIn(path) {
  if (!statSync(path).isDirectory()) return [path];
  return readdirSync(path).flatMap((name) => filesIn(join(path, name)));
}

/** Builds the app, unless nothing has changed since the last build. */
export function buildApp() {
  const sources = [
    "api",
    "src",
    "public",
    "index.html",
    "vite.config.ts",
    "scripts/rpx.ts",
    "scripts/vitePlugins.ts",
    "scripts/webpCopies.ts",
    "package-lock.json",
  ];
  const files = sources.flatMap((source) => filesIn(join(root, source))).toSorted();
  const state = files.map((file) => `${file} ${statSync(file).mtimeMs}`).join("\n");
  const stamp = join(root, "dist", ".sources");
  if (existsSync(stamp) && readFileSync(stamp, "utf8") === state) return;
  run(tool("vite"), ["build", "--logLevel", "warn"]);
  writeFileSync(stamp, state);
}

/**
 * Starts the stand-in server; with a folder of the built app it serves that too.
 * @param {{ port: number, dist?: string, data?: string, stdio?: import("node:child_process").StdioOptions }} options
 */
export function startServer({ port, dist, data, stdio = "inherit" }) {
  const args = ["--import", "tsx", "server/main.ts", "--port", String(port)];
  if (dist) args.push("--dist", dist);
  if (data) args.push("--data", data);
  return spawn(process.execPath, args, { cwd: root, stdio });
}

/** Serves the built app on a free port, with fresh data that goes when the server is stopped. */
export async function startTemporaryServer() {
  const data = mkdtempSync(join(tmpdir(), "vornel-"));
  const server = startServer({ port: 0, dist: join(root, "dist"), data, stdio: ["ignore", "pipe", "inherit"] });
  const exited = once(server, "exit").then(() => rmSync(data, { recursive: true, force: true }));
  /** @type {string} */
  const address = await new Promise((resolve, reject) => {
    server.stdout?.on("data", (line) => {
      const printed = /http:\/\/127\.0\.0\.1:\d+/.exec(String(line));
      if (printed) resolve(printed[0]);
    });
    void exited.then(() => reject(new Error("The stand-in server didn't start.")));
  });
  async function stop() {
    server.kill();
    await exited;
  }
  return { address, stop };
}
