/*
 * Renders the bar above an open chat, with the customer's name and the actions that the chat
 * allows. A selector reduces the cached summary to a few plain values, and the parts below work
 * from those and the chat's id. Until there is a summary, the frame gets an undefined title and no
 * actions.
 */
import { Button } from "@/design-system/button/Button";
import { Transfer } from "@/icons/lib/Transfer";
import { chatActionsService } from "@/services/agent-chat/actions/chat-actions-service";
import { type ChatSummary, ThreadState } from "@/services/agent-chat/chat.types";
import { getThreadState } from "@/services/agent-chat/chats/chat-state";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { getChatType } from "@/services/agent-chat/chats/chat-type";
import { isSampleChat } from "@/services/agent-chat/chats/sample-chat";
import { getCustomerName } from "@/services/agent-chat/customers/customer-name";
import { useRtmAvailable } from "@/services/realtime/use-realtime-availability";
import { InboxChatModalType } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { OpenDetailsButton } from "../../narrow/InboxDetailsColumn";
import { useIsInboxMobile } from "../../narrow/inbox-mobile-context";
import { LazyChatMenu } from "../actions/LazyChatMenu";
import { CloseActionButton } from "../list/CloseActionButton";
import { ChatHeaderFrame } from "./ChatHeaderFrame";

/** The header renders when this changes, not with every message. */
const describe = (chat: ChatSummary) => ({
  chatId: chat.id,
  threadId: chat.last_thread_summary.id,
  customerName: getCustomerName(chat),
  chatType: getChatType(chat),
  isActive: getThreadState(chat) !== ThreadState.Closed,
  isSample: isSampleChat(chat),
  canTransfer: chatActionsService().getState(chat).isActionAllowed("transfer"),
});

/**
 * Opens the transfer dialog through the inbox store and passes only the id. While
 * `useRtmAvailable` gives false, the button keeps its place but is disabled; a chat that can't be
 * transferred has no button at all.
 */
function TransferButton({ chatId }: { chatId: string }) {
  const openModal = useInboxChatsStore((state) => state.openModal);
  const isAvailable = useRtmAvailable();
  return (
    <Button
      kind="plain"
      size="sm"
      icon={Transfer}
      aria-label="Transfer chat"
      tooltipContent="Transfer chat"
      disabled={!isAvailable}
      onClick={() => openModal({ type: InboxChatModalType.Transfer, props: { chatId } })}
    />
  );
}

/**
 * Transfer needs a wide window, a chat that isn't a sample and an action state that allows it. The
 * close button is keyed by the chat's id, so that another chat mounts a new one and no local state
 * carries over.
 */
export function ChatHeader({ chatId }: { chatId: string }) {
  const { data: chat } = chatSummaryQuery.useSelection(chatId, describe);
  const isMobile = useIsInboxMobile();
  return (
    <ChatHeaderFrame
      title={chat?.customerName}
      actions={
        chat && (
          <>
            {!isMobile && !chat.isSample && chat.canTransfer && <TransferButton chatId={chatId} />}
            <CloseActionButton key={chatId} chat={chat} variant="header" hasLabel={!isMobile} />
            <LazyChatMenu chatId={chatId} placement="ChatHeader" />
            <OpenDetailsButton />
          </>
        )
      }
    />
  );
}
