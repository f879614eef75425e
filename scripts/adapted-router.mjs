const ROUTER = /node_modules\/react-router\/dist\/.*\.mjs$/;
const LOADER = "async function loadRouteModule(";
const RELOAD = /window\.location\.reload\(\);\s*return new Promise\(\(\) => \{\s*\}\);/;
const WARNINGS = /\bENABLE_DEV_WARNINGS = true\b/;

/** The router drops what is thrown here if the route has no loader, and then shows nothing at all. */
const FAILING_MODULE = `const fail = () => { throw error; };
return { default: fail, clientLoader: fail, clientAction: fail };`;

/**
 * Makes two changes to the router, for which it has no options.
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
        if (!RELOAD.test(code) || !WARNINGS.test(code)) {
          this.error("The router has changed: adapt scripts/adapted-router.mjs to it.");
        }
        const adapted = code.replace(RELOAD, FAILING_MODULE).replace(WARNINGS, "ENABLE_DEV_WARNINGS = false");
        return { code: adapted, map: null };
      },
    },
  };
}
