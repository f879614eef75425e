import { Button } from "@/design-system/button/Button";
import { ContentHeader } from "@/design-system/content-header/ContentHeader";
import { ContentHeaderTitle } from "@/design-system/content-header/ContentHeaderTitle";
import { ArrowBack } from "@/icons/lib/ArrowBack";
import { Transfer } from "@/icons/lib/Transfer";
import { chatActionsService } from "@/services/agent-chat/actions/chat-actions-service";
import type { ChatSummary, ChatViewType } from "@/services/agent-chat/chat.types";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { useRtmAvailable } from "@/services/realtime/use-realtime-availability";
import { InboxChatModalType } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { OpenDetailsButton } from "../../narrow/InboxDetailsColumn";
import { useInboxMobile } from "../../narrow/inbox-mobile-context";
import { LazyChatMenu } from "../actions/LazyChatMenu";
import { CloseActionButton } from "../list/CloseActionButton";
import { getChatListItemData } from "../list/chat-list-item-data";
import styles from "./ChatHeader.module.css";
import { ChatHeaderSkeleton } from "./ChatHeaderSkeleton";

interface ChatHeaderProps {
  chatId: string;
  view: ChatViewType;
}

function TransferButton({ chat }: { chat: ChatSummary }) {
  const openModal = useInboxChatsStore((state) => state.openModal);
  const isAvailable = useRtmAvailable();
  if (!chatActionsService().getState(chat).isActionAllowed("transfer")) return null;
  return (
    <Button
      kind="plain"
      size="sm"
      icon={Transfer}
      aria-label="Transfer chat"
      tooltipContent="Transfer chat"
      disabled={!isAvailable}
      onClick={() => openModal({ type: InboxChatModalType.Transfer, props: { chatId: chat.id } })}
    />
  );
}

/** Shows the open chat's customer and, in a narrow window, a link back to the list. */
export function ChatHeader({ chatId, view }: ChatHeaderProps) {
  const { data: chat } = chatSummaryQuery.useQuery(chatId);
  const { isMobile, goToList } = useInboxMobile();
  const item = chat && getChatListItemData(chat, view);
  return (
    <ContentHeader
      className={styles.header}
      leftNode={
        isMobile ? (
          <Button kind="plain" size="sm" icon={ArrowBack} aria-label="Back to the list" onClick={goToList} />
        ) : undefined
      }
      title={
        item ? (
          // In a narrow window the list, which has the page's `h1`, is hidden.
          <ContentHeaderTitle as={isMobile ? "h1" : "h2"}>{item.customerName}</ContentHeaderTitle>
        ) : (
          <ChatHeaderSkeleton />
        )
      }
      rightNode={
        item && (
          <>
            {!isMobile && !item.isSample && <TransferButton chat={item.chat} />}
            <CloseActionButton key={chatId} item={item} variant="header" hasLabel={!isMobile} />
            <LazyChatMenu chat={item.chat} placement="ChatHeader" />
            <OpenDetailsButton />
          </>
        )
      }
    />
  );
}
