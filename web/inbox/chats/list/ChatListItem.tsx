import { isEqual } from "es-toolkit";
import { memo } from "react";
import type { ChatSummary, ChatViewType } from "@/services/agent-chat/chat.types";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { MessageListItem } from "../../list/MessageListItem";
import { ChatAvatar } from "./ChatAvatar";
import { ChatListItemContent } from "./ChatListItemContent";
import { ChatListItemHeader } from "./ChatListItemHeader";
import { type ChatListItemData, getChatListItemData } from "./chat-list-item-data";
import { getChatListItemKind, isRecentlyReassigned } from "./chat-list-item-kind";

interface ChatListItemProps {
  chatId: string;
  view: ChatViewType;
  isSelected: boolean;
  tabIndex: number;
  onOpen: (chatId: string) => void;
}

export const ChatListItem = memo(function ChatListItem({ chatId, ...others }: ChatListItemProps) {
  const { data: chat } = chatSummaryQuery.useQuery(chatId, { enabled: false });
  return chat ? <LoadedChatListItem chat={chat} {...others} /> : null;
});

interface LoadedChatListItemProps extends Omit<ChatListItemProps, "chatId"> {
  chat: ChatSummary;
}

function LoadedChatListItem({ chat, view, isSelected, tabIndex, onOpen }: LoadedChatListItemProps) {
  const item = getChatListItemData(chat, view);
  const { id, email, avatar } = item.customer ?? {};
  const isReassigned = useInboxChatsStore((state) => isRecentlyReassigned(item, state.latelyDisplayedOtherAgentChatId));
  const isViewed = useInboxChatsStore((state) => state.viewedChats.includes(chat.id));

  return (
    <MessageListItem
      ariaLabel={`Open the chat with ${item.customerName}`}
      active={isSelected}
      kind={getChatListItemKind(item, { isReassigned, isViewed })}
      tabIndex={tabIndex}
      avatarNode={<ChatAvatar name={item.customerName} {...{ id, email, avatar }} />}
      onClick={() => onOpen(chat.id)}
    >
      <RowContent item={item} isReassigned={isReassigned} />
    </MessageListItem>
  );
}

interface RowContentProps {
  item: ChatListItemData;
  isReassigned: boolean;
}

/** Memoized: selecting or focusing a row changes only its frame. */
const RowContent = memo(function RowContent({ item, isReassigned }: RowContentProps) {
  return (
    <>
      <ChatListItemHeader item={item} isReassigned={isReassigned} />
      <ChatListItemContent item={item} />
    </>
  );
}, isEqual);
