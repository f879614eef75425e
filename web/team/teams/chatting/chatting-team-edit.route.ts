/*
 * Sets up the route of the edit page, with the loader for the team id and the page's title.
 */
import type { RouteHandle } from "@/routing/titles/page-titles";
import { chattingTeamIdLoader } from "../team-id-loaders";

export { ChattingTeamEditPage as default } from "./ChattingTeamEditPage";

export const loader = chattingTeamIdLoader;

export const handle: RouteHandle = {
  pageTitle: { title: "Edit chatting team | Settings", description: "Manage a team's members and settings." },
};
