/**
 * Lets the page of the component tests keep the modules it has loaded. Each test file imports hundreds of them anew,
 * and without this asks the server about every one. Mocked modules still come from their test, since the browser
 * leaves its cache out while a test replaces requests. Not for watching, where modules change.
 * @returns {import("vite").Plugin}
 */
export function cachedModules() {
  return {
    name: "ruxo-cached-modules",
    configureServer(server) {
      if (server.config.server.watch) return;
      server.middlewares.use((request, response, next) => {
        if (request.headers["sec-fetch-dest"] === "script") {
          const setHeader = response.setHeader.bind(response);
          response.setHeader = (name, value) =>
            setHeader(name, name === "Cache-Control" && value === "no-cache" ? "max-age=3600" : value);
        }
        next();
      });
    },
  };
}
