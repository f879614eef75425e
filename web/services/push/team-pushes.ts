import { refetchChatLists } from "../agent-chat/chats/chat-lists";
import { forgetRoutingStatus } from "../agent-chat/routing-status/routing-status";
import { refreshAiAgent } from "../ai-agents/agents/agents.get";
import { aiAgentsQuery, findAiAgentIdOfBot, forgetAiAgent } from "../ai-agents/agents/agents.list";
import { botQuery } from "../configuration/agents/bots.get";
import { allBotsQuery, botsQuery } from "../configuration/agents/bots.list";
import { getUserGroupIds } from "../configuration/groups/get-user-group-ids";
import { updateMembersOfTeams, updateMemberTeamLists } from "../configuration/groups/group-members";
import { groupQuery } from "../configuration/groups/groups.get";
import { addGroup, removeGroup } from "../configuration/groups/groups.list";
import type { RtmPushMessage } from "./push.types";

/** An agent who joins or leaves a team sees other chats from then on. */
async function followMembership(change: () => void | Promise<void>): Promise<void> {
  const before = getUserGroupIds().join();
  await change();
  if (getUserGroupIds().join() !== before) await refetchChatLists();
}

export async function handleGroupCreated({ payload }: RtmPushMessage<"group_created">): Promise<void> {
  await followMembership(() => addGroup(payload));
}

/** The chats of a deleted team go to another one, whose members may see them for the first time. */
export async function handleGroupDeleted({ payload }: RtmPushMessage<"group_deleted">): Promise<void> {
  await removeGroup(String(payload.id));
  await refetchChatLists();
}

export async function handleGroupUpdated({ payload }: RtmPushMessage<"group_updated">): Promise<void> {
  await followMembership(() => groupQuery.update(String(payload.id), (group) => ({ ...group, ...payload })));
}

/** Agent and bot records hold their own lists of teams. */
export async function applyGroupAgentPriorities({
  payload: { id, agent_priorities },
}: RtmPushMessage<"group_created" | "group_updated">): Promise<void> {
  if (agent_priorities) await updateMemberTeamLists(id, agent_priorities);
}

export async function removeMembers({ payload }: RtmPushMessage<"group_deleted">): Promise<void> {
  await updateMemberTeamLists(payload.id, {});
}

export function handleGroupsStatusUpdated({ payload }: RtmPushMessage<"groups_status_updated">): void {
  for (const { id, routing_status } of payload.groups) {
    groupQuery.update(String(id), (group) => ({ ...group, routing_status }));
  }
}

// An AI agent has no pushes of its own. In chats it is a bot with the same name, avatar and status.

export async function handleBotCreated({ payload: { bot } }: RtmPushMessage<"bot_created">): Promise<void> {
  botQuery.set(bot.id, bot);
  updateMembersOfTeams(bot);
  await Promise.all([botsQuery.addId(bot.id), allBotsQuery.addId(bot.id), aiAgentsQuery.invalidate()]);
}

export async function handleBotUpdated({ payload }: RtmPushMessage<"bot_updated">): Promise<void> {
  botQuery.update(payload.id, (bot) => ({ ...bot, ...payload }));
  updateMembersOfTeams(payload);
  const aiAgentId = findAiAgentIdOfBot(payload.id);
  if (aiAgentId) await refreshAiAgent(aiAgentId);
}

export function forgetBot(id: string): void {
  botsQuery.removeId(id);
  allBotsQuery.removeId(id);
  botQuery.remove(id);
  updateMembersOfTeams({ id, groups: [] });
  forgetRoutingStatus(id);
  const aiAgentId = findAiAgentIdOfBot(id);
  if (aiAgentId) forgetAiAgent(aiAgentId);
}

export const handleBotDeleted = ({ payload }: RtmPushMessage<"bot_deleted">) => forgetBot(payload.id);
