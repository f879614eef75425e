/*
 * Lets Vite's development server answer for the sandbox too. Requests and socket upgrades on the
 * sandbox's paths go to one sandbox, loaded when first needed, while the shop's scripts come from
 * a separate build that source changes invalidate. Everything else is left to Vite.
 */
import { join } from "node:path";
import { getRequestListener } from "@hono/node-server";
import type { Plugin, ViteDevServer } from "vite";
import type { Sandbox } from "./app";
import { buildShopScripts } from "./build-shop-scripts.ts";

/**
 * The name must be a whole segment: `/setup?step=1` matches, `/setups` doesn't.
 */
const SANDBOX_PATHS = /^\/(services|sandbox|customer|outside|downloads|setup)(\/|\?|$)/;

async function loadSandbox(server: ViteDevServer): Promise<Sandbox> {
  const { createSandbox } = await server.ssrLoadModule("/sandbox/app.ts");
  const sandbox: Sandbox = createSandbox();
  sandbox.openShop();
  return sandbox;
}

/** Builds the shop's scripts when they are first requested, and again after a source file has changed. */
function serveShopScripts(server: ViteDevServer): void {
  const folder = join(server.config.root, ".cache", "shop");
  let listener: Promise<ReturnType<typeof getRequestListener>> | undefined;
  async function rebuild() {
    await buildShopScripts(folder);
    const { createShopFiles } = await server.ssrLoadModule("/sandbox/static-files.ts");
    return getRequestListener(createShopFiles(folder).fetch);
  }
  server.watcher.on("change", (file) => {
    // The build's own output lies in this folder and must not invalidate the build.
    if (!file.startsWith(folder)) listener = undefined;
  });
  server.middlewares.use("/customer/assets", (request, response, next) => {
    // Keeping the promise lets simultaneous requests share one build. A failed build is kept as
    // well, and passes its error to `next` until a file changes.
    listener ??= rebuild();
    listener.then((serve) => serve(request, response), next);
  });
}

/** Serves the backend services from the development server, with one workspace for its lifetime. */
export function sandboxInDevelopment(): Plugin {
  return {
    name: "ruxo-sandbox",
    apply: "serve",
    configureServer(server) {
      let loading: Promise<Sandbox> | undefined;
      const getSandbox = () => {
        loading ??= loadSandbox(server);
        return loading;
      };

      // Has to come first, since the paths below include `/customer` and would take the script
      // requests.
      serveShopScripts(server);
      server.middlewares.use((request, response, next) => {
        if (!SANDBOX_PATHS.test(request.url ?? "")) return next();
        getSandbox().then(({ fetch }) => getRequestListener(fetch)(request, response), next);
      });
      server.httpServer?.on("upgrade", (request, connection, head) => {
        // Other upgrades, such as Vite's own for hot reloading, must stay untouched.
        if (!SANDBOX_PATHS.test(request.url ?? "")) return;
        getSandbox().then(
          ({ upgrade }) => upgrade(request, connection, head) || connection.destroy(),
          () => connection.destroy(),
        );
      });
    },
  };
}
