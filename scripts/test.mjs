import { spawn } from "node:child_process";
import { existsSync, mkdirSync, readFileSync, rmSync } from "node:fs";
import { join } from "node:path";
import { installTestBrowser, installPackages, root, tool } from "./prepare.mjs";

/**
 * @typedef {{ passed: number, failed: number }} Counts
 * @typedef {object} Step
 * @property {string} name
 * @property {[program: string, ...args: string[]]} command
 * @property {{ file: string, count(json: any): Counts }} [report] Where a test runner writes its results.
 * @property {boolean} [isLive] Prints as it runs. Other steps print only when they fail, so that they can run side by side.
 */

/**
 * Runs a step and prints one line about it. A step that fails without a failed test counts as one failure.
 * @param {Step} step
 * @returns {Promise<Counts>}
 */
async function run({ name, command: [program, ...args], report, isLive }) {
  if (report) rmSync(join(root, report.file), { force: true });
  const started = Date.now();
  const child = spawn(tool(program), args, { cwd: root, stdio: isLive ? "inherit" : "pipe" });
  let output = "";
  for (const stream of [child.stdout, child.stderr]) stream?.setEncoding("utf8").on("data", (text) => (output += text));
  child.on("error", (error) => (output += error.message));
  const status = await new Promise((resolve) => child.on("close", resolve));

  const hasResults = report && existsSync(join(root, report.file));
  const { passed, failed } = hasResults
    ? report.count(JSON.parse(readFileSync(join(root, report.file), "utf8")))
    : { passed: 0, failed: 0 };
  const isGood = status === 0 && (!report || passed > 0);
  const seconds = Math.round((Date.now() - started) / 1000);
  console.info(`${isGood ? "✓" : "✗"} ${name} (${report ? `${passed} passed, ` : ""}${seconds} s)`);
  if (!isGood) console.info(output);
  return { passed, failed: isGood ? 0 : Math.max(failed, 1) };
}

/** @type {Step[]} */
const sideBySide = [
  { name: "format (npm run format mends it)", command: ["prettier", "--check", "--cache", "--cache-location", ".cache/prettier", "."] },
  { name: "lint", command: ["tsx", "node_modules/oxlint/bin/oxlint", "--deny-warnings"] },
  { name: "promises that nobody awaits", command: ["tsx", "scripts/lintPromises.mjs"] },
  { name: "types", command: ["vue-tsc"] },
  { name: "types of the scripts", command: ["tsc", "-p", "scripts"] },
  {
    name: "unit tests",
    command: ["vitest", "run", "--reporter=dot", "--reporter=json", "--outputFile.json=.cache/unit.json"],
    report: { file: ".cache/unit.json", count: (json) => ({ passed: json.numPassedTests, failed: json.numFailedTests }) },
  },
];

/** @type {Step} */
const build = { name: "build", command: ["tsx", "scripts/build.mjs"] };

/** @type {Step} */
const endToEnd = {
  name: "end-to-end tests",
  command: ["playwright", "test", "-c", "e2e", ...process.argv.slice(2)],
  report: { file: ".cache/e2e.json", count: ({ stats }) => ({ passed: stats.expected + stats.flaky, failed: stats.unexpected }) },
  isLive: true,
};

/** @type {Counts[]} */
const results = [];
const total = (/** @type {keyof Counts} */ kind) => results.reduce((sum, counts) => sum + counts[kind], 0);
// A failed installation exits early, and counts as one failure.
process.on("exit", (code) => console.info(`\n${total("passed")} passed, ${Math.max(total("failed"), code ? 1 : 0)} failed`));

installPackages();
mkdirSync(join(root, ".cache"), { recursive: true });

console.info("Building and testing …");
/** Side by side with the checks, since neither uses all cores all the time. */
async function testBuiltApp() {
  const built = await run(build);
  results.push(built);
  if (built.failed > 0) return;
  installTestBrowser();
  results.push(await run(endToEnd));
}
const checked = Promise.all(sideBySide.map(async (step) => results.push(await run(step))));
await testBuiltApp();
await checked;
process.exitCode = total("failed") === 0 ? 0 : 1;
