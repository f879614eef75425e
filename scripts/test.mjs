import { spawn } from "node:child_process";
import { once } from "node:events";
import { build } from "./build.mjs";
import { buildDesktop } from "./build-desktop.mjs";
import { run, runScript } from "./run.mjs";
import { root, setUp } from "./setup.mjs";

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
if (only === "build" || only === "e2e") {
  build();
  buildDesktop();
}
if (!only || only === "e2e") run("playwright", ["test", "--config", "e2e/playwright.config.ts", ...filters]);
