/*
 * Maps a pathname to the name of a place in the product and stamps that name on links. The lookup
 * walks an ordered list of rules, which test a prefix, a substring or a route pattern, and falls
 * back to "unknown". Some rules overlap, so moving one can change the result for paths that
 * another also matches.
 */
import { matchPath } from "react-router";
import { AppPaths } from "./location-paths";

export const INBOX_TICKETS_VIEW = "/inbox/tickets/:view";
export const INBOX_TICKETS_DETAILS = "/inbox/tickets/details/:ticketId";
export const INBOX_CHATS_THREAD = "/inbox/chats/:view/:chatId/:threadId";
export const PLAYBOOK = "/playbook";
export const SETTINGS_ROUTING_TICKET_RULES = "/settings/routing/ticket-rules";

/** The place in the product that a path belongs to. */
export const LocationName = {
  Archive: "archive",
  Chats: "chats",
  Traffic: "traffic",
  Tickets: "tickets",
  AiAgentActive: "ai-agent-active",
  AiAgentsActive: "ai-agents-active",
  AiAgentSolved: "ai-agent-solved",
  AiAgentSold: "ai-agent-sold",
  CustomerList: "customer_list",
  Inbox: "inbox",
  SettingsList: "settings_list",
  Unknown: "unknown",
} as const;
export type LocationName = (typeof LocationName)[keyof typeof LocationName];

type Rule = [isThere: (path: string) => boolean, name: LocationName];

const beginsWith = (start: string) => (path: string) => path.startsWith(start);
/**
 * Matches anywhere in the path: "/tickets" also catches "/reports/tickets/transfers". The settings
 * rule has to come first, or "/settings/tickets/ticket-fields" would count as tickets.
 */
const contains = (part: string) => (path: string) => path.includes(part);
const fits = (pattern: string) => (path: string) => matchPath(pattern, path) !== null;

/** The first matching rule wins. */
const RULES: Rule[] = [
  [beginsWith(AppPaths.settings.base), LocationName.SettingsList],
  [beginsWith(AppPaths.customers.contacts), LocationName.CustomerList],
  [beginsWith(AppPaths.customers.traffic), LocationName.Traffic],
  [contains(AppPaths.chats.archive), LocationName.Archive],
  [contains(AppPaths.chats.views), LocationName.Archive],
  [fits(`${INBOX_TICKETS_VIEW}/:ticketId`), LocationName.Tickets],
  [fits(INBOX_TICKETS_DETAILS), LocationName.Tickets],
  [contains(AppPaths.tickets.tickets), LocationName.Tickets],
  [fits("/inbox/ai-agents/:agentId/active/*"), LocationName.AiAgentsActive],
  [contains(AppPaths.aiAgents.active), LocationName.AiAgentActive],
  [contains(AppPaths.aiAgents.sold), LocationName.AiAgentSold],
  [contains(AppPaths.aiAgents.solved), LocationName.AiAgentSolved],
  [beginsWith(AppPaths.aiAgents.base), LocationName.Inbox],
  [fits(INBOX_CHATS_THREAD), LocationName.Inbox],
  [contains(AppPaths.chats.chats), LocationName.Chats],
];

export function getLocationFromPathname(pathname: string): LocationName {
  return RULES.find(([isThere]) => isThere(pathname))?.[1] ?? LocationName.Unknown;
}

/** Appends the query string and a parameter for the location that the user comes from. */
export function withLocationParam(url: string, pathname: string, search: string): string {
  const params = new URLSearchParams(search);
  const location = getLocationFromPathname(pathname);
  // Without the deletion, a location that is already in the search would be passed on and name an
  // earlier page.
  if (location === LocationName.Unknown) params.delete("location");
  else params.set("location", location);
  const query = params.toString();
  // The "?" is added unconditionally, so the url must come without a query or fragment of its own.
  return query ? `${url}?${query}` : url;
}
