/*
 * Joins the product updates feed with the stored time of the last seen update, to give the short
 * list that is shown and whether anything in it is unread.
 */
import {
  type ProductUpdate,
  type ProductUpdatesFeed,
  useProductUpdates,
} from "@/services/product-updates/product-updates";
import { useProductUpdatesStore } from "./product-updates-store";

const MAX_UPDATES = 3;

export interface ListedUpdate extends ProductUpdate {
  isUnread: boolean;
}

/** The newest updates; those published since the user last looked are unread. */
export function selectListedUpdates(
  feed: ProductUpdatesFeed | undefined,
  lastSeenPublishedAt: string | null,
): ListedUpdate[] {
  // With nothing seen yet the limit is 1970, so every listed update counts as unread.
  const lastSeen = lastSeenPublishedAt ? Date.parse(lastSeenPublishedAt) : 0;
  // toSorted copies, which leaves the feed's own array in its order.
  return (feed?.updates ?? [])
    .toSorted((a, b) => Date.parse(b.publishedAt) - Date.parse(a.publishedAt))
    .slice(0, MAX_UPDATES)
    .map((update) => ({ ...update, isUnread: Date.parse(update.publishedAt) > lastSeen }));
}

export function useListedUpdates() {
  const { data: feed } = useProductUpdates();
  const lastSeen = useProductUpdatesStore((state) => state.lastSeenPublishedAt);
  const updates = selectListedUpdates(feed, lastSeen);
  return { updates, hasUnread: updates.some(({ isUnread }) => isUnread), allUpdatesUrl: feed?.allUpdatesUrl };
}
