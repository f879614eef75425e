/*
 * Defines the cached queries for API usage: a detailed report, a summary of responses and whether
 * there is billable usage. The keys share one root, so a single invalidation reaches all three
 * whatever their parameters.
 */
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createEntityQuery } from "@/foundation/query/resource";
import { platformDashboardApi } from "./platform-dashboard.instance";
import type { ResponseSummary, UsageReport, UsageReportParams, UsageSummaryParams } from "./platform-dashboard.types";

const ROOT = "platform-dashboard-api";
/**
 * Figures up to a minute old are reused, and returning to the window doesn't fetch them again.
 */
const freshness = { staleTime: MS_PER_MINUTE, refetchOnWindowFocus: false };

export const usageReportQuery = createEntityQuery<UsageReport, UsageReportParams>({
  getKey: (params) => [ROOT, "report", params],
  fetch: (params) => unwrap(platformDashboardApi().get(params)),
  freshness,
});

export const usageSummaryQuery = createEntityQuery<ResponseSummary, UsageSummaryParams>({
  // The extra segment keeps a summary apart from a report with equal parameters.
  getKey: (params) => [ROOT, "report", "response-summary", params],
  fetch: (params) => unwrap(platformDashboardApi().getResponseSummary(params)),
  freshness,
});

/** Whether the organization has ever called an API. */
export const billableUsageQuery = createEntityQuery<{ has_billable_usage: boolean }, void>({
  getKey: () => [ROOT, "billable-usage"],
  // The answer is stale at once, so a component that mounts later asks again even if one is
  // cached.
  fetch: () => unwrap(platformDashboardApi().hasBillableUsage()),
  freshness: { staleTime: 0, refetchOnWindowFocus: false },
});

/** Counts again, after requests of the user's own. */
export const invalidateApiUsage = () => queryClient().invalidateQueries({ queryKey: [ROOT] });
