/*
 * Turns a customer's raw status and visits into what screens show: a display state, whether they
 * have come before, and when they were last seen.
 */
import { formatRelativeTime } from "@/foundation/format/relative-time";
import { type Customer, CustomerStatus, type CustomerVisit } from "../customer.types";

export const CustomerDisplayState = {
  Browsing: "Browsing",
  Chatting: "Chatting",
  Invited: "Invited",
  Left: "Left website",
  Queued: "Queued",
  Offline: "Offline",
  WaitingForReply: "Waiting for reply",
  Supervised: "Supervised",
} as const;
export type CustomerDisplayState = (typeof CustomerDisplayState)[keyof typeof CustomerDisplayState];

/**
 * Keyed by plain string so that any status can be looked up; an unlisted one gives undefined. A
 * customer whose chat has closed reads as Browsing.
 */
const DISPLAY_STATES = new Map<string | undefined, CustomerDisplayState>([
  [CustomerStatus.Browsing, CustomerDisplayState.Browsing],
  [CustomerStatus.Chatting, CustomerDisplayState.Chatting],
  [CustomerStatus.Invited, CustomerDisplayState.Invited],
  [CustomerStatus.Left, CustomerDisplayState.Left],
  [CustomerStatus.Queued, CustomerDisplayState.Queued],
  [CustomerStatus.ChatClosed, CustomerDisplayState.Browsing],
  [CustomerStatus.Offline, CustomerDisplayState.Offline],
  [CustomerStatus.WaitingForReply, CustomerDisplayState.WaitingForReply],
]);

export const toCustomerDisplayState = (status: string | undefined) => DISPLAY_STATES.get(status);

/** The current visit, or else the last one. */
export const getVisit = (customer: Pick<Customer, "visit" | "last_visit">) => customer.visit ?? customer.last_visit;

/**
 * A count of 1 is a first visit and 2 a return; a missing count is taken as 0.
 */
export const isReturning = ({ statistics }: Pick<Customer, "statistics">) => (statistics?.visits_count ?? 0) > 1;

/** The start of the newest visit that is over. */
export function getLastSeenDate(visit: CustomerVisit | undefined): string | undefined {
  // An ended visit gives its own start. One still going on gives the start of the visit before it,
  // or undefined if none is recorded.
  return visit?.ended_at ? visit.started_at : visit?.previous_visit_started_at;
}

export function getLastSeenLabel(routingStatus: string | undefined, date: string | undefined): string | undefined {
  // Wins over the date, so it applies even when no date is known.
  if (routingStatus && routingStatus !== "offline") return "just now";
  return date ? formatRelativeTime(date) : undefined;
}
