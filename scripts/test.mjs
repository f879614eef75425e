import { spawn } from "node:child_process";
import { once } from "node:events";
import { existsSync, statSync, utimesSync, writeFileSync } from "node:fs";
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

setUp({ browser: true });
// `npm test unit web/inbox` and `npm test e2e sign-in` pass what follows the step on to its runner.
const [only, ...filters] = process.argv.slice(2);

if (!only || only === "types") runScript("types.mjs");
if (!only || only === "lint") runScript("lint.mjs");
// The build keeps only one core busy, so a whole run does it beside the unit tests.
const building = only
  ? undefined
  : once(spawn(process.execPath, ["scripts/test.mjs", "build"], { cwd: root, stdio: "inherit" }), "exit");
if (!only || only === "unit") run("vitest", ["run", ...filters]);
const [buildCode] = (await building) ?? [0];
if (buildCode !== 0) process.exit(1);
if (only === "build" || only === "e2e") buildForTests();
if (!only || only === "e2e") run("playwright", ["test", "--config", "e2e/playwright.config.ts", ...filters]);
