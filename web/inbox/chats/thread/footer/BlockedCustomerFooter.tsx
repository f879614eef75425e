/*
 * Names the channel on which the customer is blocked and lets an agent with the unban permission
 * open the matching modal.
 */
import type { BlockTarget } from "@/services/channels/channel-blocks";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { BLOCK_CHANNEL_NAMES, openBlockModal } from "../../modals/channel-block-modal";
import { ChatFooterBar, ChatFooterButton } from "./ChatFooterBar";

/**
 * The name is optional because ChatThreadFooter can find a block while it has no customer record.
 */
export function BlockedCustomerFooter({ target, customerName }: { target: BlockTarget; customerName?: string }) {
  const { hasPermission } = usePermissionState(Permission.PerformUnbanCustomer);
  return (
    <ChatFooterBar
      text={`The customer has been blocked on ${BLOCK_CHANNEL_NAMES[target.channel]}.`}
      buttons={
        hasPermission && (
          <ChatFooterButton onClick={() => openBlockModal("Unban", target, customerName)}>Unblock</ChatFooterButton>
        )
      }
    />
  );
}
