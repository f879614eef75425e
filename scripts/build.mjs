import { pathToFileURL } from "node:url";
import { checkDeployment, reportUnnamed } from "./deployment.mjs";
import { run } from "./run.mjs";
import { setUp } from "./setup.mjs";

/** Builds the page, in the shape that customers get, and the sandbox that serves it into `BUILD_DIR`. */
export function build() {
  checkDeployment();
  run("vite", ["build", "--mode", "staging", "--logLevel", "warn"]);
  run("vite", ["build", "--config", "sandbox/vite.config.ts", "--logLevel", "warn"]);
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? "").href) {
  setUp();
  build();
  reportUnnamed();
  console.log(`The page is in ${process.env.BUILD_DIR ?? "build"}/client.`);
}
