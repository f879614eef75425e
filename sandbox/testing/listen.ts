import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { getRequestListener } from "@hono/node-server";
import { Hono } from "hono";
import { cors } from "hono/cors";
import { createSandbox, type Sandbox } from "../app";

/** Serves a sandbox on a free port. */
export async function listen(sandbox: Sandbox): Promise<{ origin: string; stop: () => void }> {
  const server = createServer(getRequestListener(sandbox.fetch));
  server.on("upgrade", (request, connection, head) => {
    if (!sandbox.upgrade(request, connection, head)) connection.destroy();
  });
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  // A sandbox that nobody stops must not keep the test run alive.
  server.unref();
  const { port } = server.address() as AddressInfo;
  return {
    origin: `http://127.0.0.1:${port}`,
    stop() {
      sandbox.close();
      server.closeAllConnections();
      server.close();
    },
  };
}

/** Serves a new sandbox whose control API a test page on another origin may call. */
export function listenForPage(pageOrigin: string): ReturnType<typeof listen> {
  const sandbox = createSandbox();
  const app = new Hono()
    .use("/sandbox/*", cors({ origin: pageOrigin, maxAge: 600 }))
    .all("*", (c) => sandbox.fetch(c.req.raw, c.env as Parameters<Sandbox["fetch"]>[1]));
  return listen({ ...sandbox, fetch: app.fetch });
}
