/*
 * Wraps the customer-data endpoints in typed calls, each a POST with a JSON body, even where it
 * only reads. The calls give back the service's raw records, so the queries built on them unwrap
 * the response and turn customers into the shape for screens themselves.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createServiceClient } from "../auth/create-service-client";
import { CDPApiError } from "./cdp-api.error";
import type {
  MergedCustomer,
  MergedCustomerCount,
  MergedCustomerCountArgs,
  MergedCustomerListArgs,
  MergedCustomerListPage,
  OrderAttribution,
} from "./merged-customers.types";

export const customerDataClient = singleton(() => {
  const client = createServiceClient({ baseURL: getConfig().api.ruxo, prefix: "cdp", ErrorClass: CDPApiError });
  return {
    get: (json: { customer_id: string }) => client.post<MergedCustomer>("v1/get_customer", { json }),
    list: (json: MergedCustomerListArgs) =>
      client.post<MergedCustomerListPage<MergedCustomer>>("v1/list_customers", { json }),
    count: (json: MergedCustomerCountArgs) => client.post<MergedCustomerCount>("v1/count_customers", { json }),
    listOrderAttributions: (json: { customer_id: string; thread_id: string }) =>
      client.post<{ attributions: OrderAttribution[] }>("v1/list_order_attributions", { json }),
    // This endpoint takes no arguments, but an empty object still goes out as the JSON body.
    getHasSalesEvents: () => client.post<{ has_sales_events: boolean }>("v1/get_has_sales_events", { json: {} }),
  };
});
