import { useEffect, useEffectEvent } from "react";
import { navigationBadgesStore } from "@/stores/navigation-badges";
import { useUnassignedChats } from "../chats/use-unassigned-chats";
import { useQueuedChatsCount, useUnreadChatsCount } from "../chats/use-unread-counts";
import { getInboxBadges, type UnreadCounts } from "./inbox-badges";

const INTERVAL = 1000;

const NOTHING_UNREAD: UnreadCounts = {
  unreadMyChatsCount: 0,
  unreadQueuedChatsCount: 0,
  unreadUnassignedChatsCount: 0,
  unreadSupervisedChatsCount: 0,
};

function writeBadges(counts: UnreadCounts): void {
  const { updateBadge } = navigationBadgesStore.getState();
  for (const [id, value] of Object.entries(getInboxBadges(counts))) updateBadge(id, { value });
}

/**
 * Maintains the chat list badges while the agent has access to chats; mount it once. Updates once a second rather than
 * per message, to avoid flicker.
 */
export function useInboxNavigationBadges(): void {
  const counts = {
    unreadMyChatsCount: useUnreadChatsCount("my"),
    unreadQueuedChatsCount: useQueuedChatsCount().unreadQueuedChatsCount,
    unreadUnassignedChatsCount: useUnassignedChats().totalFoundChats,
    unreadSupervisedChatsCount: useUnreadChatsCount("supervised"),
  };

  const write = useEffectEvent(() => writeBadges(counts));
  useEffect(() => {
    write();
    const timer = setInterval(() => write(), INTERVAL);
    return () => {
      clearInterval(timer);
      writeBadges(NOTHING_UNREAD);
    };
  }, []);
}
