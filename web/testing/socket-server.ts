import type { AddressInfo } from "node:net";
import { vi } from "vitest";
import { WebSocket, WebSocketServer } from "ws";

interface Frame {
  action: string;
  request_id: string;
  payload: unknown;
}

type ResponseBody = { payload: unknown } | { error: { type: string; message: string; data?: Record<string, unknown> } };

/** Node's sockets emit an unhandled error when closed while connecting; browser sockets don't. */
export class PageSocket extends WebSocket {
  constructor(url: string) {
    super(url);
    this.on("error", () => {});
  }
}

/**
 * A fake agent-chat service on a real socket. It responds to every action with an empty payload unless overridden; an
 * override that returns null sends no response.
 */
export async function startSocketServer() {
  vi.stubGlobal("WebSocket", PageSocket);
  const server = new WebSocketServer({ port: 0, host: "127.0.0.1" });
  await new Promise((resolve) => server.on("listening", resolve));
  const { port } = server.address() as AddressInfo;

  const answers: Record<string, ((frame: Frame) => ResponseBody | null) | undefined> = {};
  const received: Frame[] = [];
  const connections: WebSocket[] = [];

  server.on("connection", (connection) => {
    connections.push(connection);
    connection.on("message", (data) => {
      const frame: Frame = JSON.parse(String(data));
      received.push(frame);
      const response = service.respondToFrame(frame);
      if (response) connection.send(JSON.stringify(response));
    });
  });

  const service = {
    url: `ws://127.0.0.1:${port}/`,
    answers,
    /** Override it to fake a service with a different frame format. */
    respondToFrame(frame: Frame): object | null {
      const response = answers[frame.action] ? answers[frame.action]?.(frame) : { payload: {} };
      const { action, request_id } = frame;
      return response ? { type: "response", action, request_id, ...response } : null;
    },
    received,
    connections,
    send: (value: unknown) => connections.at(-1)?.send(typeof value === "string" ? value : JSON.stringify(value)),
    countOf: (action: string) => received.filter((frame) => frame.action === action).length,
    async stop() {
      for (const connection of connections) connection.terminate();
      await new Promise((resolve) => server.close(resolve));
    },
  };
  return service;
}

export type SocketServer = Awaited<ReturnType<typeof startSocketServer>>;

/** Waits for what other processes and sockets do, without touching faked timers. */
export async function until(isTrue: () => boolean): Promise<void> {
  for (let turns = 0; !isTrue(); turns++) {
    if (turns > 200_000) throw new Error("It never came true.");
    await new Promise((resolve) => setImmediate(resolve));
  }
}
