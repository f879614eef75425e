// The rules for imports. Biome sees an import's text, not the file that it leads to.
import { posix } from "node:path";

const FEATURES = [
  "people",
  "conversation",
  "widget",
  "composer",
  "knowledge",
  "playbook",
  "customer-details",
  "inbox",
  "campaigns",
  "customers",
  "reports",
  "integrations",
  "channels",
  "team",
  "ai-agents",
  "settings",
  "onboarding",
];

/** The folders of `web/` from the ground up: each imports only from its own rank and lower ones. */
export const LAYERS = [
  ["foundation"],
  ["design-system", "icons", "gallery"],
  ["services", "stores"],
  ["routing"],
  ...FEATURES.map((feature) => [feature]),
  ["app-shell"],
];

/** The same for the folders of `web/inbox/`. */
export const INBOX_ORDER = [["list", "narrow"], ["chats"], ["tickets"], ["navigation", "start"]];

export const TEST_CODE = /\.test(\.[a-z]+)?$|(^|\/)testing\//;
const PAGE_PACKAGE = /^(react|react-dom|react-router)(\/|$)/;
const SHARED_WITH_HOST = /^web\/foundation\/(async|config)\//;
const SHARED_WITH_SANDBOX = /^web\/(foundation|services)\//;
/** The scripts of the sandbox's shop, which run the chat widget in a browser. */
const WIDGET_HOST = "sandbox/areas/customer-page/browser/";

/** The folder of `web/` that a path is in. The files beside the folders belong to the shell. */
const layerOf = (/** @type {string} */ path) => /^web\/([^/]+)\//.exec(path)?.[1] ?? "app-shell";

/** A folder that isn't in the order ranks last: the test code, and the files directly in `web/inbox/`. */
function rankOf(/** @type {string} */ folder, /** @type {string[][]} */ order) {
  const rank = order.findIndex((folders) => folders.includes(folder));
  return rank === -1 ? order.length : rank;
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
    const inboxRankOf = (/** @type {string} */ path) => rankOf(path.split("/")[2], INBOX_ORDER);
    if (from === "inbox" && inboxRankOf(target) > inboxRankOf(file))
      return `The order inside inbox/ is ${INBOX_ORDER.map((folders) => folders.join(" and ")).join(", then ")}.`;
    return specifier.startsWith("@/") ? "Inside a layer, import with a relative path." : undefined;
  }
  if (FEATURES.includes(from) && target.startsWith("web/foundation/changes/"))
    return "Give the update mutation what was opened and what was edited: it does the merging.";
  if (!specifier.startsWith(`@/${to}/`)) return "Between layers, import with @/<layer>/….";
  if (to === "gallery") return "The gallery is no part of the application.";
  if (to !== "testing" && rankOf(to, LAYERS) > rankOf(from, LAYERS))
    return `In the order of the layers and features, ${to}/ comes after ${from}/.`;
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
  if (runtime !== "web" && target.startsWith("scripts/")) return;

  if (runtime === "web" && target !== "desktop/contract")
    return "Outside web/, the page imports only desktop/contract.";
  if (runtime === "desktop" && !SHARED_WITH_HOST.test(target))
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
