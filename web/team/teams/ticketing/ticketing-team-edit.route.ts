/*
 * Supplies the edit page of a ticketing team as a route, with the team id loader and page title.
 */
import type { RouteHandle } from "@/routing/titles/page-titles";
import { ticketingTeamIdLoader } from "../team-id-loaders";

export { TicketingTeamEditPage as default } from "./TicketingTeamEditPage";

export const loader = ticketingTeamIdLoader;

export const handle: RouteHandle = {
  pageTitle: { title: "Edit ticketing team | Settings", description: "Manage a team's members and settings." },
};
