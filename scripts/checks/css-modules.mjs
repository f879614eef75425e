import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { listSourceFiles } from "./source-files.mjs";

const WORDS = "[a-z0-9]+(-[a-z0-9]+)*";
const CLASS_NAME = new RegExp(`^${WORDS}(__${WORDS})*(--${WORDS})*$`);
const NO_LOCAL_SELECTOR = /\/\*[\s\S]*?\*\/|"[^"]*"|'[^']*'|url\([^)]*\)|:global\([^)]*\)/g;

/** Returns the local classes of a CSS module. */
export function readClassNames(/** @type {string} */ css) {
  const selectors = css.replace(NO_LOCAL_SELECTOR, "").match(/[^{};]+(?=\{)/g) ?? [];
  const names = selectors.flatMap((selector) => selector.match(/(?<=\.)[a-zA-Z_][\w-]*/g) ?? []);
  return [...new Set(names)].sort();
}

/** Returns a message for each class that isn't lower-case `block__element--modifier`. */
export function checkClassNames(/** @type {string} */ css) {
  return readClassNames(css)
    .filter((name) => !CLASS_NAME.test(name))
    .map((name) => `Name the class "${name}" in lower case with hyphens: block__element--modifier.`);
}

/**
 * Declares each CSS module's classes to TypeScript, which then refuses a class that the module lacks, also one that is
 * built from a union (`btn--${kind}`). `rootDirs` and `paths` in tsconfig.json lay the declarations over the sources.
 */
export function writeCssModuleTypes(/** @type {string} */ root) {
  const folder = join(root, ".cache/css-types");
  const stale = new Set(listSourceFiles(folder));
  for (const path of listSourceFiles(root, "web/").filter((file) => file.endsWith(".module.css"))) {
    const members = readClassNames(readFileSync(join(root, path), "utf8")).map((name) => `  "${name}": string;\n`);
    const declaration = `declare const styles: {\n${members.join("")}};\nexport default styles;\n`;
    const target = join(folder, `${path}.d.ts`);
    stale.delete(`${path}.d.ts`);
    if (existsSync(target) && readFileSync(target, "utf8") === declaration) continue;
    mkdirSync(dirname(target), { recursive: true });
    writeFileSync(target, declaration);
  }
  for (const path of stale) rmSync(join(folder, path));
}
