/*
 * Looks up the chat or thread that a request names and throws a service error when it is missing
 * or closed to the caller. `findOwnChat` builds on `findChat`, so visibility is checked before
 * membership.
 */
import { type Fields, getText } from "../../../fields";
import { notFound, ServiceError } from "../../../service-error";
import { getThreads, type StoredChat, type StoredThread } from "../../../workspace/chats/stored-chat";
import { canSeeChat } from "../../../workspace/teammates";
import type { Workspace } from "../../../workspace/workspace.types";
import type { Caller } from "../actions";

const refuse = (message: string) => new ServiceError("authorization", message, { status: 403 });

/** The chat that the request names, when the caller may see it. */
export function findChat(workspace: Workspace, request: Fields, { agent }: Caller, field = "chat_id"): StoredChat {
  const chat = workspace.chats.get(getText(request, field));
  if (!chat) throw notFound("Chat");
  // Comes after the check for a missing chat: an unknown id gives "not found", a hidden chat gives
  // 403.
  if (!canSeeChat(workspace, agent.id, chat)) throw refuse("The chat belongs to other teams");
  return chat;
}

/** As `findChat`, for what only people in the chat may do. */
export function findOwnChat(workspace: Workspace, request: Fields, caller: Caller): StoredChat {
  const chat = findChat(workspace, request, caller);
  // Somebody who is still listed in `users` but no longer `present` is refused too.
  if (!chat.users.some(({ id, present }) => id === caller.agent.id && present)) {
    throw refuse("Requester is not user of the chat");
  }
  return chat;
}

export function findThread(chat: StoredChat, threadId: string | undefined): StoredThread {
  // Without an id the chat's own `thread` is meant; an id is searched among all that `getThreads`
  // returns.
  const thread = threadId === undefined ? chat.thread : getThreads(chat).find(({ id }) => id === threadId);
  if (!thread) throw notFound("Thread");
  return thread;
}
