/*
 * Renders one thread of a chat from cached queries and the inbox store. Stored events, cut down to
 * those the caller wants shown, are merged with pending ones into groups, which go to the renderer
 * together with the chat's users. Thread facts that deeper components need travel through a
 * context instead of props. Nothing is drawn until the thread itself has loaded, while a missing
 * summary only leads to fallback values.
 */
import { memo, useLayoutEffect, useMemo } from "react";
import { Undo } from "@/icons/lib/Undo";
import { ChatType } from "@/services/agent-chat/chat.types";
import { getCustomer } from "@/services/agent-chat/chats/chat-state";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { getChatType } from "@/services/agent-chat/chats/chat-type";
import { isSampleChat } from "@/services/agent-chat/chats/sample-chat";
import { useThreadEventIds, useThreadEvents } from "@/services/agent-chat/threads/thread-events";
import { threadQuery } from "@/services/agent-chat/threads/threads";
import type { PendingEvent } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { ChatThreadRenderer } from "../feed/ChatThreadRenderer";
import { TypingGroups } from "../feed/messages/TypingGroups";
import { CopilotSummaryProvider } from "../feed/summary/CopilotSummaryProvider";
import { ThreadContext } from "../feed/thread-context";
import { useThreadEventGroups } from "../feed/use-thread-event-groups";

interface ChatThreadBlockProps {
  chatId: string;
  threadId: string;
  isLastThread: boolean;
  /** How many of the oldest events aren't rendered yet. */
  hiddenCount: number;
}

const PREVIOUS_SUMMARY = "Previous chat summary";
/**
 * Shared empty arrays keep the same identity between renders. A fresh [] as the fallback for
 * pending events would change the layout effect's dependency and run it after every render.
 */
const NO_USERS: [] = [];
const NO_PENDING_EVENTS: PendingEvent[] = [];

/**
 * All props are primitives, so memo's shallow comparison holds and a parent can render again
 * without redrawing unchanged threads.
 */
export const ChatThreadBlock = memo(function ChatThreadBlock({
  chatId,
  threadId,
  isLastThread,
  hiddenCount,
}: ChatThreadBlockProps) {
  const { data: thread } = threadQuery.useQuery({ chatId, threadId });
  const { data: summary } = chatSummaryQuery.useQuery(chatId);
  const eventCount = useThreadEventIds(chatId, threadId).length;
  // With 50 events and a hiddenCount of 20, the 30 newest are requested. Lowering hiddenCount
  // reveals older ones.
  const events = useThreadEvents(chatId, threadId, eventCount - hiddenCount);
  const pendingEvents = useInboxChatsStore((state) => state.getPendingEvents(chatId, threadId)) ?? NO_PENDING_EVENTS;

  // biome-ignore lint/correctness/useExhaustiveDependencies: new events may include a message whose response was lost.
  useLayoutEffect(() => useInboxChatsStore.getState().clearOutdatedPendingEvents(), [events, pendingEvents]);

  const groups = useThreadEventGroups({
    events,
    pendingEvents,
    isSampleChat: summary !== undefined && isSampleChat(summary),
  });
  const isThreadActive = thread?.active ?? false;
  const chatType = summary ? getChatType(summary) : ChatType.Other;
  const customerId = summary && getCustomer(summary)?.id;
  // Memoized because a new object would make every consumer of the context render again, even with
  // equal values.
  const context = useMemo(
    () => ({ chatId, threadId, isThreadActive, isLastThread, chatType, customerId }),
    [chatId, threadId, isThreadActive, isLastThread, chatType, customerId],
  );
  // Has to stay below the hooks, since React needs the same hooks to run in each render.
  if (!thread) return null;
  const users = summary?.users ?? NO_USERS;
  // The previous summary belongs above the oldest event, so it waits until hiddenCount reaches 0.
  return (
    <ThreadContext value={context}>
      <CopilotSummaryProvider
        chatId={chatId}
        threadId={thread.previous_thread_id ?? ""}
        shouldDisplay={isLastThread && hiddenCount === 0}
        icon={Undo}
        header={PREVIOUS_SUMMARY}
        footerLabel={PREVIOUS_SUMMARY}
      >
        <ChatThreadRenderer groups={groups} users={users}>
          {isLastThread && isThreadActive && <TypingGroups users={users} lastAuthorId={groups.at(-1)?.authorId} />}
        </ChatThreadRenderer>
      </CopilotSummaryProvider>
    </ThreadContext>
  );
});
