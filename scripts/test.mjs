import { build } from "./build.mjs";
import { buildDesktop } from "./build-desktop.mjs";
import { run, runScript } from "./run.mjs";
import { setUp } from "./setup.mjs";

setUp({ browser: true });
// `npm test unit web/inbox` and `npm test e2e sign-in` pass what follows the step on to its runner.
const [only, ...filters] = process.argv.slice(2);

if (!only || only === "types") runScript("types.mjs");
if (!only || only === "lint") runScript("lint.mjs");
if (!only || only === "unit") run("vitest", ["run", ...filters]);
if (!only || only === "e2e") {
  build();
  buildDesktop();
  run("playwright", ["test", "--config", "e2e/playwright.config.ts", ...filters]);
}
