/*
 * Passes requests for the gallery from the development server to a second Vite server in
 * middleware mode, which shares its HTTP server for the websocket.
 */
import { fileURLToPath } from "node:url";
import { createServer, type Plugin, type ViteDevServer } from "vite";

/** Shows the gallery at /gallery of the development server; it starts with its first visitor. */
export function galleryInDevelopment(): Plugin {
  let gallery: Promise<ViteDevServer> | undefined;
  return {
    name: "ruxo-gallery",
    apply: "serve",
    configureServer({ httpServer, middlewares }) {
      const start = () =>
        createServer({
          configFile: fileURLToPath(new URL("./vite.config.ts", import.meta.url)),
          server: { middlewareMode: true, ...(httpServer && { ws: { server: httpServer } }) },
        });
      middlewares.use((request, response, next) => {
        // "/gallery", "/gallery/a" and "/gallery?a" match; "/gallery-a" goes on to the next
        // handler.
        if (!/^\/gallery(?:[/?]|$)/.test(request.url ?? "")) return next();
        // Keeping the promise, not the server, lets requests that arrive during the start share
        // it.
        gallery ??= start();
        gallery.then((server) => server.middlewares(request, response, next), next);
      });
      httpServer?.once("close", () => gallery?.then((server) => server.close()));
    },
  };
}
