import { useEffect } from "react";
import { getCurrentAgentEmail } from "@/services/accounts/get-current-agent-email";
import { type ChatSummary, ChatType, ChatViewType } from "@/services/agent-chat/chat.types";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { chatTypeFor, isWaiting } from "@/services/agent-chat/chats/chat-type";
import type { DisplayedChat } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useViewParam } from "./use-view-param";

interface Retention {
  view: ChatViewType;
  /** Undefined while its list has it anyway, so that the lists needn't render with every switch. */
  displayed: DisplayedChat | null | undefined;
  latelyDisplayedId: string | null;
  /** The displayed chat's current relation to the agent; undefined while it isn't cached. */
  displayedType: ChatType | undefined;
}

/** The list with the chat on screen kept in it, when that is where the agent opened the chat. */
export function retainDisplayedChat(
  listType: ChatType,
  ids: readonly string[],
  { view, displayed, latelyDisplayedId, displayedType }: Retention,
): readonly string[] {
  if (displayed === undefined) return ids;
  if (displayed === null) {
    const isDropped = listType === ChatType.Unassigned && latelyDisplayedId !== null;
    return isDropped ? ids.filter((id) => id !== latelyDisplayedId) : ids;
  }
  // What changes hands leaves or enters the agent's own list at once.
  if (!displayedType || (displayedType === ChatType.My) !== (listType === ChatType.My)) return ids;
  // "All chats" shows both groups: a chat that moved between them appears only in its new one.
  const hasMovedBetweenGroups =
    view === ChatViewType.All && isWaiting(listType) && isWaiting(displayedType) && displayedType !== listType;
  if (displayed.type !== listType || hasMovedBetweenGroups || ids.includes(displayed.chatId)) return ids;
  return [...ids, displayed.chatId];
}

/** Keeps the chat on screen in the list that it was opened from, also after somebody else has taken it. */
export function useDisplayedChatRetention(lists: Readonly<Record<ChatType, readonly string[]>>) {
  const { viewType } = useViewParam();
  const displayed = useInboxChatsStore(({ currentlyDisplayedChat: chat }) =>
    chat && lists[chat.type].includes(chat.chatId) ? undefined : chat,
  );
  const latelyDisplayedId = useInboxChatsStore((state) => state.latelyDisplayedOtherAgentChatId);
  const agentId = getCurrentAgentEmail();
  const getType = (summary: ChatSummary) => agentId && chatTypeFor(summary, agentId);
  const displayedType =
    chatSummaryQuery.useSelection(displayed?.chatId ?? "", getType, { enabled: false }).data || undefined;

  return (type: ChatType): readonly string[] =>
    retainDisplayedChat(type, lists[type], { view: viewType, displayed, latelyDisplayedId, displayedType });
}

/** Clears the record of the last reassigned chat when the chat screen unmounts. */
export function useRemoveLatelyDisplayedOtherAgentChat(): void {
  useEffect(() => () => useInboxChatsStore.getState().removeLatelyDisplayedOtherAgentChatId(), []);
}
