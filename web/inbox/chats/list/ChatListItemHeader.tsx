/*
 * Renders the first line of a chat row: rating and channel icons, the customer's name, and a time,
 * with a menu and close button as the row's actions. Everything shown derives from the item, apart
 * from the reassigned flag passed by the row and the menu's open state held here. The name opens a
 * profile card if the chat has a customer.
 */
import { ChatsCustomerProfileCard } from "@/customer-details/hover-card/ChatsCustomerProfileCard";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { formatRelativeTime } from "@/foundation/format/relative-time";
import { useNow } from "@/foundation/react/use-now";
import { ThumbDown } from "@/icons/lib/ThumbDown";
import { ThumbUp } from "@/icons/lib/ThumbUp";
import { Time } from "@/icons/lib/Time";
import { ChatType, ChatViewType } from "@/services/agent-chat/chat.types";
import { getChannelIcon } from "@/services/agent-chat/chats/chat-channel";
import { MessageListItemHeader } from "../../list/MessageListItemHeader";
import { useItemMenuState } from "../../list/use-item-menu-state";
import { useIsInboxMobile } from "../../narrow/inbox-mobile-context";
import { LazyChatMenu } from "../actions/LazyChatMenu";
import { chatListLabels } from "../chat-list-labels";
import styles from "./ChatList.module.css";
import { CloseActionButton } from "./CloseActionButton";
import type { ChatListItemData } from "./chat-list-item-data";

/**
 * Chats of these types show no age of their last event. A waiting time still shows, because the
 * header looks at queuedAtTimestamp first.
 */
const TIMELESS_TYPES: ChatType[] = [ChatType.Other, ChatType.AiAgent, ChatType.Unassigned];

export function Rating({ rating }: { rating: "good" | "bad" }) {
  return rating === "good" ? (
    <Icon source={ThumbUp} size="small" color={DesignToken.ContentBasicPositive} aria-label="Rated good" />
  ) : (
    <Icon source={ThumbDown} size="small" color={DesignToken.ContentBasicNegative} aria-label="Rated bad" />
  );
}

export function Age({ since }: { since: string }) {
  // Formatting is passed as a callback, so useNow can repeat it as time passes although the
  // memoized row around it gets no new props.
  return <Text size="xs">{useNow(() => formatRelativeTime(since, { short: true }))}</Text>;
}

interface ChatListItemHeaderProps {
  item: ChatListItemData;
  isReassigned: boolean;
}

export function ChatListItemHeader({ item, isReassigned }: ChatListItemHeaderProps) {
  const { channel, customerName, assignee, rating, view, chatType, isActive, queuedAtTimestamp, lastEventTimestamp } =
    item;
  // Holds the assignee's name or a falsy value rather than a plain boolean, which also tells
  // TypeScript that assignee exists in the title below. A supervised chat of Ann with the assignee
  // Bob is titled "Ann, Bob", but in the view of AI agents just "Ann".
  const namesAssignee = chatType === ChatType.Supervised && view !== ChatViewType.AiAgentActive && assignee?.name;
  const title = namesAssignee ? `${customerName}, ${assignee.name}` : customerName;
  const isMobile = useIsInboxMobile();
  // The menu and the row share this state: showActions keeps the actions in place while the menu
  // is open, even after the pointer has left the row for the menu.
  const { isMenuOpen, onMenuOpenChange, itemRef } = useItemMenuState();
  // A lately reassigned or inactive chat has no age either. An active supervised chat that wasn't
  // reassigned shows one, provided it has a last event.
  const hasAge = isActive && !isReassigned && !TIMELESS_TYPES.includes(chatType);

  // On mobile the actions are left out, and ChatListItemContent offers the close action instead.
  // On the right, the wait in a queue takes precedence over the age of the last event.
  return (
    <MessageListItemHeader
      ref={itemRef}
      showActions={isMenuOpen}
      actions={
        !isMobile && (
          <>
            <LazyChatMenu
              chatId={item.chatId}
              placement="ChatList"
              isOpen={isMenuOpen}
              onOpenChange={onMenuOpenChange}
            />
            <CloseActionButton chat={item} variant="row" />
          </>
        )
      }
      leftNode={
        (rating || channel) && (
          <>
            {rating && <Rating rating={rating} />}
            {channel && (
              <Icon source={getChannelIcon(channel)} size="small" aria-label={chatListLabels.views[channel]} />
            )}
          </>
        )
      }
      rightNode={
        queuedAtTimestamp ? (
          <>
            <Icon source={Time} size="xsmall" aria-label="Waiting for" />
            <Age since={queuedAtTimestamp} />
          </>
        ) : (
          hasAge && lastEventTimestamp && <Age since={lastEventTimestamp} />
        )
      }
    >
      {item.customer ? (
        <ChatsCustomerProfileCard customer={item.customer} isTriggerInline>
          <span className={styles.name}>{title}</span>
        </ChatsCustomerProfileCard>
      ) : (
        title
      )}
    </MessageListItemHeader>
  );
}
