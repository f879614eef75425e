import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { brotliCompressSync, constants } from "node:zlib";

/** Kilobytes of Brotli-compressed JavaScript that may load until each part of the first screen can be used. */
export const SIZE_LIMITS = { chatList: 310, messageBox: 410 };

const DEPLOYMENT = new URL("../web/foundation/config/deployment.json", import.meta.url);

const STATIC_IMPORT = /\b(?:from|import)\s*["']\.\/([^"']+\.js)["']/g;
const START_PAGE_SCRIPT = /\/assets\/([^"'/]+\.js)/g;
const COMPOSER = /^ChatComposer-.*\.js$/;
/** The quality at which the files are served. */
const BROTLI = { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } };

/** The limits are for the application's code, so what a deployment names about itself comes on top. */
function getLimits() {
  const ownValues = brotliCompressSync(readFileSync(DEPLOYMENT), BROTLI).length / 1000;
  return { chatList: SIZE_LIMITS.chatList + ownValues, messageBox: SIZE_LIMITS.messageBox + ownValues };
}

/** @type {(text: string, pattern: RegExp) => string[]} */
const findFileNames = (text, pattern) => [...text.matchAll(pattern)].map(([, name = ""]) => name);

/**
 * Adds up the compressed kilobytes of the scripts and of all that they import statically.
 *
 * @param {string} assets
 * @param {string[]} entries
 */
function weigh(assets, entries) {
  const names = new Set(entries);
  let bytes = 0;
  // Iterating a set also visits the entries added along the way.
  for (const name of names) {
    const code = readFileSync(join(assets, name), "utf8");
    bytes += brotliCompressSync(code, BROTLI).length;
    for (const imported of findFileNames(code, STATIC_IMPORT)) names.add(imported);
  }
  return bytes / 1000;
}

/**
 * Throws when the first screen of a build has outgrown a limit. The chat list needs what the start page loads; the
 * message box also needs the composer.
 *
 * @param {string} clientFolder
 */
export function checkSizeLimits(clientFolder, limits = getLimits()) {
  const assets = join(clientFolder, "assets");
  const start = findFileNames(readFileSync(join(clientFolder, "index.html"), "utf8"), START_PAGE_SCRIPT);
  if (start.length === 0) throw new Error("The start page loads no script, so its size can't be checked.");
  const composer = readdirSync(assets).filter((name) => COMPOSER.test(name));
  if (composer.length === 0) throw new Error("ChatComposer has no chunk of its own: import it lazily only.");

  const excesses = [
    { part: "chat list", size: weigh(assets, start), limit: limits.chatList },
    { part: "message box", size: weigh(assets, [...start, ...composer]), limit: limits.messageBox },
  ]
    .filter(({ size, limit }) => size > limit)
    .map(
      ({ part, size, limit }) =>
        `The ${part} needs ${size.toFixed(1)} kB of JavaScript; the limit is ${Math.round(limit)} kB.`,
    );
  if (excesses.length > 0) {
    throw new Error(`${excesses.join("\n")}\nImport lazily what the first screen doesn't show: see docs/speed.md.`);
  }
}
