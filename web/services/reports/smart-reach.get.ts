import type { CampaignUseCase } from "../configuration/greetings/greetings.types";
import { createReportCall } from "./create-report-call";
import { createReportQuery } from "./create-report-query";
import type { ReportQuery, ReportResult } from "./reports.types";

export type SmartReachResult = ReportResult<Partial<Record<CampaignUseCase, number>>>;

/** How many customers a campaign of each use case could have reached. */
export const smartReachQuery = createReportQuery(
  "smart-reach",
  createReportCall<ReportQuery, SmartReachResult>("campaigns/smart_reach"),
);
