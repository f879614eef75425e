import { ChatType, type ChatViewType } from "@/services/agent-chat/chat.types";
import { filterByView } from "@/services/agent-chat/chats/chat-channel";
import { ListMode } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { chatListLabels, getGroupOfView } from "../chat-list-labels";
import { useDisplayedChatRetention } from "../displayed-chat-retention";
import { useLiveChats } from "../live-chats";
import { type UnassignedChats, useUnassignedChats } from "../use-unassigned-chats";
import { getMyChatsCount } from "./chat-count-label";

export interface ChatListGroup {
  chatType: ChatType;
  label: string;
  /** The count label; a phrase where one number isn't enough. */
  count: string;
  chatIds: readonly string[];
}

const ALL_GROUPS: ChatType[] = [ChatType.My, ChatType.Queued, ChatType.Unassigned, ChatType.Supervised, ChatType.Other];

function getGroupsOfView(view: ChatViewType): ChatType[] {
  const type = getGroupOfView(view);
  return type ? [type] : ALL_GROUPS;
}

/** The groups of chats that a view shows, each with what it holds; empty ones are left out. */
export function useChatListGroups(view: ChatViewType): {
  groups: ChatListGroup[];
  isLoading: boolean;
  unassigned: UnassignedChats;
} {
  const { addCurrentlyDisplayedChatId } = useDisplayedChatRetention();
  const chats = useLiveChats((all) => all);
  const showsTeams = useInboxChatsStore((state) => state.listMode === ListMode.Detailed);
  const unassigned = useUnassignedChats();
  const types = getGroupsOfView(view);

  const chatIdsOf: Record<ChatType, () => readonly string[]> = {
    [ChatType.My]: () => chats.my,
    [ChatType.Queued]: () => addCurrentlyDisplayedChatId(ChatType.Queued, chats.queued),
    [ChatType.Unassigned]: () => addCurrentlyDisplayedChatId(ChatType.Unassigned, unassigned.ids),
    [ChatType.Supervised]: () => addCurrentlyDisplayedChatId(ChatType.Supervised, chats.supervised),
    [ChatType.Other]: () => (showsTeams ? addCurrentlyDisplayedChatId(ChatType.Other, chats.team) : []),
    [ChatType.AiAgent]: () => [],
  };
  const getCount = (type: ChatType, chatIds: readonly string[]): string => {
    if (type === ChatType.My) {
      const [active, idle] = [chats.activeMy, chats.idleMy].map((ids) => filterByView(ids, view).length);
      return getMyChatsCount(active ?? 0, idle ?? 0);
    }
    return String(type === ChatType.Unassigned ? unassigned.totalFoundChats : chatIds.length);
  };

  const groups = types.flatMap((chatType): ChatListGroup[] => {
    const chatIds = filterByView(chatIdsOf[chatType](), view);
    if (chatIds.length === 0) return [];
    return [{ chatType, label: chatListLabels.groups[chatType], count: getCount(chatType, chatIds), chatIds }];
  });
  return { groups, isLoading: types.includes(ChatType.Unassigned) && unassigned.isLoading, unassigned };
}
