import { InboxChatModalType } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
// Not lazy: a module that is first asked for while offline fails, and would take the whole inbox with it.
import { CloseChatModal } from "./CloseChatModal";

/** Shows the one dialog of the chat screens that is open, whichever part of them has opened it. */
export function ChatModals() {
  const modal = useInboxChatsStore((state) => state.currentModal);
  if (modal?.type !== InboxChatModalType.CloseConfirmation) return null;
  return <CloseChatModal {...modal.props} />;
}
