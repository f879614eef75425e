/*
 * Sets the number of shared and private views against the license's limits.
 */
import { useLicense } from "@/services/fernholt/licenses/use-license";
import { splitTicketViews, ticketViews } from "@/services/fernholt/views/views.list";

/** A null limit is no limit. */
export function useTicketViewLimits() {
  // Without a license both limits are null and neither is reached. A limit of 0 survives the ??
  // below and is reached with no views at all.
  const settings = useLicense()?.settings;
  const { sharedViews, privateViews } = splitTicketViews(ticketViews.useAll());
  const personalViewsLimit = settings?.maxPrivateViews ?? null;
  const sharedViewsLimit = settings?.maxSharedViews ?? null;
  return {
    personalViewsLimit,
    personalViewsCount: privateViews.length,
    isPersonalViewsLimitReached: privateViews.length >= (personalViewsLimit ?? Infinity),
    sharedViewsLimit,
    sharedViewsCount: sharedViews.length,
    isSharedViewsLimitReached: sharedViews.length >= (sharedViewsLimit ?? Infinity),
  };
}
