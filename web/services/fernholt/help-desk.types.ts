import type { FernholtAgentRole, TicketSource } from "./fernholt-api.types";
import type { TicketPresence } from "./socket/ticket-socket.types";
import type { RichTextDocument } from "./tickets/rich-text.types";
import type { TicketFilters } from "./tickets/ticket-filters.types";
import type { TicketAttachment } from "./tickets/tickets.types";

/** Help-desk records other than tickets. */
export interface FernholtRecord {
  ID: string;
  updatedAt: string;
}

/** A browser that shows the agent's ticket notifications. */
export interface WebPushSubscription {
  ID: string;
  endpoint: string;
  userAgent?: string;
}

export interface AgentSignature {
  text?: string;
  richTextObj?: RichTextDocument;
  attachments?: TicketAttachment[];
}

export interface FernholtAgent extends FernholtRecord {
  /** The same as the `ID`. */
  accountID: string;
  name: string;
  email: string;
  avatar?: string;
  /** The first one counts. */
  roles: FernholtAgentRole[];
  /** Anything but `active` marks an agent who can't work yet, or no longer. */
  status?: string;
  licenseID: number;
  teamIDs: string[];
  autoassignment?: boolean;
  autoassignmentTeamIDs?: string[];
  emailNotificationsActive?: boolean;
  signature?: AgentSignature | null;
  settings?: Record<string, unknown>;
  flags?: Record<string, unknown>;
  webpushSubscriptions?: WebPushSubscription[];
}

export interface TicketView extends FernholtRecord {
  name: string;
  filters: TicketFilters;
  /** The owner of a private view; absent for a shared view. */
  agentID?: string | null;
}

export interface TicketTag extends FernholtRecord {
  name: string;
  /** Absent or null for a tag of all teams. */
  teamID?: string | null;
  authorID?: string;
  createdAt?: string;
}

export interface TicketingTeam extends FernholtRecord {
  name: string;
  agentIDs: string[];
  autoassignmentAgentIDs: string[];
  replyAddressID?: string | null;
  replyName?: string | null;
  settings: {
    notifyTeamAboutRequestersActivity?: boolean;
    notifyTeamAboutAssignedTicket?: boolean;
    tagReminder?: boolean;
  };
}

export interface TicketRule extends FernholtRecord {
  name: string;
}

/** One for the whole organization. */
export interface FernholtLicense {
  ID: number;
  defaultTeamID: string;
  settings: {
    defaultMailboxSuffix: string;
    defaultMailboxDescription?: string;
    /** Agents decide for themselves whether tickets are auto-assigned to them. */
    autoassignmentManagedByAgents?: boolean;
    /** The service adds the agent's signature to replies, so the composer doesn't. */
    appendAgentSignature?: boolean;
    /** Agents may have their replies refined by AI. */
    textEnhancements?: boolean;
    purgeTrashAfterDays?: number;
    purgeSpamAfterDays?: number;
    featureToggleTagSuggestions?: boolean;
    canSendPrivateMsgAsViewer?: boolean;
    invertColorsInDarkMode?: boolean;
    /** Null is no limit. */
    maxSharedViews?: number | null;
    maxPrivateViews?: number | null;
    /** Google's request to confirm e-mail forwarding, with the confirmation link. */
    googleForwarding?: { ticketID: string; link: string } | null;
  };
  flags: { defaultInboxUsed?: boolean; defaultInboxAddressUsed?: boolean };
  detectedLanguages: string[];
  availableSources: TicketSource[];
  updatedAt: string;
}

/** A forwarding e-mail address besides the default one. */
export interface Mailbox extends FernholtRecord {
  licenseID: number;
  name: string;
  teamID: string;
  agentID: string | null;
  /** The business's own e-mail address that forwards here. */
  description?: string;
  /** An e-mail has come in. */
  isActive?: boolean;
}

/** A test e-mail to one of the business's addresses, to verify that it comes back as a ticket. */
export interface ForwardingEmail {
  ID: string;
  email: string;
  /** The mailbox it should arrive in; null is the default one. */
  mailboxID: string | null;
  /** Absent while the e-mail is on its way. */
  state?: "passed" | "failed";
  /** Why it failed: the address refused it, or it arrived in another mailbox. */
  reason?: "bounced" | "wrongMailbox";
}

