/*
 * Renders one row of the chat list from a chat id. The id is resolved to a summary in the query
 * cache, which goes straight to LoadedChatListItem or, for channels that can break, through a
 * wrapper that watches the channel. LoadedChatListItem derives the row's data and draws the frame,
 * with memoized content inside. The inbox store adds whether the chat was viewed or lately
 * reassigned.
 */
import { isEqual } from "es-toolkit";
import { memo } from "react";
import { useIsAfterFirstScreen } from "@/routing/first-screen/AfterFirstScreen";
import type { ChatSummary, ChatViewType } from "@/services/agent-chat/chat.types";
import { type ChatChannel, getChatChannel } from "@/services/agent-chat/chats/chat-channel";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { useChatChannelLicenseProperties } from "@/services/channels/use-chat-channel-license-properties";
import { VIP_LEVEL } from "@/services/customer-data/merged-customers.get";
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

/**
 * The default shallow comparison spares a row whose props are unchanged, which works only as long
 * as the list passes the same onOpen function.
 */
export const ChatListItem = memo(function ChatListItem({ chatId, ...others }: ChatListItemProps) {
  // Disabled, so a row never fetches by itself: it only follows the summary that is already in the
  // cache. Without one it renders nothing, and the list's fixed row height keeps its place.
  const { data: chat } = chatSummaryQuery.useQuery(chatId, { enabled: false });
  if (!chat) return null;
  const channel = getChatChannel(chat);
  return channel === "messenger" || channel === "twilio" ? (
    <FallibleChatListItem chat={chat} channel={channel} {...others} />
  ) : (
    <LoadedChatListItem chat={chat} {...others} />
  );
});

interface LoadedChatListItemProps extends Omit<ChatListItemProps, "chatId"> {
  chat: ChatSummary;
  /** The chat's channel is broken, and no reply would arrive. */
  hasChannelError?: boolean;
}

/** A chat from a channel that breaks as a whole. Only its row pays for watching the channel. */
function FallibleChatListItem({ channel, ...others }: LoadedChatListItemProps & { channel: ChatChannel }) {
  // A hook must run on every render, so the wait for the end of the first screen goes into its
  // options instead of a condition around it.
  const { hasError } = useChatChannelLicenseProperties(channel, { enabled: useIsAfterFirstScreen() });
  return <LoadedChatListItem hasChannelError={hasError} {...others} />;
}

function LoadedChatListItem({ chat, hasChannelError, view, isSelected, tabIndex, onOpen }: LoadedChatListItemProps) {
  const item = getChatListItemData(chat, view);
  // A chat may have no customer. The empty object then leaves these fields undefined, and the
  // avatar still has the name from the item.
  const { id, email, avatar, relationship_level } = item.customer ?? {};
  const isVip = relationship_level === VIP_LEVEL;
  // Selecting a boolean instead of the stored id means that a new id re-renders just the rows
  // whose answer changes. The same goes for isViewed below.
  const isReassigned = useInboxChatsStore((state) => isRecentlyReassigned(item, state.latelyDisplayedOtherAgentChatId));
  const isViewed = useInboxChatsStore((state) => state.viewedChats.includes(chat.id));

  // A broken channel makes the row inactive before getChatListItemKind is asked, so it outranks
  // the reassigned and viewed states.
  return (
    <MessageListItem
      ariaLabel={`Open the chat with ${item.customerName}`}
      active={isSelected}
      kind={hasChannelError ? "inactive" : getChatListItemKind(item, { isReassigned, isViewed })}
      tabIndex={tabIndex}
      avatarNode={<ChatAvatar name={item.customerName} {...{ id, email, avatar, isVip }} />}
      onClick={() => onOpen(chat.id)}
    >
      <RowContent item={item} isReassigned={isReassigned} />
    </MessageListItem>
  );
}

/**
 * Compared by value, since memo gets isEqual below: an item rebuilt with equal contents doesn't
 * render the header and preview again.
 */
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
