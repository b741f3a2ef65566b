/*
 * Configures oxlint, mostly to keep imports running one way between the parts of the repository.
 * The helpers build patterns of refused import paths, `forbid` ties them to a set of files, and
 * the overrides apply them area by area. Because a later match replaces an earlier one, each entry
 * has to carry its full set of patterns, and the exemption at the end works only from there.
 */
import { type OxlintOverride, defineConfig } from "oxlint";

type Pattern = { message: string; allowTypeImports?: boolean } & ({ regex: string; importNames?: string[] } | { group: string[] });

/** Forbids imports in some files. If several entries match a file, only the last one holds. */
const forbid = (files: string, ...patterns: Pattern[]): OxlintOverride => ({
  files: [files],
  rules: { "no-restricted-imports": ["error", { patterns }] },
});

/** From the top: each may import those after it. */
const layers = ["pages", "components", "composables", "services", "store", "request", "locale"];
/**
 * Everything but the last layer, joined for use inside a regex. The shared tables may therefore
 * import `locale`; a new layer put after it would change that.
 */
const upToRequest = layers.slice(0, -1).join("|");

/**
 * For `store` the group is `pages|components|composables|services`: `../services/x` is refused and
 * `@/request/x` passes. The layer must be in the list, since for an unknown name `indexOf` gives
 * -1 and `slice` then returns all but the last.
 */
const higherLayers = (layer: string): Pattern => ({
  regex: `^(@/|(\\.\\./)+)(${layers.slice(0, layers.indexOf(layer)).join("|")})(/|$)`,
  message: "That is a higher layer: see docs/architecture.md.",
});
/**
 * `depth` is the number of steps from a file's folder up to `src/pages`. In `src/pages/a/b/c.vue`
 * it is 2, so `../x` stays within the area `a` and `../../x` is refused.
 */
const otherAreas = (depth: number): Pattern => ({
  regex: `^(@/pages/|(\\.\\./){${depth}})`,
  message: "Import your own area relatively; what two areas share moves up a layer.",
});
/**
 * The first half isn't anchored before `./`, so it catches `./simulator` and `../../simulator`
 * alike.
 */
const outsideOfApp: Pattern = {
  regex: "(^@/|\\./)simulator(/|$)|^(\\.\\./)+(server|art|e2e|scripts)/",
  message: "Use a port of the kit, or api/.",
};
/**
 * Matches the index of `request` only: `@/request` is refused for this one name, while
 * `@/request/user` passes.
 */
const untypedRequest: Pattern = {
  regex: "(^@|\\.)/request(/index)?$",
  importNames: ["apiRequest"],
  message: "Call it through src/request/<family>.ts.",
};

const inKit = "The kit knows nothing of the app.";
const inUtils = "utils is pure: it knows neither app nor kit.";

/**
 * Order matters among the overrides: a file directly in `src/kit` matches both kit entries and
 * gets the second, because there a single `../` already leaves the kit.
 */
export default defineConfig({
  plugins: ["typescript", "vue", "unicorn", "import", "promise"],
  categories: { correctness: "error" },
  rules: {
    "no-console": ["error", { allow: ["warn", "error", "info"] }],
    eqeqeq: "error",
    "no-var": "error",
    "prefer-const": "error",
    "typescript/no-explicit-any": "error",
    "unicorn/no-useless-spread": "off",
    "import/no-cycle": ["error", { ignoreTypes: false }],
  },
  ignorePatterns: ["dist", "public", ".data", ".cache"],
  overrides: [
    forbid("src/*.{ts,vue}", outsideOfApp, untypedRequest),
    forbid(
      "src/{events,pageTypes,routes,settings,storage}.ts",
      { regex: `^(@|\\.)/(${upToRequest})(/|$)`, message: "A shared table imports only types from the layers.", allowTypeImports: true },
      outsideOfApp,
    ),
    ...["*/*", "*/*/*", "*/*/*/*", "*/*/*/*/*", "*/*/*/*/*/**"].map((files, index) =>
      forbid(`src/pages/${files}`, otherAreas(index + 1), outsideOfApp, untypedRequest),
    ),
    ...["components", "composables", "services", "store"].map((layer) =>
      forbid(`src/${layer}/**`, higherLayers(layer), outsideOfApp, untypedRequest),
    ),
    ...["request", "locale"].map((layer) => forbid(`src/${layer}/**`, higherLayers(layer), outsideOfApp)),
    forbid(
      "src/kit/**",
      { group: ["@/**", "!@/kit/**", "@api/**"], message: inKit },
      {
        regex: "^(\\.\\./)+(pages/|(components|composables|services|store|request|locale|simulator|api|server)(/|$))",
        message: inKit,
      },
    ),
    forbid("src/kit/*", { regex: "^(\\.\\./|@api/)", message: inKit }, { group: ["@/**", "!@/kit/**"], message: inKit }),
    forbid(
      "src/utils/**",
      { group: ["@/**", "!@/utils/**"], message: inUtils },
      {
        regex: `^(\\.\\./)+(${upToRequest}|locale|simulator|events|pageTypes|routes|settings|storage|start|kit|server)(/|$)`,
        message: inUtils,
      },
    ),
    forbid(
      "src/simulator/**",
      {
        regex: "^(@/|(\\.\\./)+)pages/|^(\\.\\./)+(server|art)/",
        message: "The simulator reaches pages by their address and the server over HTTP.",
      },
      untypedRequest,
    ),
    forbid("api/**", { regex: "^@/|^(\\.\\./)+(src|server|art)/", message: "api is the contract: it knows neither app nor server." }),
    forbid("server/**", {
      regex: "^@/|^(\\.\\./)+src/",
      message: "The server never imports the app: what both need lies in api/.",
    }),
    forbid("art/**", { regex: "^@/|^(\\.\\./)+src/", message: "art never imports the app." }),
    { files: ["src/main.ts", "{api,src}/**/*.spec.ts", "src/**/testing.ts"], rules: { "no-restricted-imports": "off" } },
  ],
});
