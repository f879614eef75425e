/*
 * Supplies the list of ticketing teams as a route, with the team id loader and page title.
 */
import type { RouteHandle } from "@/routing/titles/page-titles";
import { ticketingTeamIdLoader } from "../team-id-loaders";

export { TicketingTeamsPage as default } from "./TicketingTeamsPage";

export const loader = ticketingTeamIdLoader;

export const handle: RouteHandle = {
  pageTitle: { title: "Ticketing teams | Settings", description: "Organize teammates into ticketing teams." },
};
