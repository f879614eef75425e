import type { TicketFilters } from "../tickets/ticket-filters.types";

/** What the help-desk socket carries: JSON text frames, both ways. */

export const TICKET_PUSH_TARGETS = [
  "tickets",
  "agents",
  "tags",
  "licenses",
  "cannedResponses",
  "views",
  "replyAddresses",
  "teams",
  "mailboxes",
  "emailDomains",
  "trustedEmails",
  "blockedEmails",
  /** Live counters of ticket views. */
  "sources",
  /** What other agents do on a ticket right now. */
  "agentActions",
  "forwardingEmails",
  /** Identifies the list request whose tickets this connection follows. */
  "websocketFilters",
] as const;
export type TicketPushTarget = (typeof TICKET_PUSH_TARGETS)[number];

export interface TicketPushMessage {
  target?: TicketPushTarget;
  type: "response" | "push";
  action?: "create" | "update" | "delete" | "delist" | "subscribe" | "unsubscribe";
  payload?: { ID?: string; doc?: unknown };
  /** The id of the request being responded to; for a view's counter, the view's id. */
  requestID?: string;
  /** The list requests whose filters the pushed resource matches. */
  filteredByRequestIDs?: string[];
}

/** An agent's presence on a ticket. */
export type TicketPresence = "ticketTypingStart" | "ticketTypingStop" | "ticketViewingStart" | "ticketViewingStop";

/** Responses about the connection itself. */
export type TicketSessionMessage =
  | { type: "response"; action: "login"; payload: { connectionID: string }; error?: undefined }
  | { type: "response"; action: "login"; payload?: undefined; error: { type: string; message: string } }
  | { type: "response"; action: "ping" };

export type TicketSocketRequest =
  | { action: "login"; payload: { token: string; deviceID: string | null } }
  | { action: "ping" }
  | { action: "subscribe"; target: "tickets"; payload: { ID: string } }
  | { action: "unsubscribe"; target: "tickets"; requestID: string }
  | { action: "subscribe"; target: "sources"; requestID: string; payload: { filters: TicketFilters } }
  | { action: "unsubscribe"; target: "sources"; requestID: string; payload: { ID: string } }
  | { action: "notify"; target: "agentActions"; payload: { ID: string; event: TicketPresence } };
