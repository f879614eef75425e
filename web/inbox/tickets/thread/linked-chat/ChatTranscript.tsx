/*
 * Prepares and draws the transcript of a linked chat. The hook picks the events, so a caller can
 * tell whether there are any before it mounts the component, which draws them with the chat feed's
 * own renderer.
 */
import { useMemo } from "react";
import { type ChatEvent, ChatType, EventVisibility } from "@/services/agent-chat/chat.types";
import type { ChatRecord } from "@/services/agent-chat/chats/chat-records";
import { isSampleChat } from "@/services/agent-chat/chats/sample-chat";
import { useThreadEvents } from "@/services/agent-chat/threads/thread-events";
import type { ThreadRef } from "@/services/agent-chat/threads/threads";
import { ChatThreadRenderer } from "../../../chats/feed/ChatThreadRenderer";
import { ThreadContext } from "../../../chats/feed/thread-context";
import { useThreadEventGroups } from "../../../chats/feed/use-thread-event-groups";

/** The events that the customer could see. */
export function useTranscriptEvents({ chatId, threadId }: ThreadRef): ChatEvent[] {
  const events = useThreadEvents(chatId, threadId);
  // The memo keeps the same array until the events change. An event without a visibility passes
  // the filter.
  return useMemo(() => events.filter(({ visibility }) => visibility !== EventVisibility.Agents), [events]);
}

interface ChatTranscriptProps {
  chat: ChatRecord;
  threadId: string;
  events: ChatEvent[];
}

/** A chat's events, read-only. */
export function ChatTranscript({ chat, threadId, events }: ChatTranscriptProps) {
  const groups = useThreadEventGroups({ events, isSampleChat: isSampleChat(chat) });
  // Both thread flags are false even if the thread is still active, which keeps the transcript a
  // record of the past. A new object on each render would make all readers of the context render
  // again.
  const context = useMemo(
    () => ({ chatId: chat.id, threadId, isThreadActive: false, isLastThread: false, chatType: ChatType.Other }),
    [chat.id, threadId],
  );
  return (
    <ThreadContext value={context}>
      <ChatThreadRenderer groups={groups} users={chat.users} />
    </ThreadContext>
  );
}
