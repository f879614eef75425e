import { singleton } from "@/foundation/config/singleton";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createEntityQuery } from "@/foundation/query/resource";
import { createReportClient } from "./create-report-client";
import { readReports } from "./create-report-query";
import type { CampaignConversionResult, ReportQuery } from "./reports.types";
import { REPORTS_API } from "./reports-api.constants";

const KEY = [REPORTS_API, "campaign-conversion"];

const campaignConversionClient = singleton(() =>
  createReportClient<ReportQuery, CampaignConversionResult>("campaigns/campaigns_conversion"),
);

/** Campaign impressions and conversions, one response per request. */
export const campaignConversionQuery = createEntityQuery<CampaignConversionResult[], ReportQuery[]>({
  getKey: (requests) => [...KEY, requests],
  fetch: (requests) => readReports(requests, (request) => campaignConversionClient().get(request)),
});

/** Marks the figures stale without refetching them now. */
export const invalidateCampaignConversion = (): Promise<void> =>
  queryClient().invalidateQueries({ queryKey: KEY, refetchType: "none" });
