/*
 * Tells the agent that the customer is banned and, given the unban permission, offers a button for
 * lifting the ban. The click opens a modal through the inbox store and hands it the customer;
 * nothing is unbanned from here directly.
 */
import type { Customer } from "@/services/agent-chat/customer.types";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { InboxChatModalType } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { ChatFooterBar, ChatFooterButton } from "./ChatFooterBar";

export function BannedCustomerFooter({ customer }: { customer: Customer }) {
  // BlockedCustomerFooter checks this same permission for its Unblock button.
  const { hasPermission } = usePermissionState(Permission.PerformUnbanCustomer);
  const openModal = useInboxChatsStore((state) => state.openModal);
  return (
    <ChatFooterBar
      text="The customer has been banned."
      buttons={
        hasPermission && (
          <ChatFooterButton onClick={() => openModal({ type: InboxChatModalType.UnbanCustomer, props: { customer } })}>
            Unban
          </ChatFooterButton>
        )
      }
    />
  );
}
