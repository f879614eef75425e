import { whenIdle } from "@/foundation/async/when-idle";
import { queryClient } from "@/foundation/query/query-client.instance";
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { refreshArchives } from "../agent-chat/chats/archives";
import { ACTIVE_CHATS_REQUEST, getListedChatIds, prefetchChatList, readChatList } from "../agent-chat/chats/chat-lists";
import { chatSummaryQuery } from "../agent-chat/chats/chat-summaries";
import { chatsKeys } from "../agent-chat/chats/chats.keys";
import { syncUnseenChats } from "./sync-unseen-chats";

const ALL_CHATS = chatsKeys.getChat(null).slice(0, -1);
/** Longer keys hold parts of threads, which are refetched with their thread. */
const THREAD_KEY_LENGTH = chatsKeys.getThread(null, null).length;

const isList = (queryKey: readonly unknown[]) => typeof queryKey.at(-1) === "object";

/** Fetches the lists on screen again; the others are fetched when they are next read. */
export function refetchLists({ cancelRefetch = false } = {}): Promise<void> {
  return queryClient().invalidateQueries(
    { queryKey: chatsKeys.listChatsPrefix, predicate: ({ queryKey }) => isList(queryKey) },
    { cancelRefetch },
  );
}

const isSummary = (summary: ChatSummary | undefined): summary is ChatSummary => summary !== undefined;

/** Refetches the open chats even if no list is on screen, since notifications need them everywhere. */
async function refetchOpenChats(options?: { cancelRefetch: boolean }): Promise<void> {
  await refetchLists(options);
  await prefetchChatList(ACTIVE_CHATS_REQUEST, Number.POSITIVE_INFINITY);
}

/** Data was fetched while the socket was still connecting, so pushes may have been missed. */
export async function catchUpAfterStart(): Promise<void> {
  await whenIdle();
  await refetchOpenChats();
  const chatIds = getListedChatIds(readChatList(ACTIVE_CHATS_REQUEST));
  syncUnseenChats(chatIds.map(chatSummaryQuery.read).filter(isSummary));
}

/** Pushes were missed while disconnected: refetch active queries now, and the rest on next use. */
export async function catchUpAfterReconnect(): Promise<void> {
  const client = queryClient();
  const start = Date.now();
  const displayed = useInboxChatsStore.getState().currentlyDisplayedChat;
  refreshArchives();
  await Promise.allSettled([
    // A response still in flight may predate the disconnect.
    refetchOpenChats({ cancelRefetch: true }),
    displayed && chatSummaryQuery.fetch(displayed.chatId),
    client.invalidateQueries({
      queryKey: ALL_CHATS,
      predicate: ({ queryKey }) => queryKey.length <= THREAD_KEY_LENGTH,
    }),
  ]);
  // Chats missing from the lists have been closed or transferred.
  await client.invalidateQueries({
    queryKey: chatsKeys.listChatsPrefix,
    predicate: ({ queryKey, state }) => !isList(queryKey) && state.dataUpdatedAt < start,
    refetchType: "none",
  });
}
