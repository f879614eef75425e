import type { IncomingMessage } from "node:http";
import type { Duplex } from "node:stream";
import { Hono } from "hono";
import { cors } from "hono/cors";
import { type WebSocket, WebSocketServer } from "ws";
import { AREA_STATES, ENDPOINTS } from "./areas/all-areas";
import { deliverWebhooks } from "./areas/api-access/deliver-webhooks";
import { acceptPersonalTokens } from "./areas/api-access/public-api";
import { serveAgentChatSocket } from "./areas/chats/agent-chat-socket";
import { startLiveVisitors } from "./areas/customers/live/live-visitors";
import { serveHelpDeskSocket } from "./areas/help-desk/help-desk-socket";
import { pushNewTickets } from "./areas/help-desk/web-push/new-ticket-pushes";
import { watchClock } from "./areas/team/watch-clock";
import { runTriggeredSkills } from "./areas/workflows/run-triggered-skills";
import { type Backend, createBackend } from "./core/backend";
import { mountEndpoints } from "./core/mount-endpoints";
import type { SandboxEnv } from "./core/service";
import { createDownloads, createThirdPartyPages } from "./pages/third-party-pages";
import { createPageFiles, createShopFiles } from "./static-files";

/** The close code of a restarting server, after which clients reconnect. */
const SERVICE_RESTART = 1012;
const MAX_MESSAGE_SIZE = 1024 * 1024;
const PAGE_ORIGINS = /^(https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?|app:\/\/-|https:\/\/-)$/;

export interface Sandbox {
  backend: Backend;
  fetch: Hono<SandboxEnv>["fetch"];
  /** Takes over a connection to one of the services' sockets; returns false for any other path. */
  upgrade: (request: IncomingMessage, connection: Duplex, head: Buffer) => boolean;
  /** Fills the workspace with its history and lets visitors come and go, for people who try the application. */
  openShop: () => void;
  close: () => void;
}

interface SandboxOptions {
  /** The folder of the built page; without it only the services are served. */
  pageFolder?: string;
  /** The folder of the shop's built scripts. */
  shopFolder?: string;
}

/** Creates all backend services of the application, with a workspace of their own. */
export function createSandbox({ pageFolder, shopFolder }: SandboxOptions = {}): Sandbox {
  const backend = createBackend(AREA_STATES);
  pushNewTickets(backend);
  runTriggeredSkills(backend);
  deliverWebhooks(backend);

  const app = new Hono<SandboxEnv>({ strict: false });
  app.use(
    "/services/*",
    cors({
      origin: (origin) => (PAGE_ORIGINS.test(origin) ? origin : null),
      allowHeaders: [
        "Authorization",
        "Content-Type",
        "X-Region",
        "X-Fernholt-Connection-ID",
        "X-External-Account-UUID",
      ],
      exposeHeaders: ["x-fernholt-request-id", "Retry-After"],
      maxAge: 600,
    }),
  );
  // These ask for no sign-in, so a website that is open meanwhile could use them too.
  for (const path of ["/sandbox/*", "/customer/*", "/outside/*"]) {
    app.use(path, async (c, next) => {
      const origin = c.req.header("Origin");
      if (c.req.method === "GET" || !origin || PAGE_ORIGINS.test(origin)) return next();
      return c.text("Only pages on this machine may do this.", 403);
    });
  }
  if (shopFolder) app.route("/customer/assets", createShopFiles(shopFolder));
  for (const service of ["quintaro", "fernholt"]) app.use(`/services/${service}/*`, acceptPersonalTokens(backend));
  mountEndpoints(app, backend, ENDPOINTS);
  app.route("/outside", createThirdPartyPages());
  app.route("/downloads", createDownloads());
  if (pageFolder) app.route("/", createPageFiles(backend, pageFolder));

  const server = new WebSocketServer({ noServer: true, maxPayload: MAX_MESSAGE_SIZE });
  const sockets: Record<string, (socket: WebSocket, request: IncomingMessage) => void> = {
    "/services/quintaro/v3.5/agent/rtm/ws": (socket, request) =>
      serveAgentChatSocket(backend, ENDPOINTS, socket, request),
    "/services/fernholt/ws": (socket, request) => serveHelpDeskSocket(backend, socket, request),
  };
  const dropAll = () => {
    for (const client of server.clients) client.close(SERVICE_RESTART);
  };
  backend.faults.onDrop(dropAll);

  return {
    backend,
    fetch: app.fetch,
    upgrade(request, connection, head) {
      const path = request.url?.split("?")[0] ?? "";
      const serve = Object.hasOwn(sockets, path) ? sockets[path] : undefined;
      if (!serve) return false;
      if (backend.faults.refusesSockets()) connection.destroy();
      else server.handleUpgrade(request, connection, head, serve);
      return true;
    },
    openShop() {
      backend.reset({ history: true });
      startLiveVisitors(backend);
      watchClock(backend);
    },
    close() {
      for (const client of server.clients) client.terminate();
    },
  };
}
