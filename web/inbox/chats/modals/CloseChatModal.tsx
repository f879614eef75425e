/*
 * Asks an agent to confirm closing a chat, with different wording for an example chat. The chat is
 * read by its id, and nothing is drawn while there is no data for it. The dialog goes away after a
 * successful close, or when the action stops being allowed while no request of its own is running.
 */
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { Text } from "@/design-system/text/Text";
import { noop } from "@/foundation/async/noop";
import { cutName } from "@/foundation/format/ease-layout";
import { DismissChat } from "@/icons/lib/DismissChat";
import { getCustomer } from "@/services/agent-chat/chats/chat-state";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { isSampleChat } from "@/services/agent-chat/chats/sample-chat";
import { useCloseChat } from "../actions/use-close-chat";
import { useCloseWhenRefused } from "./use-close-when-refused";

/** Asks for confirmation before closing a chat. Dismisses itself if somebody else closes the chat. */
export function CloseChatModal({ chatId, onClose }: { chatId: string; onClose: () => void }) {
  const { data: chat } = chatSummaryQuery.useQuery(chatId);
  const { closeChat, isLoading } = useCloseChat(chatId, "modal");
  // `isLoading` keeps the dialog's own request from counting as a refusal while it runs. As a
  // hook, this has to stay above the early return.
  useCloseWhenRefused(chat, "close", isLoading, onClose);
  if (!chat) return null;
  const isSample = isSampleChat(chat);
  const name = cutName(getCustomer(chat)?.name?.trim());

  // Not left to the dialog, which is unmounted by then if the closed chat has left the cache.
  async function close(): Promise<void> {
    // A falsy result leaves the dialog open, so the agent can try again.
    if (await closeChat()) onClose();
  }

  // `onDone` does nothing because `close` alone decides whether a confirmed dialog goes away.
  return (
    <ConfirmModal
      kind="destructive"
      icon={DismissChat}
      title={isSample ? "End example chat?" : "Close this chat?"}
      confirmLabel={isSample ? "End example chat" : "Close chat"}
      onConfirm={close}
      onDone={noop}
      onClose={onClose}
    >
      {isSample ? (
        <Text>The chat will be removed from your chat list.</Text>
      ) : (
        <Text>Are you sure you want to close the chat with {name ? <Text bold>{name}</Text> : "this customer"}?</Text>
      )}
    </ConfirmModal>
  );
}
