import type { ChatAccess, ChatSummary } from "@/services/agent-chat/chat.types";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import type { ThreadRecord } from "@/services/agent-chat/threads/threads";

/** Null for a chat without teams, since a selection can't be undefined. */
const getAccess = ({ access }: ChatSummary) => access ?? null;

/** The teams of a thread: an open chat may have moved to others since the thread began. */
export function useThreadAccess(
  chatId: string,
  thread: ThreadRecord | undefined,
  isArchived: boolean,
): ChatAccess | undefined {
  const { data: current } = chatSummaryQuery.useSelection(chatId, getAccess, { enabled: !isArchived });
  return (isArchived ? undefined : current) ?? thread?.access;
}
