/*
 * Reads the team filter from the page's query string and applies it to lists of chat ids.
 */
import { useSearchParams } from "react-router";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";

export const TEAM_PARAM = "team";
export const ALL_TEAMS = -1;

/** The chatting team that the "Team" group is narrowed to. */
export function useTeamFilter(): number {
  const [params] = useSearchParams();
  // A missing or non-numeric parameter means all teams.
  const id = Number.parseInt(params.get(TEAM_PARAM) ?? "", 10);
  return Number.isNaN(id) ? ALL_TEAMS : id;
}

export function filterByTeam(chatIds: readonly string[], teamId: number): readonly string[] {
  if (teamId === ALL_TEAMS) return chatIds;
  // Chats whose summary isn't cached or has no access data are dropped.
  return chatIds.filter((id) => chatSummaryQuery.read(id)?.access?.group_ids.includes(teamId));
}
