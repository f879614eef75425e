/*
 * Builds the cache keys for chats, threads, lists and archives. Keys are arrays that run from
 * general to specific, so a shorter key can stand for all those that begin with it.
 */
import { AGENT_CHAT_API } from "../agent-chat-api.constants";
import type { ListArchivesRequest, ListChatsRequest, ListThreadsRequest } from "../chat.types";

type Id = string | null;

/**
 * Thread and event keys extend this one, so a prefix match on a chat's key covers them too.
 */
const getChat = (chatId: Id) => [AGENT_CHAT_API, "chats", chatId];
const getThread = (chatId: Id, threadId: Id) => [...getChat(chatId), "threads", threadId];
const getThreadEvents = (chatId: Id, threadId: Id) => [...getThread(chatId, threadId), "events"];

/** A list and its records share a key prefix. The last element is a request object or an id, so they never collide. */
export const chatsKeys = {
  chatsPrefix: [AGENT_CHAT_API, "chats"],
  getChat,
  listThreads: (request: ListThreadsRequest) => [...getChat(request.chat_id), "threads", request],
  getThread,
  getThreadEvents,
  // Starts with its own word, so none of the prefixes here match it.
  getReplyToLookup: (chatId: Id, threadId: Id, replyToId: Id) => ["reply-to-lookup", chatId, threadId, replyToId],
  listAgentsForTransfer: (chatId: Id) => [AGENT_CHAT_API, "agents-for-transfer", chatId],
  listChatsPrefix: [AGENT_CHAT_API, "chats-summaries"],
  listChats: (request: ListChatsRequest) => [AGENT_CHAT_API, "chats-summaries", request],
  // patchUserInChats knows a record by a key one longer than its prefix that ends in a string.
  // Another element here would keep user changes from reaching the summary.
  listChatsChatSummary: (chatId: Id) => [AGENT_CHAT_API, "chats-summaries", chatId],
  listArchivesPrefix: [AGENT_CHAT_API, "archives"],
  listArchives: (request: ListArchivesRequest) => [AGENT_CHAT_API, "archives", request],
  // Takes a thread id, so two closed threads of one chat have separate entries.
  listArchivesArchivedChat: (threadId: Id) => [AGENT_CHAT_API, "archives", threadId],
  customerChatIds: (customerId: Id) => [AGENT_CHAT_API, "customer-chat-ids", customerId],
  hasArchivedChats: [AGENT_CHAT_API, "has-archived-chats"],
};
