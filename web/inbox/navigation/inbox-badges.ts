import { NAVIGATION_BADGES, type NavigationBadge } from "@/stores/navigation-badges";

export interface UnreadCounts {
  unreadMyChatsCount: number;
  unreadQueuedChatsCount: number;
  unreadUnassignedChatsCount: number;
  unreadSupervisedChatsCount: number;
}

const toCounter = (count: number): NavigationBadge => (count > 0 ? { type: "counter", count, priority: "high" } : null);
const toDot = (count: number): NavigationBadge => (count > 0 ? { type: "dot" } : null);

/** What each list of chats shows in the navigation, by the id of its badge. */
export function getInboxBadges(counts: UnreadCounts): Record<string, NavigationBadge> {
  const { MY_CHATS, QUEUED, UNASSIGNED, SUPERVISED } = NAVIGATION_BADGES.INBOX.children.CHATS.children;
  return {
    [MY_CHATS.id]: toCounter(counts.unreadMyChatsCount),
    [QUEUED.id]: toCounter(counts.unreadQueuedChatsCount),
    [UNASSIGNED.id]: toDot(counts.unreadUnassignedChatsCount),
    [SUPERVISED.id]: toDot(counts.unreadSupervisedChatsCount),
  };
}
