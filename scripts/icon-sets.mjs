import { execFileSync } from "node:child_process";
import { existsSync } from "node:fs";
import { join } from "node:path";
import { root } from "./setup.mjs";

/** Tens of thousands of files that only a redrawing needs, so they aren't among the project's packages. */
const PACKAGES = {
  lucide: "lucide-static@1.94.0",
  phosphor: "@phosphor-icons/core@2.1.1",
  simple: "simple-icons@16.38.0",
  flags: "country-flag-icons@1.6.20",
};

/** Returns the folder of an open icon set, which is fetched when it is missing. */
export function getIconSet(/** @type {keyof typeof PACKAGES} */ set) {
  const prefix = join(root, ".cache", "icon-sets", PACKAGES[set].replaceAll("/", "-"));
  const folder = join(prefix, "node_modules", PACKAGES[set].replace(/@[\d.]+$/, ""));
  if (!existsSync(folder)) {
    const args = ["install", "--prefix", prefix, "--ignore-scripts", "--no-audit", "--no-fund", PACKAGES[set]];
    execFileSync("npm", args, { stdio: "inherit", shell: process.platform === "win32" });
  }
  return folder;
}
