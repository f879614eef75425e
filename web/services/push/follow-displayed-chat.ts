/*
 * Emits a navigation event when a pushed chat is the one on screen, so that the URL names its
 * present list and thread. The caller passes the summary it read before caching the push, because
 * the thread id still in the URL comes from there.
 */
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { getChatPath } from "@/foundation/paths/chat-paths";
import { AppPaths } from "@/foundation/paths/location-paths";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { type Chat, type ChatSummary, ChatViewType } from "../agent-chat/chat.types";
import { getChatType } from "../agent-chat/chats/chat-type";
import { getViewOfChatType } from "../agent-chat/chats/chat-type-view";

const INBOX_BASES = [`${AppPaths.chats.chats}/`, `${AppPaths.aiAgents.base}/`];

/** Keeps the URL in sync when the chat on screen moves to another list or starts a new thread. */
export function followDisplayedChat(earlier: ChatSummary, { id, thread }: Chat): void {
  const displayed = useInboxChatsStore.getState().currentlyDisplayedChat;
  const path = getCurrentPath();
  if (displayed?.chatId !== id || !thread || !INBOX_BASES.some((base) => path.startsWith(base))) return;

  const type = getChatType(id);
  const isInAllChats = path.startsWith(`${AppPaths.chats.chats}/${ChatViewType.All}`);
  // A chat opened under the All view stays there whatever its type becomes, and then only a new
  // thread changes the path.
  if (displayed.type !== type && !isInAllChats) {
    eventBus().emit(AppEvent.NAVIGATION.NAVIGATE, { path: getChatPath(getViewOfChatType(type), id, thread.id) });
  } else if (earlier.last_thread_summary.id !== thread.id) {
    // Swapping the id inside the path keeps the view and the query string: ".../c1/t1?x=1" becomes
    // ".../c1/t2?x=1".
    const newPath = path.replace(earlier.last_thread_summary.id, thread.id) + location.search;
    eventBus().emit(AppEvent.NAVIGATION.NAVIGATE, { path: newPath });
  }
}
