import { spawnSync } from "node:child_process";
import { existsSync, mkdirSync, readFileSync, rmSync } from "node:fs";
import { join } from "node:path";
import { buildApp, installPackages, root, tool } from "./prepare.mjs";

const browsers = ["/usr/bin/chromium", "/usr/bin/chromium-browser", "/usr/bin/google-chrome"];

function findBrowser() {
  const asked = process.env.CHROMIUM;
  return asked && existsSync(asked) ? asked : browsers.find((path) => existsSync(path));
}

function installBrowser() {
  if (findBrowser()) return;
  console.info("Installing Chromium …");
  const asRoot = process.getuid?.() === 0 ? [] : ["sudo"];
  for (const command of ["apt-get update", "apt-get install -y chromium fonts-noto-cjk"]) {
    const [program, ...rest] = [...asRoot, ...command.split(" ")];
    spawnSync(program, rest, { stdio: ["ignore", "ignore", "inherit"] });
  }
  if (findBrowser()) return;
  console.error("The browser roads need Chromium. Install it, or name it in CHROMIUM.");
  process.exit(1);
}

const counts = { passed: 0, failed: 0 };

function check(name, program, args, env = {}) {
  console.info(`\n— ${name}`);
  const { status } = spawnSync(tool(program), args, { cwd: root, stdio: "inherit", env: { ...process.env, ...env } });
  return status === 0;
}

/** Runs tests whose results come as JSON, so that the last line can tell the true sum. */
function tests(name, program, args, report, count, env) {
  const file = join(root, ".cache", report);
  rmSync(file, { force: true });
  const passed = check(name, program, args, env);
  const result = existsSync(file) ? count(JSON.parse(readFileSync(file, "utf8"))) : { passed: 0, failed: 1 };
  counts.passed += result.passed;
  counts.failed += result.failed;
  return passed && result.passed > 0;
}

installPackages();
mkdirSync(join(root, ".cache"), { recursive: true });

const unitTests = ["run", "--reporter=default", "--reporter=json", "--outputFile.json=.cache/unit.json"];
let passed = check("types", "vue-tsc", ["--noEmit"]);
passed = check("lint", "oxlint", ["--deny-warnings"]) && passed;
passed =
  tests("tests", "vitest", unitTests, "unit.json", (report) => ({ passed: report.numPassedTests, failed: report.numFailedTests })) &&
  passed;

installBrowser();
console.info("\n— build");
buildApp();
passed =
  tests(
    "roads in a browser",
    "playwright",
    ["test", "-c", "e2e", ...process.argv.slice(2)],
    "e2e.json",
    ({ stats }) => ({ passed: stats.expected + stats.flaky, failed: stats.unexpected }),
    { CHROMIUM: findBrowser() },
  ) && passed;

console.info(`\n${counts.passed} passed, ${counts.failed} failed`);
process.exit(passed ? 0 : 1);
