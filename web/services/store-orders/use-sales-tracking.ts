/*
 * Finds out whether the organization's sales are tracked, from two cached sources asked in turn:
 * the e-commerce status first, then the sales events if that status isn't enabled. The queries
 * take no parameters, so their keys are constant.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery, type HookOptions } from "@/foundation/query/resource";
import { CDP_API } from "../customer-data/cdp-api.constants";
import { customerDataClient } from "../customer-data/merged-customers.instance";
import { EXTERNAL_ACCOUNT_MANAGER, externalAccountsClient } from "./external-accounts.instance";

/** Whether the organization has set up e-commerce tracking. */
export const ecommerceStatusQuery = createEntityQuery<{ enabled: boolean }, void>({
  getKey: () => [EXTERNAL_ACCOUNT_MANAGER, "ecommerce"],
  fetch: () => unwrap(externalAccountsClient().getStatus()),
  freshness: "minute",
});

export const useEcommerceStatus = (options?: HookOptions<{ enabled: boolean }>) =>
  ecommerceStatusQuery.useQuery(undefined, options);

const salesEventsQuery = createEntityQuery<{ has_sales_events: boolean }, void>({
  getKey: () => [CDP_API, "has-sales-events"],
  fetch: () => unwrap(customerDataClient().getHasSalesEvents()),
  freshness: "minute",
});

/** Sales count as tracked when a store is connected, or when sales have been reported in another way. */
export function useSalesTracking(): { hasSalesTracking: boolean; isLoading: boolean } {
  const status = useEcommerceStatus();
  const isEnabled = status.data?.enabled === true;
  // Waits until the status has settled, so that an organization with tracking enabled costs no
  // second request.
  const needsEvents = !status.isPending && !isEnabled;
  const events = salesEventsQuery.useQuery(undefined, { enabled: needsEvents });
  // A disabled query without data stays pending, so `events.isPending` counts only while the
  // events are needed; otherwise enabled tracking would appear to load forever.
  return {
    hasSalesTracking: isEnabled || events.data?.has_sales_events === true,
    isLoading: status.isPending || (needsEvents && events.isPending),
  };
}

export const useHasSalesTracking = (): boolean => useSalesTracking().hasSalesTracking;
