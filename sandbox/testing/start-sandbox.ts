import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { getRequestListener } from "@hono/node-server";
import { onTestFinished } from "vitest";
import { createSandbox } from "../app";

export interface TestSandbox {
  origin: string;
  /** Sends JSON, mostly by POST, and reads the answer. */
  call: (path: string, body?: unknown, options?: CallOptions) => Promise<Answer>;
  /** The access token of a teammate, or of the main agent. */
  signIn: (email?: string) => Promise<string>;
}

interface CallOptions {
  method?: string;
  token?: string;
  headers?: Record<string, string>;
}

interface Answer {
  status: number;
  // Tests know what they asked for.
  // biome-ignore lint/suspicious/noExplicitAny: the answer of any service
  body: any;
}

/** A sandbox behind a real port, and the way to end it. */
export async function serveSandbox(
  options?: Parameters<typeof createSandbox>[0],
): Promise<TestSandbox & { stop: () => void }> {
  const sandbox = createSandbox(options);
  const server = createServer(getRequestListener(sandbox.fetch));
  server.on("upgrade", (request, connection, head) => {
    if (!sandbox.upgrade(request, connection, head)) connection.destroy();
  });
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  const stop = () => {
    sandbox.close();
    server.closeAllConnections();
    server.close();
  };
  const { port } = server.address() as AddressInfo;
  const origin = `http://127.0.0.1:${port}`;

  const call: TestSandbox["call"] = async (path, body, { method = "POST", token, headers } = {}) => {
    const response = await fetch(origin + path, {
      method,
      headers: { "Content-Type": "application/json", ...(token && { Authorization: `Bearer ${token}` }), ...headers },
      body: method === "GET" ? undefined : JSON.stringify(body ?? {}),
    });
    const text = await response.text();
    return { status: response.status, body: text.startsWith("{") || text.startsWith("[") ? JSON.parse(text) : text };
  };
  return { origin, call, stop, signIn: async (email) => (await call("/sandbox/sign-in", { email })).body.access };
}

/** A sandbox of the test's own, which ends with the test. */
export async function startSandbox(options?: Parameters<typeof createSandbox>[0]): Promise<TestSandbox> {
  const { stop, ...sandbox } = await serveSandbox(options);
  onTestFinished(stop);
  return sandbox;
}
