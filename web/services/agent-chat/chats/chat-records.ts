import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createEntityQuery } from "@/foundation/query/resource";
import type { Chat, ChatUser, NamespacedProperties } from "../chat.types";
import { patchUser, putUser } from "./chat-users";
import { chatsClient } from "./chats.instance";
import { chatsKeys } from "./chats.keys";

/** A chat as cached; its threads are cached separately. */
export type ChatRecord = Omit<Chat, "thread">;

export const chatQuery = createEntityQuery<ChatRecord>({
  getKey: chatsKeys.getChat,
  async fetch(chatId) {
    const { thread: _, ...chat } = await unwrap(chatsClient().getChat({ chat_id: chatId }));
    cacheChatParts(chat);
    return chat;
  },
});

export const chatUsersQuery = createEntityQuery<ChatUser[]>({
  getKey: chatsKeys.getChatUsers,
  fetch: async (chatId) => (await chatQuery.ensure(chatId)).users,
});

export const chatPropertiesQuery = createEntityQuery<NamespacedProperties>({
  getKey: chatsKeys.getChatProperties,
  fetch: async (chatId) => (await chatQuery.ensure(chatId)).properties ?? {},
});

function cacheChatParts(chat: ChatRecord): void {
  chatUsersQuery.set(chat.id, chat.users);
  chatPropertiesQuery.set(chat.id, chat.properties ?? {});
}

export function cacheChat(chat: ChatRecord): void {
  chatQuery.set(chat.id, chat);
  cacheChatParts(chat);
}

/** Updates a cached chat. Does nothing if it isn't cached. */
export function updateChat(chatId: string, change: Partial<Omit<ChatRecord, "id">>): void {
  const chat = chatQuery.read(chatId);
  if (chat) cacheChat({ ...chat, ...change });
}

/** Replaces the user with the same id, or adds it. */
export function putChatUser(chatId: string, user: ChatUser): void {
  const users = chatUsersQuery.read(chatId);
  if (users) updateChat(chatId, { users: putUser(users, user) });
}

export function patchChatUser(chatId: string, userId: string, change: Partial<ChatUser>): void {
  const users = chatUsersQuery.read(chatId);
  if (users) updateChat(chatId, { users: patchUser(users, userId, change) });
}

const FETCHED_KEY_LENGTH = chatsKeys.getThread("", "").length;

/** Invalidates everything that can be refetched for a chat; events are refetched with their threads. */
function invalidateChat(chatId: string, throwOnError: boolean): Promise<void> {
  return queryClient().invalidateQueries(
    { queryKey: chatsKeys.getChat(chatId), predicate: ({ queryKey }) => queryKey.length <= FETCHED_KEY_LENGTH },
    { throwOnError },
  );
}

/** Marks the chat stale: its active queries refetch now, the others on next use. */
export const markChatStale = (chatId: string): void => void invalidateChat(chatId, false);

/** Refetches the chat's active queries, and rejects if that fails. */
export const refetchChat = (chatId: string): Promise<void> => invalidateChat(chatId, true);
