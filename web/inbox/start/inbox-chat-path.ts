/*
 * Splits the path of an open chat into its view, chat, thread and the list to fall back on, trying
 * ordinary chats first and AI agent chats second.
 */
import { AppPaths } from "@/foundation/paths/location-paths";
import { ChatViewType } from "@/services/agent-chat/chat.types";
import { isChatViewType } from "../chats/use-view-param";

export interface InboxChatPath {
  view: ChatViewType;
  chatId: string;
  threadId: string;
  /** The list that the chat was open in. */
  fallbackPath: string;
}

const CHAT = new RegExp(`^${AppPaths.chats.chats}/([^/]+)/([^/]+)/([^/]+)$`);
/**
 * The agent ID is optional: `A1/active/C1/T1` and `active/C1/T1` below the base both match.
 */
const AI_AGENT_CHAT = new RegExp(`^${AppPaths.aiAgents.base}/(?:([^/]+)/)?active/([^/]+)/([^/]+)$`);

/** Parses the path of an open chat; null for any other path. */
export function parseInboxChatPath(path: string): InboxChatPath | null {
  // Both patterns are anchored, so doubled slashes and a trailing one must go first.
  const clean = path.replace(/\/{2,}/g, "/").replace(/\/$/, "");
  const [, view, chatId, threadId] = clean.match(CHAT) ?? [];
  if (view && chatId && threadId) {
    // AI agent chats live under their own base path, so that view isn't valid here.
    if (!isChatViewType(view) || view === ChatViewType.AiAgentActive) return null;
    return { view, chatId, threadId, fallbackPath: `${AppPaths.chats.chats}/${view}` };
  }
  const [, agentId, aiChatId, aiThreadId] = clean.match(AI_AGENT_CHAT) ?? [];
  if (!aiChatId || !aiThreadId) return null;
  const base = agentId ? `${AppPaths.aiAgents.base}/${agentId}` : AppPaths.aiAgents.base;
  return {
    view: ChatViewType.AiAgentActive,
    chatId: aiChatId,
    threadId: aiThreadId,
    fallbackPath: `${base}/active`,
  };
}
