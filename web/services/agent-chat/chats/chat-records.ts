import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createEntityQuery } from "@/foundation/query/resource";
import type { Chat, ChatUser, NamespacedProperties } from "../chat.types";
import { patchUser, putUser } from "./chat-users";
import { chatsClient } from "./chats.instance";
import { chatsKeys } from "./chats.keys";

/** A chat as it is cached: its threads stand apart. */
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

/** Changes a cached chat; one that isn't cached is left to its next reader. */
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

/** Marks all that the service can give again of a chat; the events of its threads come with the threads. */
function invalidateChat(chatId: string, throwOnError: boolean): Promise<void> {
  return queryClient().invalidateQueries(
    { queryKey: chatsKeys.getChat(chatId), predicate: ({ queryKey }) => queryKey.length <= FETCHED_KEY_LENGTH },
    { throwOnError },
  );
}

/** The chat is fetched again when it is next read, what is on screen of it at once. */
export const markChatStale = (chatId: string): void => void invalidateChat(chatId, false);

/** Fetches again what is on screen of a chat, and fails when that fails. */
export const refetchChat = (chatId: string): Promise<void> => invalidateChat(chatId, true);
