/*
 * Prints structure problems, then runs knip and biome regardless; setting exitCode instead of
 * exiting lets one run report everything.
 */
import { checkStructure } from "./checks/structure.mjs";
import { runTogether } from "./run.mjs";
import { root } from "./setup.mjs";

for (const problem of checkStructure(root)) {
  console.error(problem);
  process.exitCode = 1;
}
const failed = await runTogether(
  ["npx", "--no-install", "knip"],
  ["npx", "--no-install", "biome", "check", "--error-on-warnings", "."],
);
if (failed.length > 0) process.exitCode = 1;
