/*
 * Shows the state of an open chat's messages: empty, failed, loading or the scrolling feed itself.
 * The feed hands its two elements to a scroll controller, which reports the position and asks for
 * older messages when they are needed. The controller is also registered in the inbox store under
 * the chat's id, and lives as long as the feed is mounted with the same chat and starting
 * position. A timer checks after each page whether yet another one is needed.
 */
import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef } from "react";
import { ChatFeedSkeleton } from "@/conversation/ChatFeedSkeleton";
import { MessageScroller } from "@/conversation/MessageScroller";
import { Button } from "@/design-system/button/Button";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { Loader } from "@/design-system/loader/Loader";
import { Text } from "@/design-system/text/Text";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { allBotsQuery } from "@/services/configuration/agents/bots.list";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { TourTarget } from "@/stores/onboarding/tour-targets";
import styles from "./FeedContainer.module.css";
import { createFeedScroll, type FeedScroll } from "./feed-scroll";

const EmptyFeed = lazyWithRetry(async () => (await import("./EmptyFeed")).EmptyFeed);

/** Layout is done after this delay, so measuring doesn't force a reflow. */
const SETTLE_DELAY = 100;

interface FeedContainerProps {
  chatId: string;
  children: ReactNode;
  /**
   * Takes precedence over the error and loading states.
   */
  isEmpty: boolean;
  isError: boolean;
  isInitialLoading: boolean;
  /**
   * While this is true, a failed chat shows the skeleton instead of the error with its button.
   */
  isRefetching: boolean;
  hasMoreHistory: boolean;
  /** Older messages failed to load; they are only retried on request. */
  hasHistoryFailed?: boolean;
  isFetchingMoreHistory?: boolean;
  fetchMoreHistory: () => void;
  onRetry: () => void;
  onIsScrolledToBottomChanged: (isOnBottom: boolean) => void;
  preserveInitialScrollToTop?: boolean;
}

/** The scrolling column of an open chat: oldest at the top, newest at the bottom. */
export function FeedContainer(props: FeedContainerProps) {
  const { isEmpty, isError, isInitialLoading, isRefetching, onRetry } = props;
  if (isEmpty) {
    return (
      <ContentBoundary>
        <EmptyFeed />
      </ContentBoundary>
    );
  }
  if (isError && !isRefetching) {
    return (
      <EmptyState
        centered
        icon={<Icon source={AlertCircle} />}
        title="Couldn't load this chat"
        actions={<Button onClick={onRetry}>Try again</Button>}
      />
    );
  }
  // An error that gets this far is already being retried.
  if (isInitialLoading || isError) return <ChatFeedSkeleton />;
  // The key remounts the feed for another chat, so that no scroll position or element is carried
  // over.
  return <ScrollingFeed key={props.chatId} {...props} />;
}

function ScrollingFeed({
  chatId,
  children,
  hasMoreHistory,
  hasHistoryFailed = false,
  isFetchingMoreHistory = false,
  fetchMoreHistory,
  onIsScrolledToBottomChanged,
  preserveInitialScrollToTop = false,
}: FeedContainerProps) {
  const containerRef = useRef<HTMLDivElement>(null);
  const contentRef = useRef<HTMLDivElement>(null);
  const scrollRef = useRef<FeedScroll>(null);
  // An effect event reads the latest props, so the controller can be created once and still see
  // the current loading state. The checks prevent a second request while one is running, and
  // automatic retries after a failure. The "Try again" button calls fetchMoreHistory directly,
  // since the failure would block it here.
  const loadHistory = useEffectEvent(() => {
    if (hasMoreHistory && !isFetchingMoreHistory && !hasHistoryFailed) fetchMoreHistory();
  });
  const reportPosition = useEffectEvent(onIsScrolledToBottomChanged);

  // A layout effect runs before the browser paints, so the controller is in place before the agent
  // sees the feed.
  useLayoutEffect(() => {
    if (!containerRef.current || !contentRef.current) return;
    const scroll = createFeedScroll(containerRef.current, contentRef.current, {
      startsOnTop: preserveInitialScrollToTop,
      handlers: {
        onIsScrolledToBottomChanged: (isOnBottom) => reportPosition(isOnBottom),
        onHistoryNeeded: () => loadHistory(),
      },
    });
    scrollRef.current = scroll;
    const unregister = useInboxChatsStore.getState().registerFeedScroll(chatId, scroll);
    // Unregisters first, so that the store no longer offers a controller that has been stopped.
    return () => {
      unregister();
      scroll.stop();
    };
  }, [chatId, preserveInitialScrollToTop]);

  // Messages of bots look different, and only this list tells who they are.
  useEffect(() => void allBotsQuery.prefetch(), []);

  // A page may be empty, or too short to fill the viewport.
  // biome-ignore lint/correctness/useExhaustiveDependencies: must only run when a page has finished loading.
  useEffect(() => {
    // Each finished page changes isFetchingMoreHistory and starts a new check, so short pages keep
    // loading until the controller needs no more, none are left or one fails. If loading starts
    // within the 100 ms, the cleanup cancels the check.
    const timer = setTimeout(() => {
      if (scrollRef.current?.needsHistory()) loadHistory();
    }, SETTLE_DELAY);
    return () => clearTimeout(timer);
  }, [isFetchingMoreHistory, hasMoreHistory]);

  return (
    <MessageScroller
      ref={containerRef}
      role="group"
      aria-label="Messages"
      id={TourTarget.ChatFeed}
      className={styles["chat-feed"]}
      data-testid="chat-feed"
    >
      <div ref={contentRef} className={styles["chat-feed__content"]}>
        {isFetchingMoreHistory && <Loader size="sm" className={styles["chat-feed__loader"]} />}
        {hasHistoryFailed && !isFetchingMoreHistory && (
          <Text as="div" size="xs" className={styles["chat-feed__failure"]}>
            Couldn't load older messages
            <Button kind="link" size="xs" onClick={fetchMoreHistory}>
              Try again
            </Button>
          </Text>
        )}
        <div className={styles["chat-feed__events"]} aria-live="polite" aria-relevant="additions">
          {children}
        </div>
      </div>
    </MessageScroller>
  );
}
