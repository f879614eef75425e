import { readFileSync } from "node:fs";
import { join } from "node:path";
import { checkClassNames } from "./css-modules.mjs";
import { checkImport, INBOX_ORDER, LAYERS, readImports, TEST_CODE } from "./imports.mjs";
import { listSourceFiles } from "./source-files.mjs";

const MODULE = /\.[cm]?[jt]sx?$/;
const CODE_FOLDERS = ["web", "desktop", "sandbox", "e2e", "scripts"];
/** Such as code, styles, images and the sample documents. */
const FILE_TYPES = /\.(tsx?|m?js|json|css|html|md|svg|png|webp|plist|pdf|docx|pptx)$/;

function checkFolder(/** @type {string} */ path) {
  const [top, layer, section] = path.split("/").slice(0, -1);
  if (top && !CODE_FOLDERS.includes(top) && top !== "public") return `No rule and no tsconfig covers ${top}/.`;
  if (top !== "web" || !layer || layer === "testing") return;
  if (!LAYERS.flat().includes(layer))
    return `No rule covers web/${layer}/: give it its place in LAYERS (scripts/checks/imports.mjs).`;
  if (layer === "inbox" && section && !INBOX_ORDER.flat().includes(section))
    return `No rule covers web/inbox/${section}/: give it its place in INBOX_ORDER (scripts/checks/imports.mjs).`;
}

/** Returns the text of the object literal that a property belongs to. */
function getEnclosingObject(/** @type {string} */ source, /** @type {number} */ index) {
  const findEnd = (/** @type {1 | -1} */ step, /** @type {string} */ inward, /** @type {string} */ outward) => {
    let at = index;
    for (let depth = 0; source[at] && depth >= 0; at += step) {
      if (source[at] === inward) depth++;
      else if (source[at] === outward) depth--;
    }
    return at;
  };
  return source.slice(findEnd(-1, "}", "{"), findEnd(1, "{", "}"));
}

/** The modules that may write to the cache directly. */
const CACHE_WRITERS = ["web/foundation/query/cache-writes.ts", "web/services/agent-chat/threads/release-events.ts"];

function checkCacheWrites(/** @type {string} */ path, /** @type {string} */ source) {
  if (!path.startsWith("web/") || CACHE_WRITERS.includes(path) || TEST_CODE.test(path)) return [];
  return /\.setQuer(y|ies)Data\b/.test(source)
    ? ["Write to the cache with patchQuery, setQuery or cacheResponse (foundation/query/cache-writes)."]
    : [];
}

function checkFailureReports(/** @type {string} */ path, /** @type {string} */ source) {
  if (!path.startsWith("web/") || path.startsWith("web/foundation/observability/") || TEST_CODE.test(path)) return [];
  return source.includes("errorMonitoring.captureException")
    ? ["Report failures with logError, which also writes them to the console."]
    : [];
}

/** The one place that wraps long texts, which mustn't be kerned. */
const LONG_TEXT = "web/design-system/text/long-text.module.css";

function checkWrapping(/** @type {string} */ path, /** @type {string} */ css) {
  return path.startsWith("web/") && path !== LONG_TEXT && /\b(overflow|word)-wrap:/.test(css)
    ? [`Compose "wrapped" from ${LONG_TEXT} in place of overflow-wrap.`]
    : [];
}

/** A query says how its data stays current. `createEntityQuery` and `createListQuery` ask for that by their types. */
function checkFreshness(/** @type {string} */ path, /** @type {string} */ source) {
  if (!path.startsWith("web/") || path.startsWith("web/foundation/query/") || TEST_CODE.test(path)) return [];
  return [...source.matchAll(/\bqueryFn(\(|: (?!skipToken))/g)]
    .filter(({ index }) => !/\bstaleTime\b|\.\.\.[A-Z_]{2,}/.test(getEnclosingObject(source, index)))
    .map(
      () => "Say how the query's data stays current: spread a FRESHNESS (foundation/query/freshness) or a staleTime.",
    );
}

/** Safari runs what imports such a module before the module is ready, once several screens load at a time. */
function checkTopLevelAwait(/** @type {string} */ path, /** @type {string} */ source) {
  if (!path.startsWith("web/") || TEST_CODE.test(path)) return [];
  return /^(if \(.*\) |(export )?(const|let) [^=]*= \(?)?await\b/m.test(source)
    ? ["Await inside a function, not at the top level."]
    : [];
}

/** A route table loads nothing but route modules. */
function checkRouteList(/** @type {string} */ source) {
  return [...source.matchAll(/\bimport\("([^"\n]+)"\)/g)]
    .filter(([, module]) => !/\/[a-z0-9-]+\.route$/.test(module))
    .map(([, module]) => `Name the route module "${module}" <kebab-case>.route.ts(x).`);
}

/** Returns one line for each violation of the rules that Biome and TypeScript can't hold. */
export function checkStructure(/** @type {string} */ root) {
  function checkFile(/** @type {string} */ path) {
    const read = () => readFileSync(join(root, path), "utf8");
    if (path.endsWith(".module.css")) return [...checkClassNames(read()), ...checkWrapping(path, read())];
    if (CODE_FOLDERS.includes(path.split("/")[0]) && !FILE_TYPES.test(path))
      return ["A stray file? If not, add its ending to FILE_TYPES (scripts/checks/structure.mjs)."];
    if (!MODULE.test(path)) return [];
    const source = read();
    return [
      checkFolder(path) ?? [],
      checkCacheWrites(path, source),
      checkFailureReports(path, source),
      checkFreshness(path, source),
      checkTopLevelAwait(path, source),
      /^web\/(.*\/)?routes\.ts$/.test(path) ? checkRouteList(source) : [],
      ...readImports(source).map((specifier) => {
        const problem = checkImport(path, specifier);
        return problem ? `"${specifier}": ${problem}` : [];
      }),
    ].flat();
  }

  return listSourceFiles(root).flatMap((path) => checkFile(path).map((problem) => `${path}: ${problem}`));
}
