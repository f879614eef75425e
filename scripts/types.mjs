import { execFile } from "node:child_process";
import { writeCssModuleTypes } from "./checks/css-modules.mjs";
import { root } from "./setup.mjs";

/** The folders with a tsconfig: the tests, then one for each runtime. */
const PROJECTS = [".", "web", "desktop", "desktop/bridge", "sandbox", "scripts"];

/**
 * Resolves to a project's errors.
 *
 * @returns {Promise<string[]>}
 */
function check(/** @type {string} */ project) {
  const args = ["node_modules/typescript/bin/tsc", "--project", project];
  return new Promise((resolve) => {
    execFile(process.execPath, args, { cwd: root }, (error, stdout) => {
      resolve(error ? (stdout.trim() || error.message).split(/\n(?=\S)/) : []);
    });
  });
}

writeCssModuleTypes(root);
// A module belongs to several projects, and each of them reports its errors.
const errors = new Set((await Promise.all(PROJECTS.map(check))).flat());
for (const error of errors) console.error(error);
if (errors.size > 0) process.exit(1);
