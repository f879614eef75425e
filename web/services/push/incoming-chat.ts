import { errorMonitoring } from "@/foundation/observability/observability.instance";
import { isCurrentAgent } from "@/services/accounts/is-current-agent";
import type { Chat, ChatSummary, Thread } from "@/services/agent-chat/chat.types";
import { cacheListedSummary, chatSummaryQuery, getLastEvents } from "@/services/agent-chat/chat-summaries";
import { getChatType } from "@/services/agent-chat/chat-type";
import { readThreadEvents } from "@/services/agent-chat/thread-events";
import { addThreadToList, getThreadsRequest } from "@/services/agent-chat/thread-lists";
import { cachePushedChat } from "@/services/agent-chat/threads";
import { followDisplayedChat } from "./follow-displayed-chat";
import { ensureChatListed } from "./listed-chats";
import { notifyIncomingChat } from "./notify-incoming-chat";
import type { RtmPushMessage } from "./push.types";

/** The chat as its lists know it. Pushes can overtake each other, so what is newer in the cache stays. */
function cacheSummary({ thread: _, ...chat }: Chat, thread: Thread): ChatSummary | undefined {
  const { events: __, ...last_thread_summary } = thread;
  const events = readThreadEvents(chat.id, thread.id);
  cacheListedSummary({ ...chat, last_thread_summary, last_event_per_type: getLastEvents({ ...thread, events }) });
  return chatSummaryQuery.read(chat.id);
}

export function handleIncomingChat({ type, payload }: RtmPushMessage<"incoming_chat">): void {
  const { chat, transferred_from, requester_id } = payload;
  const { thread } = chat;
  if (!thread) {
    errorMonitoring.captureException(
      new Error(`No thread found in incoming chat(${chat.id}) message: ${type}: ${JSON.stringify(payload)}`),
    );
    return;
  }

  const earlier = chatSummaryQuery.read(chat.id);
  const earlierType = earlier?.last_thread_summary.active ? getChatType(earlier) : undefined;
  cachePushedChat(chat);
  addThreadToList(getThreadsRequest(chat.id), thread);
  const summary = cacheSummary(chat, thread);
  if (!summary) return;
  ensureChatListed(summary);

  const isGivenAway = transferred_from !== undefined && isCurrentAgent(requester_id);
  if (isGivenAway) return;
  if (earlier) followDisplayedChat(earlier, chat);
  void notifyIncomingChat({ summary, requesterId: requester_id, earlierType });
}
