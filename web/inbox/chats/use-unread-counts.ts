import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useLiveChats } from "./live-chats";

/** How many queued chats there are, and how many of them the agent hasn't opened. */
export function useQueuedChatsCount(): { queuedCount: number; unreadQueuedChatsCount: number } {
  const queuedIds = useLiveChats((chats) => chats.queued);
  const viewedIds = useInboxChatsStore((state) => state.viewedChats);
  return {
    queuedCount: queuedIds.length,
    unreadQueuedChatsCount: queuedIds.filter((id) => !viewedIds.includes(id)).length,
  };
}

/** How many of the agent's own or supervised chats hold something that the agent hasn't seen. */
export function useUnreadChatsCount(type: "my" | "supervised"): number {
  return useLiveChats((chats) => (type === "my" ? chats.unseenMy : chats.unseenSupervised).length);
}
