/*
 * Turns a block target that is the same for both channels into the modal type and props of the
 * matching channel dialog, and keeps the channel names that the dialogs display.
 */
import type { BlockTarget } from "@/services/channels/channel-blocks";
import { InboxChatModalType } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";

export const BLOCK_CHANNEL_NAMES = { whatsapp: "WhatsApp", telegram: "Telegram" };

/** Opens the dialog that blocks or unblocks a customer on their channel. */
export function openBlockModal(action: "Ban" | "Unban", target: BlockTarget, customerName?: string): void {
  const { channel, assetId, userId } = target;
  const { openModal } = useInboxChatsStore.getState();
  // The action completes the enum key: "Ban" gives `BanWhatsAppCustomer`.
  if (channel === "whatsapp") {
    const props = { phoneNumberId: assetId, whatsAppUserId: userId };
    openModal({ type: InboxChatModalType[`${action}WhatsAppCustomer`], props });
  } else {
    // Telegram's bot id must be a number, so an `assetId` of "42" becomes 42.
    const props = { botId: Number(assetId), telegramUserId: userId, customerName };
    openModal({ type: InboxChatModalType[`${action}TelegramCustomer`], props });
  }
}
