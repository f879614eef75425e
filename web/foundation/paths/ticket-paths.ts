import { toShareableLink } from "../links/normalize-url";
import { SETTINGS_ROUTING_TICKET_RULES } from "./location-name";

export const TICKETS_PATH = "/inbox/tickets";

const withSearch = (path: string, params?: URLSearchParams) => (params?.size ? `${path}?${params}` : path);

/** The list of a view. */
export function getTicketListPath(view: string, params?: URLSearchParams): string {
  return withSearch(`${TICKETS_PATH}/${encodeURIComponent(view)}`, params);
}

/** The search results within a view. */
export function getTicketSearchPath(view: string, params?: URLSearchParams): string {
  return withSearch(`${TICKETS_PATH}/search/${encodeURIComponent(view)}`, params);
}

/** A ticket on a page of its own. */
export function getTicketDetailsPath(ticketID: string, params?: URLSearchParams): string {
  return withSearch(`${TICKETS_PATH}/details/${encodeURIComponent(ticketID)}`, params);
}

/** A ticket beside the list of its view. */
export function getTicketPanePath(view: string, ticketID: string, params?: URLSearchParams): string {
  return withSearch(`${getTicketListPath(view)}/${encodeURIComponent(ticketID)}`, params);
}

/** A shareable ticket URL that opens in a browser, even when built in the desktop application. */
export function buildTicketLink(ticketID: string): string {
  return toShareableLink(getTicketDetailsPath(ticketID));
}

export const ticketRulesPaths = {
  settings: SETTINGS_ROUTING_TICKET_RULES,
  /** The query parameter with the rule to highlight. */
  highlightParam: "highlightRuleId",
  /** The list inside the application that shows the rules. */
  hosted: "/automations/rules",
  /** The former path of the rules, still used by old links. */
  legacy: "/automations/ticket-rules",
} as const;
