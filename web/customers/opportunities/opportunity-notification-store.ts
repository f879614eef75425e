/*
 * Holds the queue of opportunity notifications, the highest figures seen for each opportunity, and
 * what the user has dismissed. Queue entries and peaks are kept separately: removing a
 * notification leaves its peak in place, so other views can still show it. Ignoring a notification
 * differs from removing one in that it also starts a snooze for the whole queue. Updates build new
 * arrays and objects instead of changing the stored ones.
 */
import type { OpportunityCartTotal } from "@/campaigns/opportunities/cart-totals";
import type { ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import { createPersistedStore } from "@/stores/persist-store";

/**
 * In milliseconds: 24 × 3,600,000 = 86,400,000.
 */
const SNOOZE_DURATION = 24 * 3_600_000;

export interface OpportunityNotification {
  opportunityId: ShoppingOpportunityId;
  /** When it was queued, as an ISO time. */
  triggeredAt: string;
}

export interface PeakSnapshot extends OpportunityCartTotal {
  customerCount: number;
}

interface OpportunityNotificationStore {
  /** Oldest first, at most one for each opportunity. */
  notificationQueue: OpportunityNotification[];
  /** Each opportunity's figures when it had the most customers. */
  peakSnapshots: Partial<Record<ShoppingOpportunityId, PeakSnapshot>>;
  /** An ISO time before which no notification is shown. */
  globalSnoozedUntil: string | null;
  isPersonalizeWithAiAgentBannerDismissed: boolean;
  enqueueNotification: (opportunityId: ShoppingOpportunityId, triggeredAt: string) => void;
  updatePeakSnapshot: (opportunityId: ShoppingOpportunityId, snapshot: PeakSnapshot) => void;
  /**
   * Ids that aren't queued are skipped, and the snooze is left as it is.
   */
  removeNotifications: (opportunityIds: readonly ShoppingOpportunityId[]) => void;
  /** Removes it, and shows no other for a day. */
  ignoreNotification: (opportunityId: ShoppingOpportunityId) => void;
  dismissPersonalizeWithAiAgentBanner: () => void;
}

const without = (queue: OpportunityNotification[], ids: readonly ShoppingOpportunityId[]) =>
  queue.filter(({ opportunityId }) => !ids.includes(opportunityId));

/**
 * Customers decide, and cart value only breaks a tie. Against a peak of 3 customers and 50, a
 * snapshot of 3 and 80 gives 0 || 30 and wins, while one of 2 and 500 gives -1 and loses. An equal
 * snapshot doesn't replace the peak.
 */
const isHigher = (next: PeakSnapshot, peak: PeakSnapshot | undefined) =>
  !peak || (next.customerCount - peak.customerCount || next.totalValue - peak.totalValue) > 0;

export const useOpportunityNotificationStore = createPersistedStore<OpportunityNotificationStore>({
  name: "CustomersNotifications",
  create: (set) => ({
    notificationQueue: [],
    peakSnapshots: {},
    globalSnoozedUntil: null,
    isPersonalizeWithAiAgentBannerDismissed: false,
    // An opportunity that is already queued keeps its place and its first `triggeredAt`.
    enqueueNotification: (opportunityId, triggeredAt) =>
      set((state) =>
        state.notificationQueue.some((queued) => queued.opportunityId === opportunityId)
          ? state
          : { notificationQueue: [...state.notificationQueue, { opportunityId, triggeredAt }] },
      ),
    updatePeakSnapshot: (opportunityId, snapshot) =>
      set((state) =>
        isHigher(snapshot, state.peakSnapshots[opportunityId])
          ? { peakSnapshots: { ...state.peakSnapshots, [opportunityId]: snapshot } }
          : state,
      ),
    removeNotifications: (ids) => set((state) => ({ notificationQueue: without(state.notificationQueue, ids) })),
    // Both fields change in one update, so that the next notification in the queue can't show
    // between the removal and the snooze.
    ignoreNotification: (id) =>
      set((state) => ({
        notificationQueue: without(state.notificationQueue, [id]),
        globalSnoozedUntil: new Date(Date.now() + SNOOZE_DURATION).toISOString(),
      })),
    dismissPersonalizeWithAiAgentBanner: () => set({ isPersonalizeWithAiAgentBannerDismissed: true }),
  }),
  // A stored queue or peak would report yesterday's visitors.
  persisted: ["globalSnoozedUntil", "isPersonalizeWithAiAgentBannerDismissed"],
});
