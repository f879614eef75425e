/*
 * Decides whether the "New" tag for the order lookup skill is due. The first time an eligible
 * account is seen, an effect stamps the day in the store; that entry then drives the display until
 * it runs out or is dismissed.
 */
import { useEffect } from "react";
import { dateToPlainDate } from "@/foundation/format/date.convert";
import { accountQuery } from "@/services/accounts/accounts.get";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { useWebsitesInfinite } from "@/services/websites/websites.list";
import { isShopifyWebsite } from "@/services/websites/websites.types";
import { useGetOrderStatusBadgeStore } from "../agents-store";

const DAYS_SHOWN = 7;

/**
 * The limit is inclusive: first seen on the 1st, the badge is due through the 8th (7 days) and no
 * longer on the 9th (8 days).
 */
export const isBadgeDue = (firstSeenAt: string, today = new Date()): boolean =>
  dateToPlainDate(today).since(firstSeenAt).days <= DAYS_SHOWN;

/** Points out the skill that looks up orders, for a week, to those who have a Shopify store. */
export function useGetOrderStatusBadge(): { shouldShowBadge: boolean; dismiss: () => void } {
  const { account_id: accountId } = accountQuery.useSuspenseQuery().data;
  const { websites, isLoading } = useWebsitesInfinite();
  const badge = useGetOrderStatusBadgeStore((state) => state.byAccountId[accountId]);
  // While websites are loading nobody is eligible, so no day is stamped too early.
  const isEligible = usePermission(Permission.AccessToZideVazOnly) && websites.some(isShopifyWebsite) && !isLoading;
  const isUnseen = isEligible && !badge;

  // Writing to the store belongs in an effect, not in rendering. Until the stamp is there, badge
  // is undefined and nothing shows. A dismissed account has an entry as well, so it isn't stamped
  // again.
  useEffect(() => {
    if (isUnseen)
      useGetOrderStatusBadgeStore.getState().stampFirstSeen(accountId, Temporal.Now.plainDateISO().toString());
  }, [isUnseen, accountId]);

  return {
    shouldShowBadge: isEligible && badge !== undefined && !badge.dismissed && isBadgeDue(badge.firstSeenAt),
    dismiss: () => useGetOrderStatusBadgeStore.getState().dismiss(accountId),
  };
}
