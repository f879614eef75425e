import type { OpportunityCartTotal } from "@/campaigns/opportunities/cart-totals";
import { createPersistedStore } from "@/stores/persist-store";

export interface OpportunityNotification {
  opportunityId: string;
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
  peakSnapshots: Record<string, PeakSnapshot>;
  /** An ISO time before which no notification is shown. */
  globalSnoozedUntil: string | null;
  isPersonalizeWithAiAgentBannerDismissed: boolean;
  enqueueNotification: (opportunityId: string, triggeredAt: string) => void;
  updatePeakSnapshot: (opportunityId: string, snapshot: PeakSnapshot) => void;
  dismissPersonalizeWithAiAgentBanner: () => void;
}

const isHigher = (next: PeakSnapshot, peak: PeakSnapshot | undefined) =>
  !peak || (next.customerCount - peak.customerCount || next.totalValue - peak.totalValue) > 0;

export const useOpportunityNotificationStore = createPersistedStore<OpportunityNotificationStore>({
  name: "CustomersNotifications",
  create: (set) => ({
    notificationQueue: [],
    peakSnapshots: {},
    globalSnoozedUntil: null,
    isPersonalizeWithAiAgentBannerDismissed: false,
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
    dismissPersonalizeWithAiAgentBanner: () => set({ isPersonalizeWithAiAgentBannerDismissed: true }),
  }),
  // A stored queue or peak would report yesterday's visitors.
  persisted: ["globalSnoozedUntil", "isPersonalizeWithAiAgentBannerDismissed"],
});
