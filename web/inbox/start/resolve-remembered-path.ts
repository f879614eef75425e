/*
 * Turns a remembered path into one that still makes sense, judged by the chat summary in the
 * cache, and merges query parameters into a redirect target.
 */
import type { ChatSummary, ChatViewType } from "@/services/agent-chat/chat.types";
import { isLive } from "@/services/agent-chat/chats/chat-state";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { getChatType } from "@/services/agent-chat/chats/chat-type";
import { isSampleChat } from "@/services/agent-chat/chats/sample-chat";
import { getGroupOfView } from "../chats/chat-list-labels";
import { parseInboxChatPath } from "./inbox-chat-path";

/**
 * A view without a group accepts every chat.
 */
function fitsView(chat: ChatSummary, view: ChatViewType): boolean {
  const type = getGroupOfView(view);
  return type === undefined || getChatType(chat) === type;
}

/** Resolves a remembered inbox path, whose chat may have moved to another list or agent since. */
export function resolveRememberedInboxPath(path: string): string {
  // Query and hash are cut only for parsing; the untouched `path` is what gets returned.
  const chatPath = parseInboxChatPath(path.replace(/[?#].*$/, ""));
  if (!chatPath) return path;
  const { view, chatId, threadId, fallbackPath } = chatPath;
  const chat = chatSummaryQuery.read(chatId);
  // A chat missing from the cache can't be checked, so its list opens instead.
  if (!chat || (isSampleChat(chat) && !isLive(chat)) || !fitsView(chat, view)) return fallbackPath;
  // An older thread is dropped from the path, leaving the chat without a thread: `my/mine/T1`
  // becomes `my/mine`.
  return chat.last_thread_summary.id === threadId ? path : `${fallbackPath}/${chatId}`;
}

/** The target with the parameters of the current URL that it doesn't have itself. */
export function mergeSearchParams(target: string, currentSearch: string): string {
  const current = new URLSearchParams(currentSearch);
  if (current.size === 0) return target;
  // `URL` needs an absolute address; the host is a placeholder that the result leaves out.
  const { pathname, searchParams, hash } = new URL(target, "http://page.invalid");
  // The names are collected before anything is added, or the second of two `tab` values would be
  // skipped.
  const own = new Set(searchParams.keys());
  for (const [name, value] of current) if (!own.has(name)) searchParams.append(name, value);
  return `${pathname}?${searchParams}${hash}`;
}
