import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { createReportCall } from "./create-report-call";
import type { MetricsBreakdownRequest, MetricsBreakdownResult } from "./metrics-breakdown.types";
import { REPORT_FRESHNESS, REPORTS_API } from "./reports-api.constants";

const getBreakdown = createReportCall<MetricsBreakdownRequest, MetricsBreakdownResult>("data/metrics_breakdown");

/** The key figures of the latest days, weeks or months, with the request: old figures stay on screen while new ones load. */
export const metricsBreakdownQuery = createEntityQuery<
  MetricsBreakdownResult & MetricsBreakdownRequest,
  MetricsBreakdownRequest
>({
  getKey: (request) => [REPORTS_API, "metrics-breakdown", request],
  fetch: async (request) => ({ ...(await unwrap(getBreakdown(request))), ...request }),
  freshness: REPORT_FRESHNESS,
});
