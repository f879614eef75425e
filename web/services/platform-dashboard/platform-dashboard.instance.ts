/*
 * Creates, on first use, the client for usage reports and gives it three typed requests. The
 * report and the summary send their filters in the query string, while the question about billable
 * usage takes none.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { ApiError } from "@/foundation/http/api-error";
import { createServiceClient } from "../auth/create-service-client";
import type { ResponseSummary, UsageReport, UsageReportParams, UsageSummaryParams } from "./platform-dashboard.types";
import { buildQueryString } from "./query-string";

export class PlatformDashboardApiError extends ApiError {
  override name = "PlatformDashboardApiError";
}

/** Counts the requests of the organization's own tokens and clients, not those of the application. */
const OWN_SOURCES = { is_source_private: true };

export const platformDashboardApi = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "platform_dashboard",
    ErrorClass: PlatformDashboardApiError,
  });
  return {
    // The fixed filter is spread last, so parameters can't override it. With `service: ["a", "b"]`
    // the query string contains `service=a&service=b` and ends in `is_source_private=true`.
    get: (params: UsageReportParams) =>
      client.get<UsageReport>(`report${buildQueryString({ ...params, ...OWN_SOURCES })}`),
    getResponseSummary: (params: UsageSummaryParams) =>
      client.get<ResponseSummary>(`reports/response_summary${buildQueryString({ ...params, ...OWN_SOURCES })}`),
    hasBillableUsage: () => client.get<{ has_billable_usage: boolean }>("reports/has_billable_usage"),
  };
});
