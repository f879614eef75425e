import type { FernholtAgentRole, TicketSource } from "./fernholt-api.types";
import type { TicketPresence } from "./ticket-socket.types";
import type { TicketAttachment } from "./tickets.types";

/** The records around tickets. */
export interface FernholtRecord {
  ID: string;
  updatedAt: string;
}

export interface FernholtAgent extends FernholtRecord {
  /** The same as the `ID`. */
  accountID: string;
  name: string;
  email: string;
  avatar?: string;
  /** The first one counts. */
  roles: FernholtAgentRole[];
  licenseID: number;
  teamIDs: string[];
  autoassignment?: boolean;
  autoassignmentTeamIDs?: string[];
  signature?: unknown;
  settings?: Record<string, unknown>;
  flags?: Record<string, unknown>;
  webpushSubscriptions?: { ID: string; endpoint: string }[];
}

export interface TicketView extends FernholtRecord {
  name: string;
  filters: Record<string, unknown>;
  /** Who alone sees it; absent for a shared view. */
  agentID?: string | null;
}

export interface TicketTag extends FernholtRecord {
  name: string;
  /** Absent or null for a tag of all teams. */
  teamID?: string | null;
  authorID?: string;
}

export interface TicketingTeam extends FernholtRecord {
  name: string;
  agentIDs: string[];
  autoassignmentAgentIDs: string[];
  replyAddressID?: string | null;
  replyName?: string;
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
    purgeTrashAfterDays?: number;
    purgeSpamAfterDays?: number;
    featureToggleTagSuggestions?: boolean;
    canSendPrivateMsgAsViewer?: boolean;
    invertColorsInDarkMode?: boolean;
    /** Null is no limit. */
    maxSharedViews?: number | null;
    maxPrivateViews?: number | null;
    googleForwarding?: Record<string, unknown> | null;
  };
  flags: { defaultInboxUsed?: boolean; defaultInboxAddressUsed?: boolean };
  detectedLanguages: string[];
  availableSources: TicketSource[];
  updatedAt: string;
}

/** A forwarding address besides the default one. */
export interface Mailbox extends FernholtRecord {
  licenseID: number;
  name: string;
  teamID: string;
  agentID: string | null;
}

/** A ready-made answer for tickets. */
export interface TicketCannedResponseRecord extends FernholtRecord {
  text?: string;
  richTextObj?: unknown[];
  shortcuts: string[];
  teamID: string | null;
  attachments: TicketAttachment[];
  createdAt: string;
  updatedBy?: string;
  createdByType?: string;
}

/** Files on their way into a message, a canned response or a signature. */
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