/** An address on one of the business's domains, from which teams answer tickets. */
export interface ReplyAddress extends FernholtRecord {
  email: string;
  prefix: string;
  emailDomainID: string;
  /** Forwarding from this address has been confirmed. */
  verified: boolean;
}

/** An entry of the trusted or the blocked senders. */
export interface SpamAddress extends FernholtRecord {
  /** An e-mail address or a whole domain. */
  email: string;
}

export interface ApplicationSettings {
  /** The names of the languages that the help desk can detect, by code. */
  detectedLanguages: Record<string, string>;
  /** Browsers subscribe to notifications with this key. */
  webpushSubscriptions: { applicationServerKey: string };
}

export const TicketFieldType = {
  SingleLine: "singleLine",
  MultiLine: "multiLine",
  Date: "date",
  Url: "url",
  SingleChoice: "singleChoice",
} as const;
export type TicketFieldType = (typeof TicketFieldType)[keyof typeof TicketFieldType];

/** Who may fill a field in. */
export const TicketFieldRoleLevel = { Owner: "owner", Normal: "normal", ReadOnly: "readOnly" } as const;
export type TicketFieldRoleLevel = (typeof TicketFieldRoleLevel)[keyof typeof TicketFieldRoleLevel];

export const TicketFieldStatus = { Active: "active", Deactivated: "deactivated" } as const;
export type TicketFieldStatus = (typeof TicketFieldStatus)[keyof typeof TicketFieldStatus];

export interface TicketFieldOption {
  ID: string;
  displayName: string;
  /** False for an option that tickets still show, but that can't be chosen any more. */
  availableDuringEdit?: boolean;
}

/** A field that the business has added to its tickets. */
export interface TicketField extends FernholtRecord {
  displayName: string;
  type: TicketFieldType;
  roleLevel: TicketFieldRoleLevel;
  status: TicketFieldStatus;
  teamIDs: string[];
  /** Tickets hold their values under it. */
  apiKey: string;
  /** How many tickets hold a value. */
  tickets?: number;
  definition?: { singleChoice?: { options: TicketFieldOption[] } };
}

export const EmailDomainStatus = {
  New: "new",
  PendingConfiguration: "pendingConfiguration",
  PendingVerification: "pendingVerification",
  Active: "active",
  SetupFailed: "setupFailed",
  PendingDeletion: "pendingDeletion",
} as const;
export type EmailDomainStatus = (typeof EmailDomainStatus)[keyof typeof EmailDomainStatus];

export interface DnsRecord {
  host: string;
  value: string;
}

/** A domain of the business from which tickets are answered. */
export interface EmailDomain extends FernholtRecord {
  name: string;
  status: EmailDomainStatus;
  /** The DNS records required to verify the domain; absent while the service prepares them. */
  dns?: EmailDomainDns;
}

export interface EmailDomainDns {
  TXT: DnsRecord[];
  CNAME: DnsRecord[];
  /** The DNS provider's page that adds the records, if it supports Domain Connect. */
  dcSyncURL?: string;
}

/** The `details` of the 422 response to a domain whose ownership isn't proven yet. The URLs are untrusted. */
export interface DomainOwnershipDetails {
  controlPanelURL?: string;
  providerName?: string;
  helpcenterURL?: string;
  dcSyncURL?: string;
}

/** A canned response for tickets. */
export interface TicketCannedResponseRecord extends FernholtRecord {
  text?: string;
  richTextObj?: RichTextDocument;
  shortcuts: string[];
  teamID: string | null;
  attachments: TicketAttachment[];
  createdAt: string;
  updatedBy?: string;
  createdByType?: string;
}

/** Uploaded files waiting to be attached to a message, a canned response or a signature. */
export interface AttachmentTransaction {
  ID: string;
  attachments: TicketAttachment[];
}

/** What the socket pushes for the target `sources`: how many tickets a view has. */
export interface TicketCounter {
  count: number;
}

/** What the socket pushes for the target `agentActions`. */
export interface TicketPresenceNotice {
  agentID: string;
  event: TicketPresence;
}
