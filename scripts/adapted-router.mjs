import { join } from "node:path";
import { root } from "./setup.mjs";

const ROUTER = /node_modules\/react-router\/dist\/.*\.mjs$/;
const LOADER = "async function loadRouteModule(";
const RELOAD = /window\.location\.reload\(\);\s*return new Promise\(\(\) => \{\s*\}\);/;
/** A route's module, or its loader's, action's or middleware's own. */
const ROUTE_IMPORT = /\bimport\(\s*(?:\/\*[^*]*\*\/\s*)*(route\.\w+)\s*\)/g;
const WARNINGS = /\bENABLE_DEV_WARNINGS = true\b/;

const PAGE_SERVER = join(root, "web", "foundation", "stale-build", "page-server.ts");
const LOAD = `import { loadThroughOutage } from ${JSON.stringify(PAGE_SERVER)};`;

/** The router drops what is thrown here if the route has no loader, and then shows nothing at all. */
const FAILING_MODULE = `const fail = () => { throw error; };
return { default: fail, clientLoader: fail, clientAction: fail };`;

/**
 * Makes three changes to the router, for which it has no options.
 * - While the server is out of reach, a navigation whose code can't load waits for it, and the screen before it stays.
 * - A route whose module fails to load throws that error, so that the error boundary decides about a reload and counts
 *   it. The router itself reloads every time, without end and even offline.
 * - It leaves out its warnings to developers, which its package otherwise brings into every build.
 *
 * @returns {import("vite").Plugin}
 */
export function adaptedRouter() {
  return {
    name: "ruxo-adapted-router",
    apply: "build",
    transform: {
      filter: { id: ROUTER, code: LOADER },
      handler(code) {
        if (!RELOAD.test(code) || !WARNINGS.test(code) || code.match(ROUTE_IMPORT)?.length !== 4) {
          this.error("The router has changed: adapt scripts/adapted-router.mjs to it.");
        }
        const adapted = code
          .replace(RELOAD, FAILING_MODULE)
          .replace(ROUTE_IMPORT, "loadThroughOutage(() => import(/* @vite-ignore */ $1))")
          .replace(WARNINGS, "ENABLE_DEV_WARNINGS = false");
        return { code: `${LOAD}\n${adapted}`, map: null };
      },
    },
  };
}
