import type { ChatUser, EventVisibility } from "@/services/agent-chat/chat.types";
import type { Workspace } from "../../core/workspace";
import { isChatAdmin } from "../../services/quintaro";
import type { StoredChat } from "../chats/stored-chat";

/** Whether a chat's agent is a teammate, who has an e-mail address as id, or a bot. Both may have been deleted since. */
export const isTeammateId = (id: string): boolean => id.includes("@");

const findPerson = ({ agents, bots }: Workspace, id: string) =>
  agents.find((agent) => agent.id === id) ?? bots.find((bot) => bot.id === id);

export const getPersonName = (workspace: Workspace, id: string): string => findPerson(workspace, id)?.name ?? id;

export const getJobTitle = (workspace: Workspace, id: string) => findPerson(workspace, id)?.job_title || undefined;

export function toChatUser(workspace: Workspace, id: string, visibility: EventVisibility): ChatUser {
  const person = findPerson(workspace, id);
  return {
    id,
    type: "agent",
    name: person?.name,
    email: isTeammateId(id) ? id : undefined,
    avatar: person?.avatar,
    present: true,
    visibility,
  };
}

export const getTeamIds = (workspace: Workspace, agentId: string): number[] =>
  workspace.teams.filter(({ agent_priorities = {} }) => agentId in agent_priorities).map(({ id }) => id);

/** Whether the chat is in the agent's inbox. Chats belong to teams; whoever takes part in one follows it as well. */
export function followsChat(workspace: Workspace, agentId: string, chat: StoredChat): boolean {
  if (chat.users.some(({ id }) => id === agentId)) return true;
  const teamIds = getTeamIds(workspace, agentId);
  return chat.access.group_ids.some((id) => teamIds.includes(id));
}

/** Admins read the chats of all teams. */
export const canSeeChat = (workspace: Workspace, agentId: string, chat: StoredChat): boolean =>
  workspace.agents.some((agent) => agent.id === agentId && isChatAdmin(agent)) || followsChat(workspace, agentId, chat);
