import { union, without } from "es-toolkit";
import { archivedChatQuery, updateArchivedThread } from "../chats/archives";
import { readThread, updateThread } from "./threads";

/** Changes a thread's tags where it is cached, in the chat and in the archive. */
function updateTags(chatId: string, threadId: string, update: (tags: string[]) => string[]): void {
  updateThread(chatId, threadId, { tags: update(readThread(chatId, threadId)?.tags ?? []) });
  updateArchivedThread(threadId, { tags: update(archivedChatQuery.read(threadId)?.thread.tags ?? []) });
}

export const addThreadTag = (chatId: string, threadId: string, tag: string) =>
  updateTags(chatId, threadId, (tags) => union(tags, [tag]));

export const removeThreadTag = (chatId: string, threadId: string, tag: string) =>
  updateTags(chatId, threadId, (tags) => without(tags, tag));
