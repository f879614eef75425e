/*
 * Picks the one ban entry, if any, that a chat's menu shows, from the customer's state, the chat's
 * type and channel and the agent's permissions. Lifting a ban is decided before imposing one, so a
 * banned or blocked customer is never offered a second ban. A click only opens a modal.
 */
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Block } from "@/icons/lib/Block";
import { LockOpen } from "@/icons/lib/LockOpen";
import { type ChatSummary, ChatType } from "@/services/agent-chat/chat.types";
import { getChatChannel } from "@/services/agent-chat/chats/chat-channel";
import { getChatType } from "@/services/agent-chat/chats/chat-type";
import { useCurrentCustomer } from "@/services/agent-chat/customers/use-current-customer";
import { useChannelBlock } from "@/services/channels/channel-blocks";
import { useIsCustomerBanned } from "@/services/configuration/use-is-customer-banned";
import { Permission } from "@/services/permissions/permissions";
import { useCanBanCustomers } from "@/services/permissions/use-can-ban-customers";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { InboxChatModalType } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { BLOCK_CHANNEL_NAMES, openBlockModal } from "../modals/channel-block-modal";
import { createChatMenuItem } from "./chat-menu-item";

/**
 * Bans or unbans a website visitor, or blocks or unblocks a customer on WhatsApp or Telegram. Members get the item in
 * their own and AI agents' chats, admins in any.
 */
export function useBanMenuItem(chat: ChatSummary): ActionMenuOption | undefined {
  const customer = useCurrentCustomer(chat.id) ?? undefined;
  const { isBanned } = useIsCustomerBanned(customer);
  const { target, isBlocked } = useChannelBlock(chat);
  const canBan = useCanBanCustomers();
  const { resolver } = usePermissionResolver();
  const openModal = useInboxChatsStore((state) => state.openModal);
  const type = getChatType(chat);
  const isInCharge = type === ChatType.My || type === ChatType.AiAgent || resolver(Permission.PerformBanCustomer);
  // The hooks all stand above this first return, because React needs the same calls in every
  // render.
  if (!customer || !isInCharge) return undefined;

  if (isBanned || isBlocked) {
    // Without the right to unban there is no item at all. Falling through would offer a ban that
    // is already in force.
    if (!resolver(Permission.PerformUnbanCustomer)) return undefined;
    // For a customer who is both banned and blocked, the item deals with the block.
    const block = isBlocked ? target : undefined;
    const label = block?.channel === "telegram" ? "Unblock on Telegram" : "Unban this customer";
    return createChatMenuItem("unbanThisCustomer", LockOpen, label, {
      onClick: () =>
        block
          ? openBlockModal("Unban", block, customer.name)
          : openModal({ type: InboxChatModalType.UnbanCustomer, props: { customer } }),
    });
  }
  // A supervisor can get this far to lift a ban, but not to impose one.
  if (!canBan || type === ChatType.Supervised) return undefined;
  if (target) {
    return createChatMenuItem("banThisCustomer", Block, `Block on ${BLOCK_CHANNEL_NAMES[target.channel]}`, {
      kind: "warning",
      onClick: () => openBlockModal("Ban", target, customer.name),
    });
  }
  // A chat from a channel without a block target gets no item. The ordinary ban is left for chats
  // that have no channel.
  if (getChatChannel(chat)) return undefined;
  return createChatMenuItem("banThisCustomer", Block, "Ban this customer", {
    kind: "warning",
    onClick: () => openModal({ type: InboxChatModalType.BanCustomer, props: { customerId: customer.id } }),
  });
}
