/*
 * Derives team statuses from the members' current statuses and stores them on the teams. Counting
 * is kept apart from pushing, so that the initial state can be counted without notifying anyone.
 */
import { AgentLoginStatus, GroupRoutingStatus } from "@/services/configuration/configuration.types";
import type { Backend } from "../../core/backend";
import type { Workspace } from "../../core/workspace";

/**
 * One member who takes chats makes the team online. Failing that, one person who isn't accepting
 * chats makes it away; a bot that is switched off doesn't. A team without members is offline.
 */
function getTeamStatus({ bots, routingStatuses }: Workspace, memberIds: string[]): GroupRoutingStatus {
  const takesChats = (id: string) =>
    routingStatuses.get(id) === "accepting_chats" ||
    bots.some((bot) => bot.id === id && bot.login_status === AgentLoginStatus.AcceptingChats);
  if (memberIds.some(takesChats)) return GroupRoutingStatus.Online;
  const isThere = memberIds.some((id) => routingStatuses.get(id) === "not_accepting_chats");
  return isThere ? GroupRoutingStatus.Away : GroupRoutingStatus.Offline;
}

/** Derives each team's status from its members, and returns the teams that changed. */
export function countTeamStatuses(workspace: Workspace) {
  return workspace.teams.flatMap((team) => {
    const routing_status = getTeamStatus(workspace, Object.keys(team.agent_priorities ?? {}));
    // Skipping unchanged teams keeps them out of the push, and a second count in a row returns an
    // empty list.
    if (team.routing_status === routing_status) return [];
    team.routing_status = routing_status;
    return [{ id: team.id, routing_status }];
  });
}

export function updateTeamStatuses({ workspace, pushes }: Backend): void {
  const groups = countTeamStatuses(workspace);
  if (groups.length > 0) pushes.send("groups_status_updated", { groups });
}
