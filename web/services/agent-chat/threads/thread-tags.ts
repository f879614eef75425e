/*
 * Applies a tag change to both cached copies of a thread by passing one update function to each,
 * which returns a new array and leaves the cached one unmutated.
 */
import { union, without } from "es-toolkit";
import { archivedChatQuery } from "../chats/archives";
import { threadQuery } from "./threads";

/** Changes a thread's tags where it is cached, in the chat and in the archive. */
function updateTags(chatId: string, threadId: string, update: (tags: string[]) => string[]): void {
  // Missing tags count as an empty array, so a first tag gives a list with just that tag.
  threadQuery.update({ chatId, threadId }, (thread) => ({ ...thread, tags: update(thread.tags ?? []) }));
  archivedChatQuery.update(threadId, (chat) => ({
    ...chat,
    thread: { ...chat.thread, tags: update(chat.thread.tags ?? []) },
  }));
}

export const addThreadTag = (chatId: string, threadId: string, tag: string) =>
  updateTags(chatId, threadId, (tags) => union(tags, [tag]));

export const removeThreadTag = (chatId: string, threadId: string, tag: string) =>
  updateTags(chatId, threadId, (tags) => without(tags, tag));
