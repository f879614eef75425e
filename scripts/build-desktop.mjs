/*
 * Assembles the folder `desktop` inside the build folder from static files, the page and three
 * Vite builds. The page must be built first: its `client` folder is copied here, not made.
 */
import { cpSync, mkdirSync, rmSync } from "node:fs";
import { join, resolve } from "node:path";
import { pathToFileURL } from "node:url";
import { run } from "./run.mjs";
import { root } from "./setup.mjs";

const FILES = ["package.json", "CHANGELOG.md", "images"];

/** Puts the desktop application together beside the built page: the folder that Electron runs and that is packaged. */
export function buildDesktop() {
  const build = resolve(root, process.env.BUILD_DIR ?? "build");
  const folder = join(build, "desktop");
  // Starting from an empty folder keeps out files that have since left the sources. `force` lets
  // the first run pass, when there is nothing to remove.
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  for (const file of FILES) cpSync(join(root, "desktop", file), join(folder, file), { recursive: true });
  cpSync(join(build, "client"), join(folder, "web"), { recursive: true });
  run("vite", ["build", "--config", "desktop/vite.config.ts", "--logLevel", "warn"]);
  run("vite", ["build", "--config", "desktop/vite.config.ts", "--mode", "stand-in", "--logLevel", "warn"]);
  run("vite", ["build", "--config", "desktop/bridge/vite.config.ts", "--logLevel", "warn"]);
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? "").href) buildDesktop();
