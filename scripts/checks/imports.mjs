// The import rules that Biome can't hold, because it sees an import's text and not the file that it leads to.
// The order of the layers and features is in biome.json.
import { posix } from "node:path";

/** The folders of `web/inbox/`: each imports only from its own rank and lower ones. */
export const INBOX_ORDER = [["list", "narrow"], ["chats"], ["tickets"], ["navigation", "start"]];

const TEST_CODE = /\.test(\.[a-z]+)?$|(^|\/)testing\//;
const ROUTE_LIST = /(^|\/)routes(\.ts)?$/;
const PAGE_PACKAGE = /^(react|react-dom|react-router)(\/|$)/;
const SHARED_WITH_HOST = /^web\/foundation\/(async|config)\//;
const SHARED_WITH_SANDBOX = /^web\/(foundation|services)\//;
/** The scripts of the sandbox's shop, which run the chat widget in a browser. */
const WIDGET_HOST = "sandbox/areas/customer-page/browser/";

/** The folder of `web/` that a path is in. The files beside the folders belong to the shell. */
const layerOf = (/** @type {string} */ path) => /^web\/([^/]+)\//.exec(path)?.[1] ?? "app-shell";

/** Files directly in `web/inbox/`, such as its route list, rank last. */
function inboxRankOf(/** @type {string} */ path) {
  const rank = INBOX_ORDER.findIndex((folders) => folders.includes(path.split("/")[2]));
  return rank === -1 ? INBOX_ORDER.length : rank;
}

/** Returns the path from the project's root that an import names; undefined for a package. */
function resolveImport(/** @type {string} */ file, /** @type {string} */ specifier) {
  if (specifier.startsWith("@/")) return posix.join("web", specifier.slice(2));
  if (specifier.startsWith(".")) return posix.join(posix.dirname(file), specifier);
  return specifier.startsWith("/") ? specifier.slice(1) : undefined;
}

function checkWithinPage(/** @type {string} */ file, /** @type {string} */ specifier, /** @type {string} */ target) {
  const [from, to] = [layerOf(file), layerOf(target)];
  if (from === to) {
    if (from === "inbox" && inboxRankOf(target) > inboxRankOf(file))
      return `The order inside inbox/ is ${INBOX_ORDER.map((folders) => folders.join(" and ")).join(", then ")}.`;
    return;
  }
  // React Router loads route lists without the alias.
  if (ROUTE_LIST.test(file) && ROUTE_LIST.test(target) && from === "app-shell") return;
  if (!specifier.startsWith(`@/${to}/`))
    return "Between layers, import with @/<layer>/…, so that Biome holds their order.";
  if (to === "widget" && !target.startsWith("web/widget/preview/")) return "Of widget/, others import only preview/.";
}

/**
 * Returns why `file` may not import `specifier`; undefined when it may.
 *
 * @param {string} file A path from the project's root.
 * @param {string} specifier
 */
export function checkImport(file, specifier) {
  const target = resolveImport(file, specifier);
  const [runtime] = file.split("/");
  const isTest = TEST_CODE.test(file);
  if (specifier.startsWith("@emotion/") && !file.startsWith("web/widget/"))
    return "Only widget/ makes styles in code. Use a CSS module.";
  if (!target) return runtime === "desktop" && PAGE_PACKAGE.test(specifier) ? "The host renders no page." : undefined;

  if (!isTest && runtime !== "e2e" && file.includes("/") && TEST_CODE.test(target))
    return "Only tests import test code.";
  if (runtime === "web" && target.startsWith("web/")) return checkWithinPage(file, specifier, target);
  if (isTest || target.startsWith(`${runtime}/`)) return;

  if (runtime === "web" && target !== "desktop/contract")
    return "Outside web/, the page imports only desktop/contract.";
  if (runtime === "desktop" && !SHARED_WITH_HOST.test(target) && !target.startsWith("scripts/"))
    return "Of the page, the host imports only foundation/async/ and foundation/config/.";
  if (file.startsWith(WIDGET_HOST) && target.startsWith("web/widget/")) return;
  if (runtime === "sandbox" && !SHARED_WITH_SANDBOX.test(target) && target !== "desktop/contract")
    return "Of the page, the sandbox imports only foundation/ and services/.";
}

const IMPORT = /(?:^(?:import|export|\})[^"\n=]*?\bfrom |^import |\bimport\(\s*|\bvi\.mock\(\s*)"([^"\n]+)"/gm;

/** Finds static, lazy and type imports, re-exports and mocks in a module that Biome has formatted. */
export function readImports(/** @type {string} */ source) {
  return [...source.matchAll(IMPORT)].map((match) => match[1]);
}
