const ROUTER = /node_modules\/react-router\/dist\/.*\.mjs$/;
const LOADER = "async function loadRouteModule(";
const RELOAD = /window\.location\.reload\(\);\s*return new Promise\(\(\) => \{\s*\}\);/;

/**
 * Makes the router throw when a route module fails to load, so that the error boundary decides about a reload and
 * counts it. The router itself reloads every time, without end and even offline, and has no option to stop that.
 * @returns {import("vite").Plugin}
 */
export function routeModuleFailures() {
  return {
    name: "ruxo-route-module-failures",
    apply: "build",
    transform: {
      filter: { id: ROUTER, code: LOADER },
      handler(code) {
        if (!RELOAD.test(code)) this.error("The router's loadRouteModule has changed: adapt this plugin to it.");
        return { code: code.replace(RELOAD, "throw error;"), map: null };
      },
    },
  };
}
