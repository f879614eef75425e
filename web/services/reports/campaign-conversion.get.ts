import { queryClient } from "@/foundation/query/query-client.instance";
import { createReportCall } from "./create-report-call";
import { createReportQuery } from "./create-report-query";
import type { CampaignConversionResult, ReportQuery } from "./reports.types";
import { REPORTS_API } from "./reports-api.constants";

const NAME = "campaign-conversion";

/** Campaign impressions and conversions, one response per request. */
export const campaignConversionQuery = createReportQuery(
  NAME,
  createReportCall<ReportQuery, CampaignConversionResult>("campaigns/campaigns_conversion"),
);

/** Marks the figures stale without refetching them now. */
export const invalidateCampaignConversion = (): Promise<void> =>
  queryClient().invalidateQueries({ queryKey: [REPORTS_API, NAME], refetchType: "none" });
