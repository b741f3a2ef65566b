// Finds promises that nobody awaits. The linter can't read types in .vue files, so it gets their scripts as .ts files.
import { spawnSync } from "node:child_process";
import { mkdirSync, readFileSync, readdirSync, rmSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { root, tool } from "./prepare.mjs";

const copies = join(root, ".cache/vue");

/** Empties the lines outside of the scripts, so that every place keeps its line number. */
function scriptsOf(source) {
  const parts = source.split(/^<script.*>$|^<\/script>$/m);
  return parts.map((part, index) => (index % 2 === 1 ? part : part.replace(/.+/g, ""))).join("");
}

rmSync(copies, { recursive: true, force: true });
for (const path of readdirSync(join(root, "src"), { encoding: "utf8", recursive: true })) {
  if (!path.endsWith(".vue")) continue;
  const copy = join(copies, "src", `${path}.ts`);
  mkdirSync(dirname(copy), { recursive: true });
  writeFileSync(copy, scriptsOf(readFileSync(join(root, "src", path), "utf8")));
}

const typescript = {
  extends: "../../tsconfig.json",
  include: ["src"],
  // An import is looked up among the copies, then among the originals.
  compilerOptions: { rootDirs: [".", "../.."], paths: { "@/*": ["./src/*", "../../src/*"], "@api/*": ["../../api/*"] } },
};
const linter = {
  plugins: ["typescript"],
  categories: { correctness: "off" },
  options: { typeAware: true },
  rules: {
    "typescript/no-floating-promises": "error",
    "typescript/no-misused-promises": ["error", { checksVoidReturn: false }],
    // In a "try", a promise that is returned without "await" fails past its "catch".
    "typescript/return-await": ["error", "error-handling-correctness-only"],
  },
};
writeFileSync(join(copies, "tsconfig.json"), JSON.stringify(typescript));
writeFileSync(join(copies, "oxlint.json"), JSON.stringify(linter));

const folders = ["api", "art", "e2e", "scripts", "server", "src", copies];
const { status, stdout, stderr } = spawnSync(tool("oxlint"), ["--no-ignore", "-c", join(copies, "oxlint.json"), ...folders], {
  cwd: root,
  encoding: "utf8",
});
console.info((stdout + stderr).trim().replaceAll(".cache/vue/", "").replaceAll(".vue.ts", ".vue"));
process.exitCode = status ?? 1;
