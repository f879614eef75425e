/*
 * Decides whether the merge action carries a "new" badge. The hook joins the stored dismissal with
 * the account's creation date and leaves the date rule to `isMergeNew`.
 */
import { toZoned } from "@/foundation/format/date.convert";
import { accountQuery } from "@/services/accounts/accounts.get";
import { ME } from "@/services/accounts/accounts.instance";
import { FeatureReleaseDates } from "@/services/onboarding/feature-release-dates";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";

/** Merging is new for a week, and only to those who knew the product without it. */
export function isMergeNew(accountCreatedAt: string, now: string | number = Date.now()): boolean {
  const launch = Temporal.PlainDate.from(FeatureReleaseDates.MergeTickets);
  // Counts calendar days, negative before the launch: four days before it gives -4.
  const daysAfterLaunch = (time: string | number) => toZoned(time).toPlainDate().since(launch).days;
  // Day 7 still counts and day 8 does not. An account made at -4 qualifies, one at -3 does not.
  return daysAfterLaunch(now) <= 7 && daysAfterLaunch(accountCreatedAt) < -3;
}

export function useMergeTicketsBadge() {
  const isDismissed = useInboxTicketsStore((state) => state.mergeTicketsBadgeDismissed);
  const dismissBadge = useInboxTicketsStore((state) => state.dismissMergeTicketsBadge);
  // Undefined until the account has loaded, which keeps the badge hidden.
  const createdAt = accountQuery.useQuery(ME).data?.created_at;
  return { shouldShowBadge: !isDismissed && createdAt !== undefined && isMergeNew(createdAt), dismissBadge };
}
