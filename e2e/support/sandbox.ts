/**
 * Wraps the sandbox's HTTP endpoints in typed methods, so that a test can act as the world around
 * the application. They all go through one helper, which sends JSON, throws on an error status and
 * returns the parsed answer. Nothing is kept between calls but the origin.
 */
interface StartedChat {
  chat_id: string;
  thread_id: string;
  customer_id: string;
}

interface Tokens {
  access: string;
  refresh: string;
  /**
   * Counted in seconds, whereas the timestamp below is in milliseconds, like Date.now().
   */
  expiresIn: number;
  tokenTimestamp: number;
}

export interface Fault {
  /** A path or a socket action. */
  match: string;
  status?: number;
  error?: Record<string, unknown>;
  times?: number;
}

interface Faults {
  delay_ms?: number;
  fail?: Fault[];
  socket?: "drop" | "refuse" | "accept";
}

interface CustomersView {
  active: boolean;
  messages: { from: "agent" | "customer"; text: string }[];
}

interface LogEntry {
  kind: "http" | "socket";
  name: string;
  payload?: unknown;
}

/** The sandbox's control door: what happens outside the application while somebody works in it. */
export function createSandboxControl(origin: string) {
  async function call<ResponseBody>(method: string, path: string, body?: object): Promise<ResponseBody> {
    // Without a body the field stays undefined, which matters because fetch rejects a GET that has
    // one.
    const response = await fetch(`${origin}/sandbox/${path}`, {
      method,
      headers: { "Content-Type": "application/json" },
      body: body && JSON.stringify(body),
    });
    // An error status doesn't make fetch reject, so it is turned into an error here, with the
    // answer's text to explain it.
    if (!response.ok) throw new Error(`${method} ${path}: ${response.status} ${await response.text()}`);
    return response.json();
  }
  return {
    reset: (options: { chats?: number; events?: number } = {}) => call("POST", "reset", options),
    // An undefined email disappears from the JSON, which leaves the choice of person to the
    // sandbox.
    signIn: (email?: string) => call<Tokens>("POST", "sign-in", { email }),
    startChat: (chat: { name?: string; text: string; assign?: "agent" | "queue" | "none" }) =>
      call<StartedChat>("POST", "chats", chat),
    write: (chatId: string, text: string) => call<{ event_id: string }>("POST", `chats/${chatId}/messages`, { text }),
    getChat: (chatId: string) => call<CustomersView>("GET", `chats/${chatId}`),
    setFaults: (faults: Faults) => call("POST", "faults", faults),
    getLog: () => call<LogEntry[]>("GET", "log"),
  };
}

export type SandboxControl = ReturnType<typeof createSandboxControl>;
