import { spawn } from "node:child_process";
import { once } from "node:events";
import { existsSync, statSync, utimesSync, writeFileSync } from "node:fs";
import { constants, setPriority } from "node:os";
import { join, resolve } from "node:path";
import { build } from "./build.mjs";
import { buildDesktop } from "./build-desktop.mjs";
import { listSourceFiles } from "./checks/source-files.mjs";
import { run, runScript } from "./run.mjs";
import { root, setUp } from "./setup.mjs";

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

/**
 * Runs steps side by side, each in a process of its own. All but the first take only what that one leaves of the
 * processor, since browsers in a hurry miss their deadlines.
 */
async function runTogether(/** @type {string[]} */ ...steps) {
  const codes = await Promise.all(
    steps.map(async (step, at) => {
      const child = spawn(process.execPath, ["scripts/test.mjs", step], { cwd: root, stdio: "inherit" });
      if (at > 0 && child.pid) setPriority(child.pid, constants.priority.PRIORITY_LOW);
      const [code] = await once(child, "exit");
      return code;
    }),
  );
  if (codes.some((code) => code !== 0)) process.exit(1);
}

setUp({ browser: true });
// `npm test unit web/inbox` and `npm test e2e sign-in` pass what follows the step on to its runner.
const [only, ...filters] = process.argv.slice(2);

const runBrowserTests = () => run("playwright", ["test", "--config", "e2e/playwright.config.ts", ...filters]);

/** @type {Record<string, () => void>} */
const steps = {
  types: () => runScript("types.mjs"),
  lint: () => runScript("lint.mjs"),
  unit: () => run("vitest", ["run", ...filters]),
  components: () => run("vitest", ["run", "--project", "components"]),
  // Beside other tests it reports only what fails.
  logic: () => run("vitest", ["run", "--project", "logic", "--reporter", "minimal"]),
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
  await runTogether("types", "lint");
  await runTogether("components", "logic", "build");
  runBrowserTests();
}
