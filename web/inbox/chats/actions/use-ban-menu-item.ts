import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Block } from "@/icons/lib/Block";
import { LockOpen } from "@/icons/lib/LockOpen";
import { type ChatSummary, ChatType } from "@/services/agent-chat/chat.types";
import { getChatChannel } from "@/services/agent-chat/chats/chat-channel";
import { getChatType } from "@/services/agent-chat/chats/chat-type";
import { useCurrentCustomer } from "@/services/agent-chat/customers/use-current-customer";
import { useIsCustomerBanned } from "@/services/configuration/use-is-customer-banned";
import { Permission } from "@/services/permissions/permissions";
import { useCanBanCustomers } from "@/services/permissions/use-can-ban-customers";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { InboxChatModalType } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { createChatMenuItem } from "./chat-menu-item";

/** "Ban" or "Unban" for a website visitor. Members get them in their own and AI agents' chats, admins in any. */
export function useBanMenuItem(chat: ChatSummary): ActionMenuOption | undefined {
  const customer = useCurrentCustomer(chat.id) ?? undefined;
  const { isBanned } = useIsCustomerBanned(customer);
  const canBan = useCanBanCustomers();
  const { resolver } = usePermissionResolver();
  const openModal = useInboxChatsStore((state) => state.openModal);
  const type = getChatType(chat);
  const isInCharge = type === ChatType.My || type === ChatType.AiAgent || resolver(Permission.PerformBanCustomer);
  if (!customer || !isInCharge || getChatChannel(chat)) return undefined;

  if (isBanned && resolver(Permission.PerformUnbanCustomer)) {
    return createChatMenuItem("unbanThisCustomer", LockOpen, "Unban this customer", {
      onClick: () => openModal({ type: InboxChatModalType.UnbanCustomer, props: { customer } }),
    });
  }
  if (isBanned || !canBan || type === ChatType.Supervised) return undefined;
  return createChatMenuItem("banThisCustomer", Block, "Ban this customer", {
    kind: "warning",
    onClick: () => openModal({ type: InboxChatModalType.BanCustomer, props: { customerId: customer.id } }),
  });
}
