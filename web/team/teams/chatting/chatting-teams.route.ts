/*
 * Sets up the route of the teams list, sharing the edit page's team id loader but with its own
 * title.
 */
import type { RouteHandle } from "@/routing/titles/page-titles";
import { chattingTeamIdLoader } from "../team-id-loaders";

export { ChattingTeamsPage as default } from "./ChattingTeamsPage";

export const loader = chattingTeamIdLoader;

export const handle: RouteHandle = {
  pageTitle: { title: "Chatting teams | Settings", description: "Organize teammates into chatting teams." },
};
