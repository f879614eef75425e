/*
 * Feeds the threads of a chat into the scrolling container. Older content comes from two places:
 * events that the history window still hides, and threads that the list has yet to fetch. Hidden
 * events are used up first, and the container sees both as one history.
 */
import { useMemo } from "react";
import { threadQuery } from "@/services/agent-chat/threads/threads";
import { FeedContainer } from "../feed/FeedContainer";
import { ChatThreadBlock } from "./ChatThreadBlock";
import { useChatThreads } from "./use-chat-threads";
import { useHistoryWindow } from "./use-history-window";

interface ChatFeedProps {
  chatId: string;
  threadId: string;
  isSample?: boolean;
  onIsAtBottomChanged: (isAtBottom: boolean) => void;
}

/** All threads of a chat, oldest first. */
export function ChatFeed({ chatId, threadId, isSample = false, onIsAtBottomChanged }: ChatFeedProps) {
  const { threadsIds: listedIds, hasMoreHistory, fetchMoreHistory, refetch, ...loading } = useChatThreads(chatId);
  // With `enabled: false` this only observes the cache and starts no request of its own.
  const isThreadCached = threadQuery.useQuery({ chatId, threadId }, { enabled: false }).data !== undefined;
  // A thread that a push just created may not be in the list yet.
  const threadIds = useMemo(
    () => (listedIds.length === 0 && isThreadCached ? [threadId] : listedIds),
    [listedIds, isThreadCached, threadId],
  );
  // Works on the list with the fallback applied, so a thread known only from the cache is rendered
  // too.
  const history = useHistoryWindow(chatId, threadIds);

  // The empty, error and initial loading states all require that there are no threads, so a failed
  // refetch doesn't replace messages already on screen. A history failure is held back while
  // hidden events remain, since `fetchMoreHistory` then extends the window instead of asking for
  // more threads.
  return (
    <FeedContainer
      chatId={chatId}
      isEmpty={threadIds.length === 0 && !loading.isLoading && !loading.isError}
      isError={loading.isError && threadIds.length === 0}
      hasHistoryFailed={loading.hasHistoryFailed && !history.hasHiddenEvents}
      isInitialLoading={threadIds.length === 0 && loading.isLoading}
      isRefetching={loading.isRefetching}
      hasMoreHistory={history.hasHiddenEvents || hasMoreHistory}
      isFetchingMoreHistory={history.isExtending || loading.isFetchingMoreHistory}
      fetchMoreHistory={history.hasHiddenEvents ? history.extend : fetchMoreHistory}
      onRetry={refetch}
      onIsScrolledToBottomChanged={onIsAtBottomChanged}
      preserveInitialScrollToTop={isSample}
    >
      {history.renderedThreads.map(({ id, hiddenCount }) => (
        <ChatThreadBlock
          key={id}
          chatId={chatId}
          threadId={id}
          isLastThread={id === threadIds.at(-1)}
          hiddenCount={hiddenCount}
        />
      ))}
    </FeedContainer>
  );
}
