import type { TicketStatus } from "@/services/fernholt/fernholt-api.types";
import type {
  AttachmentTransaction,
  EmailDomain,
  FernholtAgent,
  FernholtLicense,
  Mailbox,
  ReplyAddress,
  SpamAddress,
  TicketCannedResponseRecord,
  TicketField,
  TicketingTeam,
  TicketRule,
  TicketTag,
  TicketView,
} from "@/services/fernholt/help-desk.types";
import type { TicketPresence, TicketPushTarget } from "@/services/fernholt/socket/ticket-socket.types";
import type { Ticket, TicketEvent } from "@/services/fernholt/tickets/tickets.types";

/** The kinds of record that `records/record-endpoints.ts` serves, named as in their paths. */
export type Resource = keyof Records;

export interface Records {
  blockedEmails: SpamAddress[];
  agents: FernholtAgent[];
  cannedResponses: TicketCannedResponseRecord[];
  customFields: TicketField[];
  emailDomains: EmailDomain[];
  mailboxes: Mailbox[];
  replyAddresses: ReplyAddress[];
  rules: StoredRule[];
  tags: TicketTag[];
  teams: TicketingTeam[];
  trustedEmails: SpamAddress[];
  views: TicketView[];
}

/** The only kind of rule that the sandbox runs: it tags incoming e-mails by their subject. */
interface StoredRule extends TicketRule {
  subjectContains?: string;
  tagID?: string;
}

export interface StoredTicket extends Ticket {
  events: TicketEvent[];
}

export interface HelpDesk {
  license: FernholtLicense;
  records: Records;
  tickets: Map<string, StoredTicket>;
  transactions: Map<string, AttachmentTransaction>;
}

/** The changes that the socket pushes to connected agents. */
export interface HelpDeskEvents {
  ticketChanged: { ticket: StoredTicket; isNew: boolean; previousStatus?: TicketStatus };
  ticketDeleted: { ticketId: string };
  recordChanged: {
    target: TicketPushTarget;
    action: "create" | "update" | "delete";
    record: { ID: string | number };
  };
  presence: { ticketId: string; agentId: string; event: TicketPresence };
}
