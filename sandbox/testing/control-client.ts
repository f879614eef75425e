// Used by end-to-end, component and logic tests alike, so this module needs nothing but `fetch`.

import type { RequestersView } from "../areas/help-desk/email/requesters-view.types";

const DOMAIN = "birchandbloom.example";

/** The sample workspace's teammates, by what they may do. */
export const Teammate = {
  Owner: `nora@${DOMAIN}`,
  Admin: `tom.becker@${DOMAIN}`,
  Agent: `aisha@${DOMAIN}`,
  /** Has no access to chats. */
  TicketAgent: `grace@${DOMAIN}`,
  /** Has neither chats nor tickets for now. */
  Suspended: `oscar@${DOMAIN}`,
} as const;

export interface WorkspaceOptions {
  /** That many active chats of the main agent. */
  chats?: number;
  /** That many events in the first of those chats. */
  events?: number;
  /** That many more closed chats. */
  archived?: number;
  /** The number of contacts to add. */
  contacts?: number;
  /** That many tickets in all. */
  tickets?: number;
  /** A year of past chats, tickets, visits and orders, for reports. */
  history?: boolean;
  workspace?: "new" | "moved" | "legacy";
  source?: string;
  hours_ago?: number;
}

interface EmailContent {
  text?: string;
  html?: string;
  /** The HTML shows a file with a `cid` as `<img src="cid:…">`. */
  files?: { name: string; type: string; base64: string; cid?: string }[];
}

interface IncomingEmail extends EmailContent {
  from: string;
  name?: string;
  to?: string;
  subject?: string;
}

interface StartedChat {
  chat_id: string;
  thread_id: string;
  customer_id: string;
}

interface ChannelSecrets {
  botTokens: string[];
  twilio: { account_sid: string; auth_token: string };
  /** By number id. */
  whatsAppCodes: Record<string, string>;
}

interface Tokens {
  access: string;
  refresh: string;
  expiresIn: number;
  tokenTimestamp: number;
  signIn: string;
}

export interface Fault {
  /** A path or a socket action. */
  match: string;
  method?: "GET" | "POST" | "PUT" | "PATCH" | "DELETE";
  status?: number;
  /** The service does as asked, and only its response is lost. With a `status`, a gateway responds with that instead. */
  loses_response?: boolean;
  error?: string | Record<string, unknown>;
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
  method?: string;
  kind: "http" | "socket";
  name: string;
  payload?: unknown;
}

/** The sandbox's control API: what happens outside the application while somebody works in it. */
export function createSandboxControl(origin: string) {
  // Tests stub `fetch` to observe or fail the page's requests, which must not affect these.
  const { fetch } = globalThis;
  async function call<Result>(method: string, path: string, body?: object): Promise<Result> {
    const response = await fetch(`${origin}/sandbox/${path}`, {
      method,
      headers: { "Content-Type": "application/json" },
      body: body && JSON.stringify(body),
    });
    if (!response.ok) throw new Error(`${method} ${path}: ${response.status} ${await response.text()}`);
    return response.json();
  }
  const getLog = () => call<LogEntry[]>("GET", "log");
  return {
    /** For a control call that has no method here; the path is relative to `/sandbox/`. */
    call,
    reset: (options: WorkspaceOptions = {}) => call("POST", "reset", options),
    signIn: (email?: string) => call<Tokens>("POST", "sign-in", { email }),
    /** Applies the chat timeouts as if every chat had been quiet for this long. */
    keepQuiet: (minutes: number) => call("POST", "quiet", { minutes }),
    /** Leaves new chats to the teammates, as long as one accepts them. */
    backUpWithAiAgents: () => call("POST", "ai-agents/back-up"),
    startChat: (chat: { name?: string; text: string; assign?: "agent" | "queue" | "none" }) =>
      call<StartedChat>("POST", "chats", chat),
    /** A new customer writes through a messaging channel. The chat goes to the team that the rules choose. */
    writeIn: (channel: string, chat: { name?: string; text: string; asset_id?: string; assign?: "agent" | "team" }) =>
      call<StartedChat & { team_id: number }>("POST", `channels/${channel}/chats`, chat),
    connectChannel: (channel: string) => call("POST", `channels/${channel}/connect`, {}),
    /** The provider breaks the connection of a number, page, account or bot. */
    failChannel: (channel: string, failure: { asset_id?: string; code?: string } = {}) =>
      call("POST", `channels/${channel}/fail`, failure),
    /** Ends the connections of the Shopify stores. */
    expireStores: () => call("POST", "stores/expire", {}),
    getChannelSecrets: () => call<ChannelSecrets>("GET", "channels/secrets"),
    /** The example chat of onboarding, for the main agent. */
    startSampleChat: () => call<StartedChat>("POST", "sample-chat", {}),
    write: (chatId: string, text: string) => call<{ event_id: string }>("POST", `chats/${chatId}/messages`, { text }),
    getChat: (chatId: string) => call<CustomersView>("GET", `chats/${chatId}`),
    startTicket: (email: IncomingEmail) => call<{ ticket_id: string; short_id: string }>("POST", "tickets", email),
    writeToTicket: (ticketId: string, content: string | EmailContent) =>
      call<{ event_id: string }>(
        "POST",
        `tickets/${ticketId}/messages`,
        typeof content === "string" ? { text: content } : content,
      ),
    getTicket: (ticketId: string) => call<RequestersView>("GET", `tickets/${ticketId}`),
    placeOrder: (customerId: string, order: NewOrder = {}) =>
      call<{ order_id: string; order_number: string }>("POST", `customers/${customerId}/orders`, order),
    /** Replaces a visitor's cart. */
    fillCart: (customerId: string, cart: NewOrder["line_items"]) =>
      call("POST", `visitors/${customerId}/cart`, { cart }),
    setFaults: (faults: Faults) => call("POST", "faults", faults),
    getLog,
    /** The payloads of the logged requests and socket messages whose path or action ends in `name`, oldest first. */
    getPayloads: async (name: string) =>
      (await getLog()).filter((entry) => entry.name.endsWith(name)).map(({ payload }) => payload),
    /** Those to the chats alone: the tickets have a connection of their own, which may be the first. */
    getChatLogins: async () =>
      (await getLog()).filter(({ name, payload }) => name === "login" && Object.hasOwn(Object(payload), "application")),
  };
}

export type SandboxControl = ReturnType<typeof createSandboxControl>;

interface NewOrder {
  platform?: string;
  currency?: string;
  line_items?: { title: string; price: number; quantity: number }[];
}
