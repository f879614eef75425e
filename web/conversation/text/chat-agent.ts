/*
 * Finds the name and id of the agent to show for a chat. An assignee is preferred for a summary;
 * otherwise the user ids of a thread are searched from the end. When nobody fits, the result
 * carries the fallback name and a null id.
 */
import { type Chat, type ChatSummary, type ChatUser, EventVisibility } from "@/services/agent-chat/chat.types";
import { isAgent, isAssignee } from "@/services/agent-chat/chats/chat-users";
import { agentQuery } from "@/services/configuration/agents/agents.get";
import { botQuery } from "@/services/configuration/agents/bots.get";

export interface AgentReference {
  name: string;
  id: string | null;
}

const FALLBACK_NAME = "Agent";

/** The last of the given users who is an agent that the customer could see. */
export function getLastVisibleAgent(
  users: readonly ChatUser[],
  userIds: readonly string[],
  fallbackName: string,
): AgentReference {
  // Follows the order of `userIds`, not of `users`, and drops ids without a user.
  const agent = userIds
    .flatMap((id) => users.find((user) => user.id === id) ?? [])
    .findLast((user) => isAgent(user) && user.visibility === EventVisibility.All);
  if (!agent) return { name: fallbackName, id: null };
  // `||` lets an empty name fall through to the trimmed name from the chat, and then to the
  // fallback.
  const currentName = (botQuery.read(agent.id) ?? agentQuery.read(agent.id))?.name;
  return { name: currentName || agent.name?.trim() || fallbackName, id: agent.id };
}

export const getThreadAgent = (chat: Pick<Chat, "users" | "thread"> | undefined): AgentReference =>
  getLastVisibleAgent(chat?.users ?? [], chat?.thread?.user_ids ?? [], FALLBACK_NAME);

/** The chat's assignee, or else the agent who last handled it. */
export function getChatAgent(
  summary: ChatSummary,
  fallbackName = FALLBACK_NAME,
  usesLastThread = true,
): AgentReference {
  const assignee = summary.users.find(isAssignee);
  if (assignee) return { name: assignee.name?.trim() || fallbackName, id: assignee.id };
  // Without the last thread the id list is empty, which leads straight to the fallback.
  return getLastVisibleAgent(summary.users, usesLastThread ? summary.last_thread_summary.user_ids : [], fallbackName);
}
