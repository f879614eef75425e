import { onTestFinished } from "vitest";
import { createSandbox } from "../app";
import { createSandboxControl, type SandboxControl } from "./control-client";
import { listen } from "./listen";

export interface TestSandbox {
  origin: string;
  control: SandboxControl;
  /** Sends JSON, by POST unless the options say otherwise, and reads the response. */
  call: (path: string, body?: unknown, options?: CallOptions) => Promise<TestResponse>;
  /** The access token of a teammate, or of the main agent. */
  signIn: (email?: string) => Promise<string>;
}

interface CallOptions {
  method?: string;
  token?: string;
  headers?: Record<string, string>;
}

interface TestResponse {
  status: number;
  // Tests know what they asked for.
  // biome-ignore lint/suspicious/noExplicitAny: the response of any service
  body: any;
}

/** Serves a sandbox on a free port until `stop` is called. */
export async function serveSandbox(
  options?: Parameters<typeof createSandbox>[0],
): Promise<TestSandbox & { stop: () => void }> {
  const { origin, stop } = await listen(createSandbox(options));

  const call: TestSandbox["call"] = async (path, body, { method = "POST", token, headers } = {}) => {
    const response = await fetch(origin + path, {
      method,
      headers: { "Content-Type": "application/json", ...(token && { Authorization: `Bearer ${token}` }), ...headers },
      body: method === "GET" ? undefined : JSON.stringify(body ?? {}),
    });
    const text = await response.text();
    return { status: response.status, body: text.startsWith("{") || text.startsWith("[") ? JSON.parse(text) : text };
  };
  const control = createSandboxControl(origin);
  return { origin, control, call, stop, signIn: async (email) => (await control.signIn(email)).access };
}

/** A sandbox of the test's own, which ends with the test. */
export async function startSandbox(options?: Parameters<typeof createSandbox>[0]): Promise<TestSandbox> {
  const { stop, ...sandbox } = await serveSandbox(options);
  onTestFinished(stop);
  return sandbox;
}
