import type {
  TicketDeliveryStatus,
  TicketPriority,
  TicketRateFilter,
  TicketSilo,
  TicketSource,
  TicketStatus,
} from "../fernholt-api.types";

/** In a team filter: every team of the agent who asks. */
export const MY_TEAMS = "MY_TEAMS";
/** In an agent filter: the agent who asks. */
export const ASKING_AGENT = "ME";

/**
 * A date is a day, an ISO date-time, or a span back from now such as `-7D`. In a view or a URL, the start may also be the
 * name of a period such as `yesterday`, which the service is never asked for.
 */
export interface TicketFilters {
  assignment?: { agent?: { ID: string[] }; team?: { ID: string[] | typeof MY_TEAMS } };
  hasAssignee?: boolean;
  hasAttachments?: boolean;
  createdDateFrom?: string;
  createdDateTo?: string;
  updatedDateFrom?: string;
  updatedDateTo?: string;
  lastMessageFrom?: string;
  lastMessageTo?: string;
  follower?: string[];
  language?: string[];
  priority?: TicketPriority[];
  rate?: TicketRateFilter[];
  detailedSource?: TicketSource[];
  status?: TicketStatus[];
  tagIDs?: string[];
  hasTags?: false;
  silo?: TicketSilo | TicketSilo[];
  hasParent?: boolean;
  query?: string;
  timezone?: string;
  /** How much of its history each ticket carries; `preview`, the default, is the newest message of each side, without notes. */
  eventsScope?: "none" | "preview" | "full";
  "requester.email"?: string;
  deliveryStatus?: TicketDeliveryStatus[];
  deliveryUpdatedAtFrom?: string;
  /** API keys of ticket fields. */
  customFieldsExist?: string[];
  customerID?: string;
  page?: number;
  order?: "asc" | "desc";
  sortBy?: "lastMessageAt";
}

/** A position in a list: a ticket and its `lastMessageAt`. */
export interface TicketCursor {
  ID: string;
  value: string;
}

export interface TicketListParams extends TicketFilters {
  pageSize?: number;
  next?: TicketCursor;
  prev?: TicketCursor;
  /** Counts at most this many tickets; 0 skips counting. */
  maxCount?: number;
}
