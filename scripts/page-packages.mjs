import { readFileSync } from "node:fs";
import { join } from "node:path";
import { readImports } from "./checks/imports.mjs";
import { listSourceFiles } from "./checks/source-files.mjs";
import { root } from "./setup.mjs";

/**
 * Lists the modules of packages that the page imports, as it names them.
 *
 * @returns {string[]}
 */
export function listPagePackages() {
  const read = (/** @type {string} */ path) => readFileSync(join(root, path), "utf8");
  const names = Object.keys(JSON.parse(read("package.json")).dependencies);
  const modules = listSourceFiles(root, "web/").filter((path) => /\.tsx?$/.test(path));
  return [...new Set(modules.flatMap((path) => readImports(read(path))))].filter(
    (specifier) => !specifier.endsWith(".json") && names.some((name) => `${specifier}/`.startsWith(`${name}/`)),
  );
}
