import { getRequestListener } from "@hono/node-server";
import type { Plugin, ViteDevServer } from "vite";
import type { Sandbox } from "./app";

const SANDBOX_PATHS = /^\/(services|sandbox|customer|outside|downloads|setup)(\/|\?|$)/;

async function loadSandbox(server: ViteDevServer): Promise<Sandbox> {
  const { createSandbox } = await server.ssrLoadModule("/sandbox/app.ts");
  const sandbox: Sandbox = createSandbox();
  sandbox.openShop();
  return sandbox;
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

      server.middlewares.use((request, response, next) => {
        if (!SANDBOX_PATHS.test(request.url ?? "")) return next();
        getSandbox().then(({ fetch }) => getRequestListener(fetch)(request, response), next);
      });
      server.httpServer?.on("upgrade", (request, connection, head) => {
        if (!SANDBOX_PATHS.test(request.url ?? "")) return;
        getSandbox().then(
          ({ upgrade }) => upgrade(request, connection, head) || connection.destroy(),
          () => connection.destroy(),
        );
      });
    },
  };
}
