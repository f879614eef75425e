/*
 * Shows one archived thread from its top, with buttons to the neighbouring threads of the chat.
 * The events are rendered in steps: a slice is grouped and drawn, and a marker below it asks for
 * the next slice as the reader approaches. When all events are rendered, the marker gives way to
 * the button for the next thread. The feed is keyed by thread, so stepping to another one discards
 * the count and starts over.
 */
import { type ReactNode, startTransition, useContext, useMemo, useState } from "react";
import { useNavigate, useSearchParams } from "react-router";
import { AppFrameContext } from "@/design-system/app-frame/app-frame-context";
import { Button } from "@/design-system/button/Button";
import { Flex } from "@/design-system/flex/Flex";
import { noop } from "@/foundation/async/noop";
import { buildChatArchiveLink } from "@/foundation/paths/chat-archive-link";
import { AiSummary } from "@/icons/lib/AiSummary";
import { ArrowDownward } from "@/icons/lib/ArrowDownward";
import { ArrowUpward } from "@/icons/lib/ArrowUpward";
import { type ArchivedChat, type ChatEvent, ChatType } from "@/services/agent-chat/chat.types";
import { isCustomer } from "@/services/agent-chat/chats/chat-users";
import { threadQuery } from "@/services/agent-chat/threads/threads";
import { track } from "@/services/analytics/analytics.instance";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { ChatThreadRenderer } from "../../feed/ChatThreadRenderer";
import { FeedContainer } from "../../feed/FeedContainer";
import { CopilotSummaryProvider } from "../../feed/summary/CopilotSummaryProvider";
import { ThreadContext } from "../../feed/thread-context";
import { useThreadEventGroups } from "../../feed/use-thread-event-groups";
import { useArchiveRouteConfig } from "../archive-section";
import { requestArchiveScroll } from "../list/archive-scroll";
import { useArchiveQuery } from "../list/use-archive-search-results";

/**
 * One shared array keeps the reference stable; a `[]` default would be new at each render and
 * defeat the memo that slices the events.
 */
const NO_EVENTS: ChatEvent[] = [];
const EVENTS_PER_STEP = 40;

/** Stepping to another thread drops the search and the filters, so it is offered only where there are none. */
function useHasThreadNavigation(): boolean {
  const { isAiAgentSection, customView } = useArchiveRouteConfig();
  const [params] = useSearchParams();
  const frame = useContext(AppFrameContext);
  // The frame's context may be absent, and then nothing counts as covering the feed.
  const isCovered = frame?.isFloatingSideNavigationEnabled && frame.unpinnedNavigationVisibility;
  return !isAiAgentSection && !customView && params.size === 0 && !isCovered;
}

function ThreadButton({ threadId, isPrevious = false }: { threadId: string; isPrevious?: boolean }) {
  const navigate = useNavigate();
  function open(): void {
    track()[isPrevious ? "chatPreviousThread" : "chatNextThread"]({ location: AnalyticsPlacement.ARCHIVES });
    void navigate(buildChatArchiveLink({ threadId }));
    requestArchiveScroll(threadId);
  }
  return (
    <Flex justifyContent="center">
      <Button size="sm" icon={isPrevious ? ArrowUpward : ArrowDownward} onClick={open}>
        {isPrevious ? "Previous thread" : "Next thread"}
      </Button>
    </Flex>
  );
}

/** A thread that is still going on isn't in the archive. */
function NextThreadButton({ chatId, threadId }: { chatId: string; threadId: string }) {
  // While this loads there is no data and so no button; it appears once the thread is known to
  // have ended.
  const { data: thread } = threadQuery.useQuery({ chatId, threadId });
  return thread && !thread.active && <ThreadButton threadId={threadId} />;
}

/** Calls back when the reader gets within a screen of it. */
function EndMarker({ onNear }: { onNear: () => void }) {
  // The function is new after each step, so React disconnects the old observer and attaches
  // another. A fresh observer reports where its target stands, which lets a marker that is still
  // near after 40 short events ask for more.
  function observe(marker: HTMLDivElement) {
    // The margin grows the feed's box by its own height above and below: in a feed 800 pixels
    // high, the marker counts as near from 800 pixels under the visible edge.
    const observer = new IntersectionObserver((entries) => entries.some((entry) => entry.isIntersecting) && onNear(), {
      root: marker.closest('[data-testid="chat-feed"]'),
      rootMargin: "100% 0px",
    });
    observer.observe(marker);
    return () => observer.disconnect();
  }
  return <div ref={observe} />;
}

/** A long thread renders its beginning, and the rest as the reader scrolls down. */
function ArchivedThread({ chat: { id: chatId, users, thread }, end }: { chat: ArchivedChat; end: ReactNode }) {
  const { id: threadId, events = NO_EVENTS } = thread;
  // With 100 events the count goes 40, 80, 120, and at 120 the end replaces the marker. A step
  // adds to the count of the current render, so two calls before the next render advance it once.
  const [count, setCount] = useState(EVENTS_PER_STEP);
  const groups = useThreadEventGroups({ events: useMemo(() => events.slice(0, count), [events, count]) });
  const highlightQuery = useArchiveQuery() || undefined;
  const customerId = users.find(isCustomer)?.id;
  // Memoized, so a growing count doesn't hand a new context to everything that reads it.
  const context = useMemo(
    () => ({
      chatId,
      threadId,
      isThreadActive: false,
      isLastThread: true,
      chatType: ChatType.Other,
      customerId,
      highlightQuery,
    }),
    [chatId, threadId, customerId, highlightQuery],
  );
  return (
    <ThreadContext value={context}>
      <CopilotSummaryProvider chatId={chatId} threadId={threadId} shouldDisplay icon={AiSummary} header="Summary">
        <ChatThreadRenderer groups={groups} users={users} />
      </CopilotSummaryProvider>
      {count < events.length ? (
        <EndMarker onNear={() => startTransition(() => setCount(count + EVENTS_PER_STEP))} />
      ) : (
        end
      )}
    </ThreadContext>
  );
}

interface ArchivedChatFeedProps {
  /** Undefined while it loads, and after a failure. */
  chat: ArchivedChat | undefined;
  /**
   * Matters while `chat` is undefined; a chat at hand is shown in spite of it.
   */
  hasFailed: boolean;
  onRetry: () => void;
}

export function ArchivedChatFeed({ chat, hasFailed, onRetry }: ArchivedChatFeedProps) {
  const hasNavigation = useHasThreadNavigation();
  // Both ids are falsy if stepping isn't offered or there is no neighbour. They also enter
  // `isEmpty` below, so a thread without events but with a neighbour doesn't count as empty.
  const previousId = hasNavigation && chat?.thread.previous_accessible_thread_id;
  const nextId = hasNavigation && chat?.thread.next_accessible_thread_id;
  return (
    // Each thread of a chat opens at its top, and renders its beginning only.
    <FeedContainer
      key={chat?.thread.id}
      chatId={chat?.id ?? ""}
      isEmpty={chat !== undefined && !chat.thread.events?.length && !previousId && !nextId}
      isError={!chat && hasFailed}
      isInitialLoading={!chat}
      isRefetching={false}
      hasMoreHistory={false}
      fetchMoreHistory={noop}
      onRetry={onRetry}
      onIsScrolledToBottomChanged={noop}
      preserveInitialScrollToTop
    >
      {previousId && <ThreadButton threadId={previousId} isPrevious />}
      {chat && <ArchivedThread chat={chat} end={nextId && <NextThreadButton chatId={chat.id} threadId={nextId} />} />}
    </FeedContainer>
  );
}
