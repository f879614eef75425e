/*
 * Reads a banner's stored state, works out whether its reminder is still pending, and passes on
 * the store's actions.
 */
import { UNTOUCHED_BANNER, useReportsNotificationsStore } from "@/stores/reports-notifications";

/** What the user has done with a report banner on this device. */
export function useBannerInteractions(bannerId: string) {
  const interaction = useReportsNotificationsStore((state) => state.bannerInteractions[bannerId] ?? UNTOUCHED_BANNER);
  const { dismissBanner, setBannerRemindLater, markBannerAsViewed } = useReportsNotificationsStore.getState();
  const { remindLaterUntil } = interaction;
  // ISO days sort as text in order of time. The comparison is strict, so the banner is back on the
  // stored day itself.
  const remindLaterActive = remindLaterUntil !== null && Temporal.Now.plainDateISO().toString() < remindLaterUntil;
  return { ...interaction, remindLaterActive, dismissBanner, setBannerRemindLater, markBannerAsViewed };
}
