import { noop } from "@/foundation/async/noop";
import { unwrap } from "@/foundation/http/api-client";
import { patchQueries, patchQuery } from "@/foundation/query/cache-writes";
import { createEntityQuery } from "@/foundation/query/resource";
import { refreshQueries } from "@/foundation/query/single-query";
import type { Chat, ChatUser } from "../chat.types";
import { updateChatSummary } from "./chat-summaries";
import { patchUser, putUser } from "./chat-users";
import { chatsClient } from "./chats.instance";
import { chatsKeys } from "./chats.keys";

/** A chat as cached; its threads are cached separately. */
export type ChatRecord = Omit<Chat, "thread">;

export const chatQuery = createEntityQuery<ChatRecord>({
  getKey: chatsKeys.getChat,
  async fetch(chatId) {
    const { thread: _, ...chat } = await unwrap(chatsClient().getChat({ chat_id: chatId }));
    return chat;
  },
  freshness: "pushed",
});

const getUsers = ({ users }: ChatRecord) => users;

export const useChatUsers = (chatId: string, options?: { enabled?: boolean }) =>
  chatQuery.useSelection(chatId, getUsers, options);

export const cacheChat = (chat: ChatRecord): void => chatQuery.set(chat.id, chat);

/** Updates a cached chat. Does nothing if it isn't cached. */
export function updateChat(chatId: string, change: Partial<Omit<ChatRecord, "id" | "users" | "properties">>): void {
  patchQuery<ChatRecord>(chatQuery.getKey(chatId), (chat) => ({ ...chat, ...change }));
}

/** A chat's users are cached twice: in its record and in its summary. */
function updateChatUsers(chatId: string, patch: (users: ChatUser[]) => ChatUser[]): void {
  patchQuery<ChatRecord>(chatQuery.getKey(chatId), (chat) => ({ ...chat, users: patch(chat.users) }));
  updateChatSummary(chatId, (summary) => ({ ...summary, users: patch(summary.users) }));
}

/** Replaces the user with the same id, or adds it. */
export function putChatUser(chatId: string, user: ChatUser): void {
  updateChatUsers(chatId, (users) => putUser(users, user));
}

export function patchChatUser(chatId: string, userId: string, change: Partial<ChatUser>): void {
  updateChatUsers(chatId, (users) => patchUser(users, userId, change));
}

/** Updates a user in every cached chat that includes them: open, on a list, or in the archive. */
export function patchUserInChats(userId: string, change: Partial<ChatUser>): void {
  for (const prefix of [chatsKeys.chatsPrefix, chatsKeys.listChatsPrefix, chatsKeys.listArchivesPrefix]) {
    patchQueries<Pick<ChatRecord, "users">>(
      prefix,
      (chat) =>
        chat.users.some(({ id }) => id === userId) ? { ...chat, users: patchUser(chat.users, userId, change) } : chat,
      (key) => key.length === prefix.length + 1 && typeof key.at(-1) === "string",
    );
  }
}

/** Fetches again what is on screen of a chat, and fails when that fails. The rest is fetched when it is next read. */
export const refetchChat = (chatId: string): Promise<void> => refreshQueries({ queryKey: chatsKeys.getChat(chatId) });

/** The same without waiting: a failure stays in the state of its query. */
export const markChatStale = (chatId: string): void => void refetchChat(chatId).catch(noop);
