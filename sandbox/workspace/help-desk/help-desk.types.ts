/*
 * Describes what the help desk stores and which changes it announces. Records lie in one list per
 * kind, while tickets and transactions are held in maps. `HelpDeskEvents` pairs each event name
 * with the payload that its listeners get.
 */
import type {
  AttachmentTransaction,
  EmailDomain,
  FernholtAgent,
  FernholtLicense,
  FernholtRecord,
  Mailbox,
  TicketCannedResponseRecord,
  TicketField,
  TicketingTeam,
  TicketRule,
  TicketTag,
  TicketView,
} from "@/services/fernholt/help-desk.types";
import type { TicketPresence, TicketPushTarget } from "@/services/fernholt/socket/ticket-socket.types";
import type { Ticket, TicketEvent } from "@/services/fernholt/tickets/tickets.types";

/** Every kind of record that is read and changed in the same way. */
export const RESOURCES = [
  "agents",
  "blockedEmails",
  "cannedResponses",
  "customFields",
  "emailDomains",
  "mailboxes",
  "replyAddresses",
  "rules",
  "tags",
  "teams",
  "trustedEmails",
  "views",
] as const;
/**
 * Derived from the list, so a kind added there also becomes a required key of `Records`.
 */
export type Resource = (typeof RESOURCES)[number];

interface KnownRecords {
  agents: FernholtAgent[];
  cannedResponses: TicketCannedResponseRecord[];
  customFields: TicketField[];
  emailDomains: EmailDomain[];
  mailboxes: Mailbox[];
  rules: TicketRule[];
  tags: TicketTag[];
  teams: TicketingTeam[];
  views: TicketView[];
}

/**
 * Kinds without an entry in `KnownRecords`, such as `blockedEmails`, fall back to plain
 * `FernholtRecord` lists.
 */
export type Records = KnownRecords & Record<Exclude<Resource, keyof KnownRecords>, FernholtRecord[]>;

export interface StoredTicket extends Ticket {
  events: TicketEvent[];
}

export interface HelpDesk {
  license: FernholtLicense;
  records: Records;
  tickets: Map<string, StoredTicket>;
  transactions: Map<string, AttachmentTransaction>;
}

/** What connected agents may want to hear of. */
export interface HelpDeskEvents {
  ticketChanged: { ticket: StoredTicket; isNew: boolean };
  /**
   * Only the id travels, as listeners can't count on the ticket still being stored.
   */
  ticketDeleted: { ticketId: string };
  recordChanged: {
    target: TicketPushTarget;
    action: "create" | "update" | "delete";
    record: { ID: string | number };
  };
  presence: { ticketId: string; agentId: string; event: TicketPresence };
}
