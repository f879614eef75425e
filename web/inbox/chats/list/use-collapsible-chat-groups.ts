/*
 * Combines the stored fold state of the groups with a temporary exception for the group of the
 * chat that was open on mount.
 */
import { useState } from "react";
import type { ChatType } from "@/services/agent-chat/chat.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import type { ChatListGroup } from "./use-chat-list-groups";

/**
 * Tracks which groups are collapsed. A collapsed group expands for the open chat until the agent collapses it again.
 */
export function useCollapsibleChatGroups(groups: ChatListGroup[], selectedChatId: string | undefined) {
  const unfoldState = useInboxChatsStore((state) => state.chatGroupsUnfoldState);
  // Worked out once, on mount, so selecting a chat in a collapsed group later doesn't expand it.
  const [unfoldedForNow, setUnfoldedForNow] = useState<ChatType | undefined>(
    () =>
      groups.find(
        ({ chatType, chatIds }) =>
          unfoldState[chatType] === false && selectedChatId !== undefined && chatIds.includes(selectedChatId),
      )?.chatType,
  );

  return {
    isUnfolded: (type: ChatType): boolean => type === unfoldedForNow || unfoldState[type] !== false,
    toggle(type: ChatType): void {
      // The stored state is still false, so dropping the exception is enough to collapse the
      // group.
      if (type === unfoldedForNow) {
        setUnfoldedForNow(undefined);
        return;
      }
      const { getChatGroupsUnfoldState, setChatGroupsUnfoldState } = useInboxChatsStore.getState();
      const state = getChatGroupsUnfoldState();
      // A group without a stored state counts as expanded, so its first toggle stores false.
      setChatGroupsUnfoldState({ ...state, [type]: state[type] === false });
    },
  };
}
