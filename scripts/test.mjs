import { existsSync, statSync, utimesSync, writeFileSync } from "node:fs";
import { join, resolve } from "node:path";
import { build } from "./build.mjs";
import { buildDesktop } from "./build-desktop.mjs";
import { listSourceFiles } from "./checks/source-files.mjs";
import { run, runScript, runTogether } from "./run.mjs";
import { root, setUp } from "./setup.mjs";

/** A whole run reports only what has failed, or has passed only on a retry. */
const BRIEF = ["--reporter", "minimal", "--reporter", "./scripts/retry-reporter.mjs"];

/** Dated like the sources that were built. Every other build removes it. */
const STAMP = join(resolve(root, process.env.BUILD_DIR ?? "build"), "sandbox", "built-for-tests");

/** Builds what the browser tests drive, unless nothing but tests has changed since the last time. */
function buildForTests() {
  const isSource = (/** @type {string} */ path) => !/^e2e\/|\.test\./.test(path);
  const getTime = (/** @type {string} */ path) => statSync(path).mtimeMs;
  const isOlder = (/** @type {string} */ path) => getTime(join(root, path)) < getTime(STAMP);
  if (existsSync(STAMP) && listSourceFiles(root).filter(isSource).every(isOlder)) return;
  const start = new Date();
  build();
  buildDesktop();
  writeFileSync(STAMP, "");
  utimesSync(STAMP, start, start);
}

setUp({ browser: true });

/** @type {Record<string, () => void>} */
const steps = {
  types: () => runScript("types.mjs"),
  lint: () => runScript("lint.mjs"),
  unit: () => run("vitest", ["run", ...filters]),
  components: () => run("vitest", ["run", "--project", "components", ...BRIEF]),
  logic: () => run("vitest", ["run", "--project", "logic", ...BRIEF]),
  build: buildForTests,
  e2e() {
    buildForTests();
    run("playwright", ["test", "--config", "e2e/playwright.config.ts", ...filters]);
  },
};

// `npm test types lint` runs these steps. `npm test unit web/inbox` passes what follows them on to the runner.
const words = process.argv.slice(2);
const isStep = words.map((word) => word in steps);
const chosen = isStep.includes(false) ? words.slice(0, isStep.indexOf(false)) : words;
const filters = words.slice(chosen.length);

/** Runs every step, also after a failure, and ends with a list of those that have failed. */
async function runAll(/** @type {string[][][]} */ ...phases) {
  /** @type {string[]} */
  const failed = [];
  for (const phase of phases) {
    console.log(`Running ${phase.map(([step]) => step).join(", ")}…`);
    const failures = await runTogether(...phase.map((step) => ["node", "scripts/test.mjs", ...step]));
    failed.push(...failures.map(([, , step = ""]) => step));
  }
  if (failed.length === 0) return;
  console.error(`\nFailed: ${failed.join(", ")}. See above for what each has found.`);
  process.exit(1);
}

if (words.length > 0 && chosen.length === 0) {
  console.error(`There is no step "${words[0]}": choose types, lint, unit or e2e.`);
  process.exit(1);
}
if (chosen.length === 1) steps[chosen[0]]();
else if (chosen.length > 1) await runAll(...chosen.map((step) => [[step, ...filters]]));
else await runAll([["lint"], ["types"]], [["components"], ["logic"], ["build"]], [["e2e", "--reporter=dot"]]);
