/*
 * Caches each thread as a record of its own and hands its events to the separate event cache.
 * Fetched and pushed threads both pass through cacheThreadEvents, which splits off the events and
 * settles the active flag against the record cached so far. Later changes go through patchThread,
 * which builds a new record from the cached one instead of mutating it.
 */
import { union } from "es-toolkit";
import { unwrap } from "@/foundation/http/api-client";
import { cacheResponse, patchQuery } from "@/foundation/query/cache-writes";
import { createEntityQuery } from "@/foundation/query/resource";
import type { Chat, Thread, ThreadProperties } from "../chat.types";
import { cacheChat } from "../chats/chat-records";
import { chatsClient } from "../chats/chats.instance";
import { chatsKeys } from "../chats/chats.keys";
import { setThreadEvents } from "./thread-events";

export interface ThreadRef {
  chatId: string;
  threadId: string;
}

/** A thread as cached; its events are cached separately. */
export type ThreadRecord = Omit<Thread, "events">;

/**
 * The service returns a thread as part of its chat, so one request fills the caches of the chat,
 * the events and the thread.
 */
export const threadQuery = createEntityQuery<ThreadRecord, ThreadRef>({
  getKey: ({ chatId, threadId }) => chatsKeys.getThread(chatId, threadId),
  fetch: ({ chatId, threadId }) =>
    cacheResponse(unwrap(chatsClient().getChat({ chat_id: chatId, thread_id: threadId })), ({ thread, ...chat }) => {
      // Comes before the check for the thread, so the chat is kept even if the thread is missing
      // and the fetch fails.
      cacheChat(chat);
      if (!thread) throw new Error(`Thread not found for chat: ${chatId}, thread: ${threadId}`);
      return cacheThreadEvents(chatId, thread);
    }),
  freshness: "pushed",
});

/**
 * Stores the events but only returns the record: a fetch gives it to the query as its result,
 * while cacheThread sets it itself.
 */
function cacheThreadEvents(chatId: string, { events, ...thread }: Thread): ThreadRecord {
  // A thread that comes without events leaves the cached ones alone; an empty array is still
  // passed on.
  if (events) setThreadEvents(chatId, thread.id, events);
  // A push can be newer than the response, and a closed thread never reopens.
  return readThread(chatId, thread.id)?.active === false ? { ...thread, active: false } : thread;
}

export const readThread = (chatId: string, threadId: string) => threadQuery.read({ chatId, threadId });

export function cacheThread(chatId: string, thread: Thread): void {
  // The record is worked out before set runs, so the active flag is compared with the old entry
  // and not with the new one.
  threadQuery.set({ chatId, threadId: thread.id }, cacheThreadEvents(chatId, thread));
}

/** Caches a chat that the service has pushed, with its new thread. */
export function cachePushedChat({ thread, ...chat }: Chat): void {
  cacheChat(chat);
  if (thread) cacheThread(chat.id, thread);
}

const patchThread = (ref: ThreadRef, patch: (thread: ThreadRecord) => ThreadRecord) =>
  patchQuery(threadQuery.getKey(ref), patch);

/** Updates a cached thread. Does nothing if it isn't cached. */
export function updateThread(chatId: string, threadId: string, change: Partial<Omit<ThreadRecord, "id">>): void {
  // Fields in the change replace the cached ones whole. To build on the existing properties, use
  // updateThreadProperties.
  patchThread({ chatId, threadId }, (thread) => ({ ...thread, ...change }));
}

export function updateThreadProperties(
  chatId: string,
  threadId: string,
  patch: (properties: ThreadProperties | undefined) => ThreadProperties,
): void {
  patchThread({ chatId, threadId }, (thread) => ({ ...thread, properties: patch(thread.properties) }));
}

export function addThreadUserId(chatId: string, threadId: string, userId: string): void {
  // A user who is already in the thread isn't added again: ["a"] and "a" give ["a"].
  patchThread({ chatId, threadId }, (thread) => ({ ...thread, user_ids: union(thread.user_ids, [userId]) }));
}
