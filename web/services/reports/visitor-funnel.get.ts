/*
 * Defines the query for the visitor funnel, whose request can also choose steps.
 */
import { createReportCall } from "./create-report-call";
import { createReportQuery } from "./create-report-query";
import type { FunnelQuery, FunnelResult } from "./visitor-funnel.types";

export const visitorFunnelQuery = createReportQuery(
  "visitor-funnel",
  createReportCall<FunnelQuery, FunnelResult>("customers/visitor_funnel"),
);
