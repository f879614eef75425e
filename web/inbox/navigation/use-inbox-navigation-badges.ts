import { useEffect, useEffectEvent } from "react";
import { navigationBadgesStore } from "@/stores/navigation-badges";
import { useUnassignedChats } from "../chats/use-unassigned-chats";
import { useQueuedChatsCount, useUnreadChatsCount } from "../chats/use-unread-counts";
import { getInboxBadges } from "./inbox-badges";

const INTERVAL = 1000;

/**
 * Maintains the chat list badges; mount once per session. Updates once a second rather than per message, to avoid
 * flicker.
 */
export function useInboxNavigationBadges(): void {
  const counts = {
    unreadMyChatsCount: useUnreadChatsCount("my"),
    unreadQueuedChatsCount: useQueuedChatsCount().unreadQueuedChatsCount,
    unreadUnassignedChatsCount: useUnassignedChats().totalFoundChats,
    unreadSupervisedChatsCount: useUnreadChatsCount("supervised"),
  };

  const write = useEffectEvent(() => {
    const { updateBadge } = navigationBadgesStore.getState();
    for (const [id, value] of Object.entries(getInboxBadges(counts))) updateBadge(id, { value });
  });
  useEffect(() => {
    write();
    const timer = setInterval(() => write(), INTERVAL);
    return () => clearInterval(timer);
  }, []);
}
