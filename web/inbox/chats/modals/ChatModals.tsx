import { lazy, Suspense } from "react";
import { InboxChatModalType } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";

const CloseChatModal = lazy(async () => ({ default: (await import("./CloseChatModal")).CloseChatModal }));

/** Shows the one dialog of the chat screens that is open, whichever part of them has opened it. */
export function ChatModals() {
  const modal = useInboxChatsStore((state) => state.currentModal);
  if (modal?.type !== InboxChatModalType.CloseConfirmation) return null;
  return (
    <Suspense fallback={null}>
      <CloseChatModal {...modal.props} />
    </Suspense>
  );
}
