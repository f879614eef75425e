import { createPersistedStore } from "@/stores/persist-store";

interface CustomSkillsStore {
  isPromoBannerDismissed: boolean;
  dismissPromoBanner: () => void;
}

/** The banner about skills of one's own, on an AI agent's pages. @public */
export const useCustomSkillsStore = createPersistedStore<CustomSkillsStore>({
  name: "AgentsCustomSkills",
  create: (set) => ({
    isPromoBannerDismissed: false,
    dismissPromoBanner: () => set({ isPromoBannerDismissed: true }),
  }),
  persisted: ["isPromoBannerDismissed"],
});

interface OrderStatusBadge {
  /** A date such as "2026-09-25"; empty if the badge was dismissed before it ever showed. */
  firstSeenAt: string;
  dismissed: boolean;
}

interface GetOrderStatusBadgeStore {
  byAccountId: Record<string, OrderStatusBadge>;
  /** Keeps an earlier date. */
  stampFirstSeen: (accountId: string, date: string) => void;
  dismiss: (accountId: string) => void;
}

/** The "New" badge of the skill that looks up orders. */
export const useGetOrderStatusBadgeStore = createPersistedStore<GetOrderStatusBadgeStore>({
  name: "AgentsGetOrderStatusBadge",
  create(set) {
    const write = (accountId: string, change: (badge?: OrderStatusBadge) => OrderStatusBadge) =>
      set(({ byAccountId }) => ({ byAccountId: { ...byAccountId, [accountId]: change(byAccountId[accountId]) } }));
    return {
      byAccountId: {},
      stampFirstSeen: (accountId, firstSeenAt) =>
        write(accountId, (badge) => badge ?? { firstSeenAt, dismissed: false }),
      dismiss: (accountId) => write(accountId, (badge) => ({ firstSeenAt: badge?.firstSeenAt ?? "", dismissed: true })),
    };
  },
  persisted: ["byAccountId"],
});
