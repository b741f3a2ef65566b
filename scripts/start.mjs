/*
 * Runs the app on this machine until a child process ends or a signal arrives: with --dev, Vite
 * takes the port and the server the next one, otherwise one server delivers the built app.
 */
import { spawn } from "node:child_process";
import { join } from "node:path";
import { buildApp, installPackages, requireFreePorts, root, startServer, tool } from "./prepare.mjs";

const port = Number(process.env.PORT) || 4173;
const serverPort = port + 1;
const isDev = process.argv.includes("--dev");
await requireFreePorts(port, ...(isDev ? [serverPort] : []));
installPackages();

/** @type {import("node:child_process").ChildProcess[]} */
const children = [];
if (isDev) {
  children.push(startServer({ port: serverPort, stdio: ["inherit", "ignore", "inherit"] }));
  const env = { ...process.env, PORT: String(port), SERVER_PORT: String(serverPort) };
  children.push(spawn(tool("vite"), [], { cwd: root, stdio: "inherit", env }));
} else {
  buildApp();
  children.push(startServer({ port, dist: join(root, "dist") }));
}

// One child's end stops the others too. A child that a signal ended has a null code, which counts
// as 0.
for (const child of children) child.on("exit", (code) => end(code ?? 0));
for (const signal of ["SIGINT", "SIGTERM"]) process.on(signal, () => end(0));

function end(code) {
  for (const child of children) child.kill();
  process.exit(code);
}
