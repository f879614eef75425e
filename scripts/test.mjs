import { existsSync, statSync, utimesSync, writeFileSync } from "node:fs";
import { join, resolve } from "node:path";
import { build } from "./build.mjs";
import { buildDesktop } from "./build-desktop.mjs";
import { listSourceFiles } from "./checks/source-files.mjs";
import { run, runScript, runTogether } from "./run.mjs";
import { root, setUp } from "./setup.mjs";

const LOGIC_REPORTERS = ["--reporter", "minimal", "--reporter", "./scripts/retry-reporter.mjs"];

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
// `npm test unit web/inbox` and `npm test e2e sign-in` pass what follows the step on to its runner.
const [only, ...filters] = process.argv.slice(2);

const runSteps = (/** @type {string[]} */ ...names) =>
  runTogether(...names.map((name) => ["node", "scripts/test.mjs", name]));
const runBrowserTests = () => run("playwright", ["test", "--config", "e2e/playwright.config.ts", ...filters]);

/** @type {Record<string, () => void>} */
const steps = {
  types: () => runScript("types.mjs"),
  lint: () => runScript("lint.mjs"),
  unit: () => run("vitest", ["run", ...filters]),
  components: () => run("vitest", ["run", "--project", "components"]),
  // Beside other tests it reports only what fails.
  logic: () => run("vitest", ["run", "--project", "logic", ...LOGIC_REPORTERS]),
  build: buildForTests,
  e2e() {
    buildForTests();
    runBrowserTests();
  },
};

if (only) {
  const step = steps[only];
  if (!step) {
    console.error(`There is no step "${only}": choose types, lint, unit or e2e.`);
    process.exit(1);
  }
  step();
} else {
  await runSteps("lint", "types");
  await runSteps("components", "logic", "build");
  runBrowserTests();
}
