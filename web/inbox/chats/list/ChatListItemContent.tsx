/*
 * Renders the second line of a chat row: what the customer is typing or else a preview of the last
 * message, with the unread count and, on mobile, a close action at its right. The item supplies
 * the preview and count, while typing state comes live from the inbox store. Formatted messages
 * and store events are drawn by components that load on first use.
 */
import { TypingIndicator } from "@/conversation/TypingIndicator";
import { Badge } from "@/design-system/badge/Badge";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { Icon } from "@/design-system/icon/Icon";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { Reply } from "@/icons/lib/Reply";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import listStyles from "../../list/MessageListItem.module.css";
import { MessageListItemContent } from "../../list/MessageListItemContent";
import { useIsInboxMobile } from "../../narrow/inbox-mobile-context";
import { CloseActionButton } from "./CloseActionButton";
import type { ChatListItemData } from "./chat-list-item-data";
import type { ChatPreview } from "./chat-preview-text";
import { getCloseAction } from "./close-action";

const PreviewMarkdown = lazyWithRetry(async () => (await import("./PreviewMarkdown")).PreviewMarkdown);
const SalePreview = lazyWithRetry(async () => (await import("./SalePreview")).SalePreview);

/**
 * Plain text returns at once and loads nothing. Otherwise the raw text fills the line until the
 * lazy component is ready, and a sale wins over formatting if both are set.
 */
function Preview({ text, isFormatted, sale }: ChatPreview) {
  if (!isFormatted && !sale) return text;
  return (
    <ContentBoundary fallback={text || " "}>
      {sale ? <SalePreview event={sale} /> : <PreviewMarkdown>{text}</PreviewMarkdown>}
    </ContentBoundary>
  );
}

export function ChatListItemContent({ item }: { item: ChatListItemData }) {
  const { chatId, threadId, preview, assignee, unreadCount } = item;
  const isTyping = useInboxChatsStore(
    (state) => state.getIncomingTypingIndicator(chatId, threadId)?.is_typing === true,
  );
  // Both selectors return plain values for this thread, so typing in one chat doesn't re-render
  // the rows of others.
  const typedText = useInboxChatsStore((state) => state.getSneakPeek(chatId, threadId, "customer")?.text);
  // A narrow list has no hover, so its one action is always visible.
  const hasQuickAction = useIsInboxMobile() && getCloseAction(item) !== undefined;
  // False when there is nothing to show, so the right side gets no empty wrapper. With 3 unread
  // chats' messages on mobile it holds the badge and, if the chat has a close action, the button;
  // with 0 the badge is left out.
  const marker = (unreadCount > 0 || hasQuickAction) && (
    <>
      {unreadCount > 0 && <Badge size="sm" count={unreadCount} />}
      {hasQuickAction && (
        <div className={listStyles.actions}>
          <CloseActionButton chat={item} variant="quick" />
        </div>
      )}
    </>
  );

  // Typing outranks the last message. Typed text is enough without the indicator, and the
  // indicator without text shows the generic word.
  if (isTyping || typedText) {
    return (
      <MessageListItemContent leftNode={<TypingIndicator />} rightNode={marker}>
        {typedText || "Typing…"}
      </MessageListItemContent>
    );
  }
  // The check for undefined matters: without it, a preview with no author in a chat with no
  // assignee would compare undefined with undefined and pass as an agent's reply.
  const isAgentReply = preview?.authorId !== undefined && preview.authorId === assignee?.id;
  return (
    <MessageListItemContent
      leftNode={isAgentReply && <Icon source={Reply} size="xsmall" aria-label="Answered" />}
      rightNode={marker}
    >
      {preview ? <Preview {...preview} /> : " "}
    </MessageListItemContent>
  );
}
