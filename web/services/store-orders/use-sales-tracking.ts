import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { ApiError } from "@/foundation/http/api-error";
import { createEntityQuery } from "@/foundation/query/resource";
import { createServiceClient } from "../auth/create-service-client";
import { CDP_API } from "../customer-data/cdp-api.constants";
import { customerDataClient } from "../customer-data/merged-customers.instance";

export class ExternalAccountManagerApiError extends ApiError {
  override name = "ExternalAccountManagerApiError";
}

const ecommerceClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "external-account-manager/v1",
    ErrorClass: ExternalAccountManagerApiError,
  });
  return { getStatus: () => client.get<{ enabled: boolean }>("ecommerce") };
});

/** Whether the organization has set up e-commerce tracking. */
export const ecommerceStatusQuery = createEntityQuery<{ enabled: boolean }, void>({
  getKey: () => ["external-account-manager", "ecommerce"],
  fetch: () => unwrap(ecommerceClient().getStatus()),
});

const salesEventsQuery = createEntityQuery<{ has_sales_events: boolean }, void>({
  getKey: () => [CDP_API, "has-sales-events"],
  fetch: () => unwrap(customerDataClient().getHasSalesEvents()),
});

/** Sales count as tracked when a store is connected, or when sales have been reported in another way. */
export function useSalesTracking(): { hasSalesTracking: boolean; isLoading: boolean } {
  const status = ecommerceStatusQuery.useQuery();
  const isEnabled = status.data?.enabled === true;
  const needsEvents = !status.isPending && !isEnabled;
  const events = salesEventsQuery.useQuery(undefined, { enabled: needsEvents });
  return {
    hasSalesTracking: isEnabled || events.data?.has_sales_events === true,
    isLoading: status.isPending || (needsEvents && events.isPending),
  };
}

export const useHasSalesTracking = (): boolean => useSalesTracking().hasSalesTracking;
