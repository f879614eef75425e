import { useEffect, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Modal } from "@/design-system/modal/Modal";
import { Text } from "@/design-system/text/Text";
import { showToast } from "@/design-system/toast/toasts";
import { errorMonitoring } from "@/foundation/observability/observability.instance";
import { chatActionsService } from "@/services/agent-chat/actions/chat-actions-service";
import { getCustomer } from "@/services/agent-chat/chats/chat-state";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { isSampleChat } from "@/services/agent-chat/chats/sample-chat";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";

/** Asks before a conversation is ended. Goes away by itself when somebody else has ended it. */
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
    if (error) {
      if (error instanceof Error) errorMonitoring.captureException(error);
      showToast({ kind: "error", content: "Failed to close the chat." });
    }
    closeModal();
  }

  return (
    <Modal
      size="small"
      title={isSample ? "End example chat?" : "Close this chat?"}
      onClose={closeModal}
      footer={
        <>
          <Button onClick={closeModal}>Cancel</Button>
          <Button kind="destructive" loading={isClosing} onClick={close}>
            {isSample ? "End example chat" : "Close chat"}
          </Button>
        </>
      }
    >
      {isSample ? (
        <Text>The chat will be removed from your chat list.</Text>
      ) : (
        <Text>Are you sure you want to close the chat with {name ? <Text bold>{name}</Text> : "this customer"}?</Text>
      )}
    </Modal>
  );
}
