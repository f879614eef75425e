const ROUTER = /node_modules\/react-router\/dist\/.*\.mjs$/;
const LOADER = "async function loadRouteModule(";
const RELOAD = /window\.location\.reload\(\);\s*return new Promise\(\(\) => \{\s*\}\);/;

/** The router drops what is thrown here if the route has no loader, and then shows nothing at all. */
const FAILING_MODULE = `const fail = () => { throw error; };
return { default: fail, clientLoader: fail, clientAction: fail };`;

/**
 * Makes a route whose module fails to load throw that error, so that the error boundary decides about a reload and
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
        return { code: code.replace(RELOAD, FAILING_MODULE), map: null };
      },
    },
  };
}
