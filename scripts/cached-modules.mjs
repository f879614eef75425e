const MODULE = /^\/(web|sandbox)\/[^?]+\.tsx?$/;

/**
 * Serves the modules of the component tests, of which each test file loads hundreds anew. The browser keeps those it has
 * loaded, and they come without source maps: those in reports are looked up here. Mocked modules still come from their
 * test, since the browser leaves its cache out while a test replaces requests. Not for watching, where modules change.
 * @returns {import("vite").Plugin}
 */
export function cachedModules() {
  return {
    name: "ruxo-cached-modules",
    configureServer(server) {
      if (server.config.server.watch) return;
      server.middlewares.use(async (request, response, next) => {
        const { url = "", headers } = request;
        if (headers["sec-fetch-dest"] !== "script") return next();
        if (MODULE.test(url)) {
          const result = await server.environments.client.transformRequest(url).catch(next);
          if (!result) return;
          response.setHeader("Content-Type", "text/javascript");
          response.setHeader("Cache-Control", "max-age=3600");
          response.end(result.code);
          return;
        }
        const setHeader = response.setHeader.bind(response);
        response.setHeader = (name, value) =>
          setHeader(name, name === "Cache-Control" && value === "no-cache" ? "max-age=3600" : value);
        next();
      });
    },
  };
}
