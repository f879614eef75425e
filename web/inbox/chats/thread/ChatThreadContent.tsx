/*
 * Lays out a chat's screen: a banner for sample chats, the feed, and below it either the composer
 * or a footer that takes its place. The feed area owns the scroll position and the marking as
 * read. The composer sits outside it, so its focus reaches the feed through an imperative handle.
 * Keys on the chat's id reset the feed and the footer from chat to chat, while the composer has no
 * key and can live on.
 */
import { type Ref, Suspense, useCallback, useImperativeHandle, useRef, useState } from "react";
import { ChatFeedSkeleton } from "@/conversation/ChatFeedSkeleton";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { type ChatSummary, ChatType, ChatViewType } from "@/services/agent-chat/chat.types";
import { isLive } from "@/services/agent-chat/chats/chat-state";
import { getChatType } from "@/services/agent-chat/chats/chat-type";
import { isSampleChat } from "@/services/agent-chat/chats/sample-chat";
import { useChannelBlock } from "@/services/channels/channel-blocks";
import { useRemoveLatelyDisplayedOtherAgentChat } from "../displayed-chat-retention";
import { useViewParam } from "../use-view-param";
import { ChatComposerArea } from "./ChatComposerArea";
import { ChatFeed } from "./ChatFeed";
import styles from "./ChatThreadContent.module.css";
import { NewMessagesButton } from "./NewMessagesButton";
import { canWriteInChat } from "./unseen-events";
import { useMarkChatAsRead } from "./use-mark-chat-as-read";
import { useReadWhenVisible } from "./use-read-when-visible";

const ChatThreadFooter = lazyWithRetry(async () => (await import("./footer/ChatThreadFooter")).ChatThreadFooter);
const WaitingChatAlert = lazyWithRetry(async () => (await import("./footer/AiAgentFooterAlert")).WaitingChatAlert);
const SampleChatBanner = lazyWithRetry(async () => (await import("./SampleChatBanner")).SampleChatBanner);

interface ChatThreadContentProps {
  chat: ChatSummary;
  threadId: string;
}

/**
 * The one thing the feed area offers to its parent, which calls it when the composer gets focus.
 */
interface FeedAreaHandle {
  readWhenVisible: () => void;
}

function FeedArea({ chat, threadId, ref }: ChatThreadContentProps & { ref: Ref<FeedAreaHandle> }) {
  // A feed counts as scrolled to the bottom until ChatFeed reports otherwise. The new messages
  // button and the read logic share this value, so they can't disagree.
  const [isAtBottom, setIsAtBottom] = useState(true);
  const { markAsRead } = useMarkChatAsRead(chat.id, threadId);
  const readWhenVisible = useReadWhenVisible(isAtBottom, markAsRead);
  useImperativeHandle(ref, () => ({ readWhenVisible }), [readWhenVisible]);
  useRemoveLatelyDisplayedOtherAgentChat();

  return (
    <>
      <ChatFeed
        chatId={chat.id}
        threadId={threadId}
        isSample={isSampleChat(chat)}
        onIsAtBottomChanged={setIsAtBottom}
      />
      <NewMessagesButton chatId={chat.id} threadId={threadId} isAtBottom={isAtBottom} />
    </>
  );
}

/** Stays mounted from chat to chat for the composer's sake. Whatever else holds state here is keyed by the chat. */
export function ChatThreadContent({ chat, threadId }: ChatThreadContentProps) {
  const feedArea = useRef<FeedAreaHandle>(null);
  // Looks the handle up at call time, so the callback keeps its identity across chats. While the
  // feed is suspended the ref is null and the call does nothing.
  const readWhenVisible = useCallback(() => feedArea.current?.readWhenVisible(), []);
  const type = getChatType(chat);
  const { isBlocked } = useChannelBlock(chat);
  // Both conditions are needed: a supervised chat opened from another view keeps its composer,
  // provided the other checks allow it.
  const isWatchingAiAgent = useViewParam().viewType === ChatViewType.AiAgentActive && type === ChatType.Supervised;
  // The footer's Suspense has an empty fallback, so nothing stands in for it while its code loads.
  // The feed shows a skeleton instead.
  return (
    <div className={styles.content}>
      {isSampleChat(chat) && (
        <ContentBoundary>
          <SampleChatBanner isLive={isLive(chat)} />
        </ContentBoundary>
      )}
      <div className={styles.feed}>
        <Suspense key={chat.id} fallback={<ChatFeedSkeleton />}>
          <FeedArea ref={feedArea} chat={chat} threadId={threadId} />
        </Suspense>
      </div>
      {canWriteInChat(chat, type) && !isWatchingAiAgent && !isBlocked ? (
        <ChatComposerArea chat={chat} threadId={threadId} onFocus={readWhenVisible} />
      ) : (
        <Suspense key={chat.id} fallback={null}>
          <ContentBoundary>
            <WaitingChatAlert chat={chat} />
          </ContentBoundary>
          <ChatThreadFooter chat={chat} />
        </Suspense>
      )}
    </div>
  );
}
