import { existsSync, readdirSync } from "node:fs";
import { join } from "node:path";

const GENERATED_FOLDER = /^(\..*|node_modules|build|build-.*|test-results|playwright-report)$/;

/**
 * Lists the project's files, as paths from its root with forward slashes.
 *
 * @returns {string[]}
 */
export function listSourceFiles(/** @type {string} */ root, folder = "") {
  if (!existsSync(join(root, folder))) return [];
  return readdirSync(join(root, folder), { withFileTypes: true }).flatMap((entry) => {
    if (!entry.isDirectory()) return [folder + entry.name];
    return !folder && GENERATED_FOLDER.test(entry.name) ? [] : listSourceFiles(root, `${folder}${entry.name}/`);
  });
}
