import { checkStructure } from "./checks/structure.mjs";
import { run } from "./run.mjs";
import { root } from "./setup.mjs";

for (const problem of checkStructure(root)) {
  console.error(problem);
  process.exitCode = 1;
}
run("biome", ["check", "--error-on-warnings", "."]);
run("knip", []);
