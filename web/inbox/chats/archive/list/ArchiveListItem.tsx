/*
 * Renders one row of the archive list from a chat in the query cache. `ArchiveListItem` looks the
 * chat up by thread id and holds a tiny placeholder until it is there; `LoadedArchiveListItem`
 * then combines customer, team and digest into the visible row. The digest supplies the agents and
 * the message to show, and tells `getMarks` about ticket forms and sales.
 */
import { memo } from "react";
import { parseHighlightedText } from "@/conversation/text/parse-highlighted-text";
import { ChatsCustomerProfileCard } from "@/customer-details/hover-card/ChatsCustomerProfileCard";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Icon } from "@/design-system/icon/Icon";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { customerAvatarBadge, toCustomerAvatar } from "@/people/customer-avatar";
import type { ArchivedChat } from "@/services/agent-chat/chat.types";
import { archivedChatQuery } from "@/services/agent-chat/chats/archives";
import { getChannelIcon, getChatChannel } from "@/services/agent-chat/chats/chat-channel";
import { getCustomerName } from "@/services/agent-chat/customers/customer-name";
import { groupQuery } from "@/services/configuration/groups/groups.get";
import { VIP_LEVEL } from "@/services/customer-data/merged-customers.get";
import { ListMode } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { MessageListItem } from "../../../list/MessageListItem";
import { MessageListItemContent } from "../../../list/MessageListItemContent";
import { MessageListItemHeader } from "../../../list/MessageListItemHeader";
import { useItemMenuState } from "../../../list/use-item-menu-state";
import { useIsInboxMobile } from "../../../narrow/inbox-mobile-context";
import { chatListLabels } from "../../chat-list-labels";
import chatListStyles from "../../list/ChatList.module.css";
import { Age, Rating } from "../../list/ChatListItemHeader";
import { CHOICE_LABELS } from "../filters/archive-filters";
import { ArchiveActionMenu } from "../thread/ArchiveActionMenu";
import { useArchivedCustomer } from "../thread/archived-chat-users";
import styles from "./ArchiveList.module.css";
import { type ArchivedChatDigest, getArchivedChatDigest } from "./archived-chat-digest";

/**
 * Shared by the sale mark here and the count above the list, so both tooltips wait equally long.
 */
export const TOOLTIP_DELAY = 800;
/** A row shows about forty characters, so an excerpt must reach its match early. */
const BEFORE_MATCH = /^(?:(?!<highlight>).){12,}?\s(?=.{0,16}<highlight>)/s;

/**
 * Builds the small icons of the row's header in a fixed order: ticket form, sale, rating, channel.
 * Those that don't apply come out as false or undefined and are filtered away, so the caller can
 * test the length.
 */
function getMarks(chat: ArchivedChat, { hasTicketForm, hasSale, hasIndirectSale }: ArchivedChatDigest) {
  const score = chat.thread.properties?.rating?.score;
  const channel = getChatChannel(chat);
  // A sale during the chat wins if the chat has both kinds. Without a sale this text isn't shown.
  const saleText = CHOICE_LABELS.orderTiming[hasSale ? "during_chat" : "after_chat"];
  // The score is compared with undefined because 0 is falsy and must still show: 1 gives "good", 0
  // gives "bad".
  return [
    hasTicketForm && <Icon key="form" source={EmailLetter} size="small" aria-label="Ticket form" />,
    (hasSale || hasIndirectSale) && (
      <Tooltip
        key="sale"
        kind="invert"
        portal
        hoverOnDelay={TOOLTIP_DELAY}
        triggerClassName={styles.mark}
        triggerRenderer={
          <Icon source={ShoppingCart} size="small" color={DesignToken.ContentBasicPositive} aria-label={saleText} />
        }
      >
        {saleText}
      </Tooltip>
    ),
    score !== undefined && <Rating key="rating" rating={score === 1 ? "good" : "bad"} />,
    channel && (
      <Icon key="channel" source={getChannelIcon(channel)} size="small" aria-label={chatListLabels.views[channel]} />
    ),
  ].filter(Boolean);
}

interface ArchiveListItemProps {
  /** The thread's id. */
  id: string;
  isSelected: boolean;
  /** The excerpt that matched the search, with the match between highlight tags. */
  highlight: string | undefined;
  query: string;
  tabIndex: number;
  onOpen: (threadId: string) => void;
}

/**
 * Memoized, so that a render of the list doesn't render its unchanged rows again. This relies on
 * `onOpen` staying the same function.
 */
export const ArchiveListItem = memo(function ArchiveListItem(props: ArchiveListItemProps) {
  // Disabled, so the row reads the cache and requests nothing itself.
  const { data: chat } = archivedChatQuery.useQuery(props.id, { enabled: false });
  // The virtual list would keep measuring a row with zero height.
  return chat ? <LoadedArchiveListItem chat={chat} {...props} /> : <div style={{ height: 1 }} />;
});

/**
 * Separate from `ArchiveListItem` because its hooks need a chat, and hooks can't be called
 * conditionally after the check for one.
 */
function LoadedArchiveListItem({
  chat,
  id,
  isSelected,
  highlight,
  query,
  tabIndex,
  onOpen,
}: ArchiveListItemProps & { chat: ArchivedChat }) {
  const { customer, isBanned } = useArchivedCustomer(chat);
  const { isMenuOpen, onMenuOpenChange, itemRef } = useItemMenuState();
  const isMobile = useIsInboxMobile();
  const showsTeams = useInboxChatsStore((state) => state.listMode === ListMode.Detailed);
  // Looks up just the thread's first group, again without a request. Until that group is cached,
  // the row leaves the team out.
  const team = groupQuery.useQuery(String(chat.thread.access?.group_ids[0]), { enabled: false }).data;

  const name = getCustomerName(chat);
  const digest = getArchivedChatDigest(chat, highlight);
  const marks = getMarks(chat, digest);
  const message = digest.messageToDisplay.replace(BEFORE_MATCH, "…");

  // An unknown customer still gets an avatar and a name, but no profile card.
  return (
    <MessageListItem
      ariaLabel={`Chat with ${name}`}
      active={isSelected}
      tabIndex={tabIndex}
      onClick={() => onOpen(id)}
      avatarNode={
        <Avatar
          size="sm"
          alt=""
          {...toCustomerAvatar(customer ?? {}, name)}
          {...customerAvatarBadge({ isBanned, isVip: customer?.relationship_level === VIP_LEVEL })}
        />
      }
    >
      <MessageListItemHeader
        ref={itemRef}
        leftNode={marks.length > 0 && marks}
        rightNode={<Age since={chat.thread.created_at} />}
        showActions={isMenuOpen}
        actions={
          !isMobile && (
            <ArchiveActionMenu chat={chat} placement="ChatList" isOpen={isMenuOpen} onOpenChange={onMenuOpenChange} />
          )
        }
      >
        {customer ? (
          <ChatsCustomerProfileCard customer={customer} isTriggerInline>
            <span className={chatListStyles.name}>{parseHighlightedText(name, query)}</span>
          </ChatsCustomerProfileCard>
        ) : (
          name
        )}
      </MessageListItemHeader>
      <MessageListItemContent>
        {parseHighlightedText(digest.agentsToDisplay, query)}
        {showsTeams && team && ` · ${team.name}`}
      </MessageListItemContent>
      <MessageListItemContent>{parseHighlightedText(message, query)}</MessageListItemContent>
    </MessageListItem>
  );
}
