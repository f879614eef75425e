import type { IncomingMessage } from "node:http";
import type { Duplex } from "node:stream";
import { Hono } from "hono";
import { cors } from "hono/cors";
import { type WebSocket, WebSocketServer } from "ws";
import { createBackend } from "./backend";
import { createControlDoor } from "./control/control-door";
import { createCustomerPage } from "./customer/customer-page";
import { createDownloads, createOutsidePages } from "./outside/outside-pages";
import { createAccountsService } from "./services/accounts/accounts.service";
import { createApplicationsService } from "./services/applications/applications.service";
import { createExternalPlatformsService } from "./services/external-platforms/external-platforms.service";
import { createFernholtService } from "./services/fernholt/fernholt.service";
import { serveFernholtSocket } from "./services/fernholt/fernholt-socket";
import { serveAgentChatSocket } from "./services/quintaro/agent-chat/agent-chat-socket";
import { createQuintaroActions } from "./services/quintaro/create-actions";
import { createQuintaroService } from "./services/quintaro/quintaro.service";
import { createRuxoService } from "./services/ruxo/ruxo.service";
import type { SandboxEnv } from "./services/service";
import { createPageFiles } from "./static-files";

/** Closes a socket as a server does that goes away for a moment: its client comes back. */
const SERVICE_RESTART = 1012;
const MAX_MESSAGE_SIZE = 1024 * 1024;
const PAGE_ORIGINS = /^(https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?|app:\/\/-|https:\/\/-)$/;

export interface Sandbox {
  fetch: Hono<SandboxEnv>["fetch"];
  /** Takes a connection over when it asks for one of the services' sockets; false leaves it to others. */
  upgrade: (request: IncomingMessage, connection: Duplex, head: Buffer) => boolean;
  close: () => void;
}

interface SandboxOptions {
  /** Where the built page lies; without it only the services answer. */
  pageFolder?: string;
}

/** Every backend service of the application in one, with a workspace of its own. */
export function createSandbox({ pageFolder }: SandboxOptions = {}): Sandbox {
  const backend = createBackend();
  const quintaro = createQuintaroActions(backend);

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
  app.route("/services/accounts", createAccountsService(backend));
  app.route("/services/quintaro", createQuintaroService(backend, quintaro));
  app.route("/services/fernholt", createFernholtService(backend));
  app.route("/services/ruxo", createRuxoService(backend));
  app.route("/services/external-platforms", createExternalPlatformsService(backend));
  app.route("/services/applications", createApplicationsService(backend));
  app.route("/sandbox", createControlDoor(backend));
  app.route("/customer", createCustomerPage(backend));
  app.route("/outside", createOutsidePages());
  app.route("/downloads", createDownloads());
  if (pageFolder) app.route("/", createPageFiles(backend, pageFolder));

  const server = new WebSocketServer({ noServer: true, maxPayload: MAX_MESSAGE_SIZE });
  const sockets: Record<string, (socket: WebSocket, request: IncomingMessage) => void> = {
    "/services/quintaro/v3.5/agent/rtm/ws": (socket, request) =>
      serveAgentChatSocket(backend, quintaro.agentChat, socket, request),
    "/services/fernholt/ws": (socket, request) => serveFernholtSocket(backend, socket, request),
  };
  const dropAll = () => {
    for (const client of server.clients) client.close(SERVICE_RESTART);
  };
  backend.faults.onDrop(dropAll);

  return {
    fetch: app.fetch,
    upgrade(request, connection, head) {
      const path = request.url?.split("?")[0] ?? "";
      const serve = Object.hasOwn(sockets, path) ? sockets[path] : undefined;
      if (!serve) return false;
      if (backend.faults.refusesSockets()) connection.destroy();
      else server.handleUpgrade(request, connection, head, serve);
      return true;
    },
    close() {
      for (const client of server.clients) client.terminate();
    },
  };
}
