import type {
  TicketAuthorType,
  TicketDeliveryStatus,
  TicketPriority,
  TicketSilo,
  TicketSource,
  TicketStatus,
} from "../fernholt-api.types";
import type { RichTextDocument } from "./rich-text.types";
import type { TicketCursor } from "./ticket-filters.types";

export interface TicketPerson {
  ID: string;
  name?: string;
}

export interface TicketRecipient {
  email: string;
  name?: string;
}

export interface TicketAssignment {
  team: { ID: string };
  /** Null while nobody has the ticket. */
  agent: TicketPerson | null;
}

export interface TicketAttachment {
  ID?: string;
  /** The content id of an inline image. */
  cid?: string;
  name: string;
  url: string;
  /** The MIME type. */
  type?: string;
  /** In bytes. */
  size?: number;
  /** It came from a signature or a canned response. */
  external?: boolean;
  /** Deleted for the team: only the name is left. */
  removed?: boolean;
}

interface Change<Value> {
  old: Value;
  new: Value;
}

interface TicketEventBase {
  ID: string;
  date: string;
  author: { ID: string; name?: string; type: TicketAuthorType | "rule" };
  source?: {
    customerID?: string;
    sourceChat?: { chatID: string; threadID: string };
    workflows?: { executionID: string };
  };
}

export interface TicketMessageEvent extends TicketEventBase {
  type: "message";
  message: {
    text?: string;
    richTextHtml?: string;
    /** The editor's own document. */
    richTextObj?: RichTextDocument;
    /** An internal note. */
    isPrivate: boolean;
    attachments?: TicketAttachment[];
  };
  deliveryStatus?: TicketDeliveryStatus;
}

/** The change is in a field named after the event type. */
export type TicketEvent =
  | TicketMessageEvent
  | (TicketEventBase & { type: "summary"; summary: { text: string } })
  | (TicketEventBase & { type: "followUpSent" | "ratingRequestSent" })
  | (TicketEventBase & { type: "assignment"; assignment: Change<TicketAssignment> })
  | (TicketEventBase & { type: "requester"; requester: Change<TicketRecipient> })
  | (TicketEventBase & { type: "cc"; cc: Change<TicketRecipient[]> })
  | (TicketEventBase & { type: "followers"; followers: Change<TicketPerson[]> })
  | (TicketEventBase & { type: "childTickets"; childTickets: Change<{ ID: string; shortID: string }[]> })
  | (TicketEventBase & { type: "subject"; subject: Change<string> })
  | (TicketEventBase & { type: "status"; status: Change<TicketStatus> })
  | (TicketEventBase & { type: "priority"; priority: Change<TicketPriority> })
  | (TicketEventBase & { type: "silo"; silo: Change<TicketSilo> })
  | (TicketEventBase & { type: "tags"; tags: Change<string[]> })
  | (TicketEventBase & { type: "rating"; rating: { rate: "good" | "neutral" | "bad"; comment?: string } })
  | (TicketEventBase & {
      type: "skillRun";
      workflow: { workflowID: string; workflowName: string };
      actions?: unknown[];
    });

export interface Ticket {
  ID: string;
  /** The user-facing id: six capital letters and digits. */
  shortID: string;
  subject: string;
  status: TicketStatus;
  priority: TicketPriority;
  silo?: TicketSilo;
  requester: TicketRecipient;
  assignment: TicketAssignment;
  teamIDs: string[];
  tagIDs: string[];
  followers: TicketPerson[];
  cc: TicketRecipient[];
  source: {
    detailedSource: TicketSource;
    customerID?: string;
    referenceID?: string;
    referenceType?: string;
    referenceURL?: string;
    contactFormID?: string;
    isBooster?: boolean;
    /** The forwarding address at which the e-mail arrived; absent for the default one. */
    mailboxID?: string;
  };
  /** The ticket that this one was merged into. */
  parentTicket?: { ID: string; shortID: string };
  childTickets: { ID: string; shortID: string }[];
  /** By the API key of the field. */
  customFields: Record<string, string>;
  language?: string;
  deliveryStatus?: TicketDeliveryStatus;
  rating?: { rate: "good" | "neutral" | "bad"; comment?: string } | null;
  ratingRequestSent?: boolean;
  createdBy?: TicketPerson;
  updatedBy?: TicketPerson;
  lastMessageAt?: string;
  createdAt: string;
  updatedAt: string;
  /** Oldest first. Lists leave it out. */
  events?: TicketEvent[];
  /** Client-side flag: this copy has all fields and events. */
  fullTicket?: boolean;
}

export interface TicketsPage {
  tickets: Ticket[];
  currentPage: number;
  totalPages: number;
  totalTickets: number;
  /** False when a search was cut short. */
  accurateResults: boolean;
  /** Where the next page starts; absent or null on the last one. */
  next?: TicketCursor | null;
}

export type TicketMessageBody = Pick<TicketMessageEvent["message"], "text" | "richTextObj">;

type EditableField = "subject" | "status" | "priority" | "requester" | "teamIDs" | "tagIDs" | "cc";

export interface TicketChanges extends Partial<Pick<Ticket, EditableField>> {
  assignment?: Partial<TicketAssignment>;
  /** Merged key by key; null removes a value. */
  customFields?: Record<string, string | null>;
  /** A reply, or a note with `isPrivate`. Its files are in the transaction. */
  message?: TicketMessageBody;
  isPrivate?: boolean;
  transactionID?: string;
  actions?: unknown[];
}

export interface NewTicket
  extends Pick<Ticket, "subject" | "requester" | "priority" | "status" | "assignment">,
    Partial<Pick<Ticket, "tagIDs" | "cc" | "customFields">> {
  message: TicketMessageBody;
  isPrivate: boolean;
  transactionID?: string;
  /** The rest is for a ticket that is created from a chat. */
  chatID?: string;
  threadID?: string;
  customerID?: string;
  integration?: { type: "quintaro"; referenceID: string; referenceType: "qtro2" };
  secondMessage?: TicketMessageBody;
  secondMessageIsPrivate?: boolean;
}
