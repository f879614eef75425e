/*
 * Keeps, across reloads and tabs, what the user did with the promo tooltip and with each banner.
 * The banner actions share one helper that completes and replaces a single banner's record. Dates
 * are stored as given; whether one has passed is for the reader to decide.
 */
import { createPersistedStore } from "./persist-store";

export interface BannerInteraction {
  dismissed: boolean;
  /** The calendar date on which the banner may show again. */
  remindLaterUntil: string | null;
  viewed: boolean;
}

export const UNTOUCHED_BANNER: BannerInteraction = { dismissed: false, remindLaterUntil: null, viewed: false };

interface ReportsNotificationsStore {
  chatTopicsPromoTooltipDismissed: boolean;
  chatTopicsPromoTooltipRemindUntil: string | null;
  /**
   * A banner has no entry until its first interaction, so readers need a fallback for unknown ids.
   * Each banner's record is one unit when tabs' changes are combined.
   */
  bannerInteractions: Record<string, BannerInteraction>;
  dismissChatTopicsPromoTooltip: () => void;
  setChatTopicsPromoTooltipRemindUntil: (date: string) => void;
  dismissBanner: (bannerId: string) => void;
  setBannerRemindLater: (bannerId: string, date: string) => void;
  markBannerAsViewed: (bannerId: string) => void;
}

export const reportsNotificationsStore = createPersistedStore<ReportsNotificationsStore>({
  name: "ReportsNotifications",
  create(set) {
    // The order of the spreads matters: defaults, then the stored record, then the change. Viewing
    // an unknown banner stores dismissed false, no date and viewed true; dismissing it afterwards
    // keeps viewed true.
    const updateBanner = (bannerId: string, change: Partial<BannerInteraction>) =>
      set(({ bannerInteractions: banners }) => ({
        bannerInteractions: { ...banners, [bannerId]: { ...UNTOUCHED_BANNER, ...banners[bannerId], ...change } },
      }));
    return {
      chatTopicsPromoTooltipDismissed: false,
      chatTopicsPromoTooltipRemindUntil: null,
      bannerInteractions: {},
      dismissChatTopicsPromoTooltip: () => set({ chatTopicsPromoTooltipDismissed: true }),
      setChatTopicsPromoTooltipRemindUntil: (date) => set({ chatTopicsPromoTooltipRemindUntil: date }),
      dismissBanner: (bannerId) => updateBanner(bannerId, { dismissed: true }),
      setBannerRemindLater: (bannerId, date) => updateBanner(bannerId, { remindLaterUntil: date }),
      markBannerAsViewed: (bannerId) => updateBanner(bannerId, { viewed: true }),
    };
  },
  persisted: ["chatTopicsPromoTooltipDismissed", "chatTopicsPromoTooltipRemindUntil", "bannerInteractions"],
});

export const useReportsNotificationsStore = reportsNotificationsStore;
