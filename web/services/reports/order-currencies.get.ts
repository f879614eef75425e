/*
 * Runs the total sales report and keeps only its list of available currencies, cached under a key
 * of its own, so it shares the call with other sales queries but not the entry.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import type { ReportQuery } from "./reports.types";
import { REPORT_FRESHNESS, REPORTS_API } from "./reports-api.constants";
import { getTotalSales } from "./sales.instance";

/** The currencies in which the orders of a period were placed. */
export const orderCurrenciesQuery = createEntityQuery<string[], ReportQuery>({
  getKey: (request) => [REPORTS_API, "order-currencies", request],
  fetch: async (request) => (await unwrap(getTotalSales(request))).currencies.available,
  freshness: REPORT_FRESHNESS,
});
