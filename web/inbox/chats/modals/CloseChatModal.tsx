import { useEffect, useState } from "react";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { Text } from "@/design-system/text/Text";
import { noop } from "@/foundation/async/noop";
import { DismissChat } from "@/icons/lib/DismissChat";
import { chatActionsService } from "@/services/agent-chat/actions/chat-actions-service";
import { getCustomer } from "@/services/agent-chat/chats/chat-state";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { isSampleChat } from "@/services/agent-chat/chats/sample-chat";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";

/** Asks for confirmation before closing a chat. Dismisses itself if somebody else closes the chat. */
export function CloseChatModal({ chatId }: { chatId: string }) {
  const { data: chat } = chatSummaryQuery.useQuery(chatId);
  const closeModal = useInboxChatsStore((state) => state.closeModal);
  const [isClosing, setIsClosing] = useState(false);
  const actions = chat && chatActionsService().getState(chat);
  const isPossible = !actions || isClosing || actions.isActionAllowed("close");

  useEffect(() => {
    if (!isPossible) closeModal();
  }, [isPossible, closeModal]);

  if (!chat || !actions) return null;
  const isSample = isSampleChat(chat);
  const name = getCustomer(chat)?.name?.trim();

  async function close(): Promise<void> {
    setIsClosing(true);
    const { error } = (await actions?.performAction("close")) ?? {};
    setIsClosing(false);
    if (error) throw error;
    // Not left to the dialog, which is unmounted by now if the closed chat has left the cache.
    closeModal();
  }

  return (
    <ConfirmModal
      kind="destructive"
      icon={DismissChat}
      title={isSample ? "End example chat?" : "Close this chat?"}
      confirmLabel={isSample ? "End example chat" : "Close chat"}
      errorMessage="Failed to close the chat."
      onConfirm={close}
      onDone={noop}
      onClose={closeModal}
    >
      {isSample ? (
        <Text>The chat will be removed from your chat list.</Text>
      ) : (
        <Text>Are you sure you want to close the chat with {name ? <Text bold>{name}</Text> : "this customer"}?</Text>
      )}
    </ConfirmModal>
  );
}
