/*
 * Builds the action menu of an archived chat from the caller's extra items and its own: creating a
 * ticket, sending the transcript, copying the link and lifting a ban. Items that don't apply come
 * out as false or undefined and are dropped before the list goes to the shared menu.
 */
import { compact } from "es-toolkit";
import type { ComponentProps } from "react";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { buildChatArchiveLink } from "@/foundation/paths/chat-archive-link";
import { LockOpen } from "@/icons/lib/LockOpen";
import { Tickets } from "@/icons/lib/Tickets";
import type { ArchivedChat } from "@/services/agent-chat/chat.types";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { useChannelBlock } from "@/services/channels/channel-blocks";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { InboxChatModalType } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { ChatActionMenu } from "../../actions/ChatActionMenu";
import { createChatMenuItem, createCopyChatLinkItem, createSendTranscriptItem } from "../../actions/chat-menu-item";
import { useOpenTicketFromChat } from "../../actions/use-open-ticket-from-chat";
import { BLOCK_CHANNEL_NAMES, openBlockModal } from "../../modals/channel-block-modal";
import { useArchivedCustomer } from "./archived-chat-users";

/**
 * Gives the item that lifts a ban or a channel block, or undefined if there is neither, no known
 * customer or no permission.
 */
function useUnbanMenuItem(chat: ArchivedChat): ActionMenuOption | undefined {
  const { customer, isBanned } = useArchivedCustomer(chat);
  const { hasPermission } = usePermissionState(Permission.PerformUnbanCustomer);
  const openModal = useInboxChatsStore((state) => state.openModal);
  const { target, isBlocked } = useChannelBlock(chat);
  if (!customer || !(isBanned || isBlocked) || !hasPermission) return undefined;
  // A channel block comes before a ban: a customer with both gets the Unblock item here, and the
  // ban's item once the block is gone.
  if (target && isBlocked) {
    return createChatMenuItem("unbanThisCustomer", LockOpen, `Unblock on ${BLOCK_CHANNEL_NAMES[target.channel]}`, {
      onClick: () => openBlockModal("Unban", target, customer.name),
    });
  }
  return createChatMenuItem("unbanThisCustomer", LockOpen, "Unban this customer", {
    onClick: () => openModal({ type: InboxChatModalType.UnbanCustomer, props: { customer } }),
  });
}

/**
 * `items` is left out because the component composes it; extra entries go through `prependItems`.
 */
interface ArchiveActionMenuProps extends Omit<ComponentProps<typeof ChatActionMenu>, "items"> {
  chat: ArchivedChat;
  prependItems?: ActionMenuOption[];
}

export function ArchiveActionMenu({ chat, prependItems = [], ...menu }: ArchiveActionMenuProps) {
  const threadId = chat.thread.id;
  const openTicket = useOpenTicketFromChat();
  // `useUnbanMenuItem` is a hook, so it stays a plain element of the array; behind a condition
  // such as the ticket's `&&` it would break the order of hooks.
  const items = compact([
    ...prependItems,
    // The ticket form opens in the details column, which only the open chat has.
    menu.placement === "ChatHeader" &&
      openTicket &&
      createChatMenuItem("createTicket", Tickets, "Create ticket", {
        onClick: () => openTicket({ threadId, placement: AnalyticsPlacement.ARCHIVES }),
      }),
    createSendTranscriptItem(chat.id, threadId),
    createCopyChatLinkItem(buildChatArchiveLink({ threadId })),
    useUnbanMenuItem(chat),
  ]);
  return <ChatActionMenu {...menu} items={items} />;
}
