/*
 * Takes the push for a started, reopened or transferred chat through the caches, then the lists,
 * then the screen. The state from before the push is read first, since the later steps compare it
 * with the new one. The cached thread feeds the summary, and the summary that comes back from the
 * cache decides on listing and notification. An agent who gives the chat away gets the cache and
 * list updates only.
 */
import { pick } from "es-toolkit";
import { logError } from "@/foundation/observability/log-error";
import { isCurrentAgent } from "../accounts/is-current-agent";
import type { Chat, ChatSummary, Thread } from "../agent-chat/chat.types";
import { cacheListedSummary, chatSummaryQuery, getLastEvents } from "../agent-chat/chats/chat-summaries";
import { getChatType } from "../agent-chat/chats/chat-type";
import { isCustomer } from "../agent-chat/chats/chat-users";
import { isSampleChat } from "../agent-chat/chats/sample-chat";
import { decorateSampleChatCustomer } from "../agent-chat/chats/sample-chat-customer";
import { readCustomer, setCustomerData } from "../agent-chat/customers/customers";
import { readThreadEvents } from "../agent-chat/threads/thread-events";
import { addThreadToList, getThreadsRequest } from "../agent-chat/threads/thread-lists";
import { cachePushedChat } from "../agent-chat/threads/threads";
import { markAsSeen } from "./chat-users-pushes";
import { followDisplayedChat } from "./follow-displayed-chat";
import { forgetServedChats } from "./forget-served-chats";
import { ensureChatListed } from "./listed-chats";
import { notifyIncomingChat } from "./notify-incoming-chat";
import type { RtmPushMessage } from "./push.types";
import { recheckBan } from "./recheck-ban";

/** Caches the chat's summary. Pushes can arrive out of order, so newer cached data is kept. */
function cacheSummary({ thread: _, ...chat }: Chat, thread: Thread): ChatSummary | undefined {
  const { events: __, ...last_thread_summary } = thread;
  // The last events come from the thread's cached events, not from the push's own, so this must
  // run after cachePushedChat.
  const events = readThreadEvents(chat.id, thread.id);
  cacheListedSummary({ ...chat, last_thread_summary, last_event_per_type: getLastEvents({ ...thread, events }) });
  return chatSummaryQuery.read(chat.id);
}

/** Caches the chat's customer, since customer pushes only cover those who are browsing the website. */
function cacheCustomer(chat: Chat, thread: Thread): void {
  const user = chat.users.find(isCustomer);
  const known = user && readCustomer(user.id);
  // A customer already cached with at least one chat is left as is. One cached without chats keeps
  // the known fields and gains this chat.
  if (!user || known?.chats?.length) return;
  const customer = {
    ...(known ?? pick(user, ["id", "name", "email", "avatar", "relationship_level"])),
    chats: [{ chat_id: chat.id, thread_id: thread.id, last_thread_started_at: thread.created_at }],
    group_ids: thread.access?.group_ids,
  };
  setCustomerData(isSampleChat(chat) ? decorateSampleChatCustomer(customer) : customer, { shouldCreate: true });
}

export function handleIncomingChat({ type, payload }: RtmPushMessage<"incoming_chat">): void {
  const { chat, transferred_from, requester_id } = payload;
  const { thread } = chat;
  if (!thread) {
    logError(`No thread found in incoming chat(${chat.id}) message: ${type}: ${JSON.stringify(payload)}`);
    return;
  }

  // This has to be read before the caches are written, or earlier and new state would be the same.
  // A closed last thread leaves the type undefined, so a reopened chat isn't taken for one the
  // agent already had.
  const earlier = chatSummaryQuery.read(chat.id);
  const earlierType = earlier?.last_thread_summary.active ? getChatType(earlier) : undefined;
  cachePushedChat(chat);
  cacheCustomer(chat, thread);
  addThreadToList(getThreadsRequest(chat.id), thread);
  const customer = chat.users.find(isCustomer);
  if (customer && thread.active) recheckBan(customer.id);
  const summary = cacheSummary(chat, thread);
  if (!summary) return;
  forgetServedChats();
  ensureChatListed(summary);

  const isOwnDoing = isCurrentAgent(requester_id);
  const isGivenAway = transferred_from !== undefined && isOwnDoing;
  // The agent has just transferred the chat, so it is neither marked as seen, nor followed in the
  // URL, nor announced.
  if (isGivenAway) return;
  // Whoever reopens a chat has read what came before.
  const opener = isOwnDoing && chat.users.find(({ id }) => isCurrentAgent(id));
  // Seen up to the start of the new thread, not up to now, so messages written since then aren't
  // covered.
  if (opener) void markAsSeen(chat.id, opener, thread.created_at);
  if (earlier) followDisplayedChat(earlier, chat);
  void notifyIncomingChat({ summary, requesterId: requester_id, earlierType });
}
