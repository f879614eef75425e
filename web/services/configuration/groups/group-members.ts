import { omit } from "es-toolkit";
import { logError } from "@/foundation/observability/log-error";
import { agentQuery } from "../agents/agents.get";
import { agentsQuery } from "../agents/agents.list";
import { botQuery } from "../agents/bots.get";
import { allBotsQuery } from "../agents/bots.list";
import { GroupAgentPriority, type GroupMembership } from "../configuration.types";
import { groupQuery } from "./groups.get";
import { readAllGroups } from "./groups.list";

type Priorities = Record<string, GroupAgentPriority>;

interface Member {
  id: string;
  groups?: GroupMembership[];
}

/** Returns the member with its groups synced to one group's member list; the same object if nothing changes. */
export function withGroup<Record extends Member>(member: Record, groupId: number, priorities: Priorities): Record {
  const isMember = member.id in priorities;
  const groups = member.groups ?? [];
  if (!isMember && !groups.some((group) => group.id === groupId)) return member;
  const others = groups.filter((group) => group.id !== groupId);
  const priority = priorities[member.id] ?? GroupAgentPriority.Normal;
  return { ...member, groups: isMember ? [...others, { id: groupId, priority }] : others };
}

async function updateMembers(
  name: string,
  ensureIds: () => Promise<string[]>,
  update: (id: string) => void,
): Promise<void> {
  try {
    for (const id of await ensureIds()) update(id);
  } catch (error) {
    logError(`Failed to fetch ${name} details`, error);
  }
}

/** Brings the groups that each teammate and bot lists in line with the new members of a group. */
export async function updateMemberTeamLists(groupId: number, priorities: Priorities): Promise<void> {
  await Promise.all([
    updateMembers("agents", agentsQuery.ensure, (id) =>
      agentQuery.update(id, (agent) => withGroup(agent, groupId, priorities)),
    ),
    updateMembers("bots", allBotsQuery.ensure, (id) =>
      botQuery.update(id, (bot) => withGroup(bot, groupId, priorities)),
    ),
  ]);
}

/** The other way round: brings the members of each cached group in line with the groups that one member lists. */
export function updateMembersOfTeams({ id, groups }: Member): void {
  if (!groups) return;
  for (const group of readAllGroups()) {
    if (!group) continue;
    const priority = groups.find((membership) => membership.id === group.id)?.priority;
    if (group.agent_priorities?.[id] === priority) continue;
    groupQuery.update(String(group.id), ({ agent_priorities = {}, ...team }) => ({
      ...team,
      agent_priorities: priority ? { ...agent_priorities, [id]: priority } : omit(agent_priorities, [id]),
    }));
  }
}
