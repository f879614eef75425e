import { useEffect, useMemo, useReducer } from "react";
import { campaignOpportunityIds, type ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import { useOpportunityCampaignMap } from "@/campaigns/recommended/opportunity-campaign-map";
import type { OpportunityCounts } from "./opportunity-figures-context";
import { useOpportunityNotificationStore } from "./opportunity-notification-store";

/** A longer delay overflows, and the timer fires at once. */
const MAX_TIMER_DELAY = 2 ** 31 - 1;

/** Which opportunities may be queued. One whose campaign runs loses nobody, so it also leaves the queue. */
export function useOpportunityNotificationRules() {
  const map = useOpportunityCampaignMap();
  const rules = useMemo(
    () => ({
      enabled: map.size > 0,
      excludedIds: campaignOpportunityIds.filter((id) => map.get(id)?.enabled),
      allowedIds: campaignOpportunityIds,
    }),
    [map],
  );
  useEffect(() => useOpportunityNotificationStore.getState().removeNotifications(rules.excludedIds), [rules]);
  return rules;
}

export function useIsSnoozed(): boolean {
  const until = Date.parse(useOpportunityNotificationStore((store) => store.globalSnoozedUntil) ?? "");
  const [wakeUps, wakeUp] = useReducer((count: number) => count + 1, 0);
  const isSnoozed = until > Date.now();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a timer that ended before the snooze is set again.
  useEffect(() => {
    if (!isSnoozed) return;
    const timer = setTimeout(wakeUp, Math.min(until - Date.now(), MAX_TIMER_DELAY));
    return () => clearTimeout(timer);
  }, [isSnoozed, until, wakeUps]);
  return isSnoozed;
}

interface NotificationOptions {
  /** Whether `activeIds` are left out. */
  hasEnabled: boolean;
  activeIds: readonly ShoppingOpportunityId[];
  opportunityCounts: OpportunityCounts;
}

/** The notification to show. `isSnapshot`: its customers have left, so it shows their peak. */
export function useOpportunityNotification({ hasEnabled, activeIds, opportunityCounts }: NotificationOptions) {
  const notification = useOpportunityNotificationStore(({ notificationQueue }) =>
    notificationQueue.find(({ opportunityId }) => !(hasEnabled && activeIds.includes(opportunityId))),
  );
  const hasPeak = useOpportunityNotificationStore(
    ({ peakSnapshots }) => notification !== undefined && notification.opportunityId in peakSnapshots,
  );
  if (useIsSnoozed() || !notification) return undefined;
  return { ...notification, isSnapshot: hasPeak && !opportunityCounts.get(notification.opportunityId) };
}
