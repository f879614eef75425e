/*
 * Renders whichever dialog the inbox store holds as its current modal. Opening one means putting a
 * type and its props into the store; the host subscribes to that value, lets a render function
 * choose the component and gives it a close callback tied to that very modal object. All dialogs
 * but the one for closing a chat load their code when they are first rendered, inside a wrapper
 * that has a message for a failed load. Unmounting the chat dialogs clears the store's modal.
 */
import type { ReactNode } from "react";
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { type InboxChatModal, InboxChatModalType } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
// Not lazy by itself: an agent must be able to open it without a connection.
import { CloseChatModal } from "./CloseChatModal";

/**
 * The loaders resolve to the component itself rather than to its module. They are created once at
 * module level, because a lazy component created during a render would be a new type each time and
 * lose its state.
 */
const SendTranscriptModal = lazyWithRetry(async () => (await import("./SendTranscriptModal")).SendTranscriptModal);
const BanCustomerModal = lazyWithRetry(
  async () => (await import("@/customer-details/ban/BanCustomerModal")).BanCustomerModal,
);
const UnbanCustomerModal = lazyWithRetry(
  async () => (await import("@/customer-details/ban/UnbanCustomerModal")).UnbanCustomerModal,
);
/**
 * This dialog and the next share a module, so once either has loaded, the other needs no further
 * download.
 */
const WhatsAppBlockModal = lazyWithRetry(async () => (await import("./ChannelBlockModals")).WhatsAppBlockModal);
const TelegramBlockModal = lazyWithRetry(async () => (await import("./ChannelBlockModals")).TelegramBlockModal);
const TransferChatModal = lazyWithRetry(async () => (await import("../transfer/TransferChatModal")).TransferChatModal);
const ApplicationActionModal = lazyWithRetry(
  async () => (await import("@/customer-details/apps/ApplicationActionModal")).ApplicationActionModal,
);
const ChatCannedResponseModal = lazyWithRetry(
  async () => (await import("@/composer/canned-responses/editor/ChatCannedResponseModal")).ChatCannedResponseModal,
);

/**
 * Each case narrows `modal.props` to the props of its type, so a new dialog needs a case here. A
 * type without one gives null.
 */
function renderModal(modal: InboxChatModal, onClose: () => void) {
  switch (modal.type) {
    case InboxChatModalType.CloseConfirmation:
      return <CloseChatModal {...modal.props} onClose={onClose} />;
    case InboxChatModalType.SendTranscript:
      return <SendTranscriptModal {...modal.props} onClose={onClose} />;
    case InboxChatModalType.Transfer:
      return <TransferChatModal {...modal.props} onClose={onClose} />;
    case InboxChatModalType.BanCustomer:
      return <BanCustomerModal {...modal.props} onClose={onClose} />;
    case InboxChatModalType.UnbanCustomer:
      return <UnbanCustomerModal {...modal.props} onClose={onClose} />;
    // Both types open the same component and differ only in `isBlocking`: `BanWhatsAppCustomer`
    // gives true, `UnbanWhatsAppCustomer` false. Telegram works likewise below.
    case InboxChatModalType.BanWhatsAppCustomer:
    case InboxChatModalType.UnbanWhatsAppCustomer:
      return (
        <WhatsAppBlockModal
          {...modal.props}
          isBlocking={modal.type === InboxChatModalType.BanWhatsAppCustomer}
          onClose={onClose}
        />
      );
    case InboxChatModalType.BanTelegramCustomer:
    case InboxChatModalType.UnbanTelegramCustomer:
      return (
        <TelegramBlockModal
          {...modal.props}
          isBlocking={modal.type === InboxChatModalType.BanTelegramCustomer}
          onClose={onClose}
        />
      );
    case InboxChatModalType.ApplicationAction:
      return <ApplicationActionModal {...modal.props} onClose={onClose} />;
    case InboxChatModalType.ChatCannedResponse:
      return <ChatCannedResponseModal {...modal.props} onClose={onClose} />;
    default:
      return null;
  }
}

/** Shows the one dialog of the chat screens that is open, whichever part of them has opened it. */
export function ChatModals() {
  // The browser's Back button can leave the section with a dialog open, which must not return with the next visit.
  useUnmountEffect(useInboxChatsStore.getState().closeModal);
  return <ChatModalHost render={renderModal} />;
}

/** Shows the open dialog if `render` knows its type. */
export function ChatModalHost({ render }: { render: (modal: InboxChatModal, onClose: () => void) => ReactNode }) {
  const modal = useInboxChatsStore((state) => state.currentModal);
  if (!modal) return null;

  // A late response must not close a dialog that was opened since.
  function close(): void {
    // Reads the store at the time of the call and compares object identity with the modal of this
    // render. If dialog A's request ends after B was opened, `currentModal` is B while `modal` is
    // still A, so B stays open.
    const { currentModal, closeModal } = useInboxChatsStore.getState();
    if (currentModal === modal) closeModal();
  }

  // The key is built from type and props, so a dialog for another chat or of another type mounts
  // anew with fresh state instead of inheriting input from the last one. Props must therefore be
  // serializable: JSON drops functions and undefined values, and differences in them wouldn't
  // change the key.
  return (
    <LazyDialog
      key={JSON.stringify(modal)}
      onClose={close}
      errorMessage="Couldn't open the dialog. Check your connection and try again."
    >
      {render(modal, close)}
    </LazyDialog>
  );
}
