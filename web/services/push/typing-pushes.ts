/*
 * Keeps the typing indicators and sneak peeks in the inbox store up to date, by chat and thread.
 * Pushes set and clear them, while endTyping and clearSneakPeeks remove them without a push of
 * their own. Sneak peeks are also kept apart by type. A customer's sneak peek comes with its chat
 * id, but an agent's comes in a multicast that names just the thread, so the chat has to be looked
 * up first.
 */
import { SneakPeekType } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { ACTIVE_CHATS_REQUEST, getListedChatIds, readChatList } from "../agent-chat/chats/chat-lists";
import { chatSummaryQuery } from "../agent-chat/chats/chat-summaries";
import type { MulticastContent } from "../agent-chat/socket.types";
import type { RtmPushMessage } from "./push.types";

/** More than anybody reads while a customer is still writing. */
const MAX_SNEAK_PEEK_LENGTH = 5000;

/** A user who closes the page while typing never sends a stop signal. */
const TYPING_LIFETIME = 15_000;

export function handleIncomingTypingIndicator({ payload }: RtmPushMessage<"incoming_typing_indicator">): void {
  const { chat_id, thread_id, typing_indicator } = payload;
  const { getIncomingTypingIndicator, setIncomingTypingIndicator, clearIncomingTypingIndicator } =
    useInboxChatsStore.getState();
  if (!typing_indicator.is_typing) {
    clearIncomingTypingIndicator(chat_id, thread_id);
    return;
  }
  setIncomingTypingIndicator(chat_id, thread_id, typing_indicator);
  // Each indicator starts its own timer, and earlier timers aren't cancelled. The identity check
  // keeps them from clearing a newer indicator: with pushes at 0 and 10 seconds, the timer at 15
  // seconds does nothing and the one at 25 seconds clears. This needs the store to return the very
  // object that was set.
  setTimeout(() => {
    const isLast = getIncomingTypingIndicator(chat_id, thread_id) === typing_indicator;
    if (isLast) clearIncomingTypingIndicator(chat_id, thread_id);
  }, TYPING_LIFETIME);
}

/** Who leaves or sends their message while typing never sends a stop signal either. */
export function endTyping(chatId: string, threadId: string, userId: string): void {
  const { getIncomingTypingIndicator, clearIncomingTypingIndicator, getSneakPeek, clearSneakPeek } =
    useInboxChatsStore.getState();
  // The author is compared so that what somebody else is typing in the same thread stays.
  if (getIncomingTypingIndicator(chatId, threadId)?.author_id === userId) {
    clearIncomingTypingIndicator(chatId, threadId);
  }
  for (const type of Object.values(SneakPeekType)) {
    if (getSneakPeek(chatId, threadId, type)?.author_id === userId) clearSneakPeek(chatId, threadId, type);
  }
}

export function clearSneakPeeks(chatId: string, threadId: string): void {
  const { clearSneakPeek } = useInboxChatsStore.getState();
  for (const type of Object.values(SneakPeekType)) clearSneakPeek(chatId, threadId, type);
}

export function handleIncomingSneakPeek({ payload }: RtmPushMessage<"incoming_sneak_peek">): void {
  const { chat_id, thread_id, sneak_peek } = payload;
  const { setSneakPeek, clearSneakPeek } = useInboxChatsStore.getState();
  const type = SneakPeekType.Customer;
  const text = sneak_peek.text.slice(0, MAX_SNEAK_PEEK_LENGTH);
  // An empty text removes the sneak peek instead of leaving a blank one.
  if (text) setSneakPeek(chat_id, thread_id, { ...sneak_peek, text, type }, type);
  else clearSneakPeek(chat_id, thread_id, type);
}

const isAgentSneakPeek = (content: Partial<MulticastContent>): content is MulticastContent =>
  content.agent_message_sneak_peek === true && typeof content.thread_id === "string";

/**
 * Searches the cached list of active chats by their last thread. An unlisted chat, one without a
 * cached summary or an older thread gives undefined.
 */
function findChatId(threadId: string): string | undefined {
  const chatIds = getListedChatIds(readChatList(ACTIVE_CHATS_REQUEST));
  return chatIds.find((chatId) => chatSummaryQuery.read(chatId)?.last_thread_summary.id === threadId);
}

/** Shows supervisors what the agent in the chat is typing. */
export function handleIncomingMulticast({ payload }: RtmPushMessage<"incoming_multicast">): void {
  const { author_id = "", content } = payload;
  if (!content || !isAgentSneakPeek(content)) return;
  const { thread_id: threadId, message: text, is_typing } = content;
  const chatId = findChatId(threadId);
  if (!chatId) {
    console.warn(`Could not find chat_id for thread_id: ${threadId}. Sneak peek will be skipped.`);
    return;
  }
  const { setSneakPeek, clearSneakPeek } = useInboxChatsStore.getState();
  const type = SneakPeekType.Agent;
  if (is_typing && text) setSneakPeek(chatId, threadId, { author_id, text, timestamp: Date.now(), type }, type);
  else clearSneakPeek(chatId, threadId, type);
}
