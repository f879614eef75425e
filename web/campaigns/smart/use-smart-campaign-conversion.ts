/*
 * Joins the conversion report of the last seven days and the sales tracking setting into one
 * state, so that components check a single status.
 */
import { useMemo } from "react";
import { campaignConversionQuery } from "@/services/reports/campaign-conversion.get";
import type { CampaignConversionCounts } from "@/services/reports/reports.types";
import { useSalesTracking } from "@/services/store-orders/use-sales-tracking";
import { campaignConversionQueries, campaignTotalsById } from "../data/campaign-conversion";
import { type ConversionWindow, useLastSevenDays } from "../data/use-last-seven-days";

export type SmartCampaignConversion =
  | { status: "pending" }
  | { status: "error" }
  | {
      status: "success";
      totalsByCampaignId: Record<string, CampaignConversionCounts>;
      conversionWindow: ConversionWindow;
      hasSalesTracking: boolean;
    };

export function useSmartCampaignConversion(): SmartCampaignConversion {
  const conversionWindow = useLastSevenDays();
  // Rebuilt only when the window changes, which keeps the query input stable between renders.
  const queries = useMemo(() => campaignConversionQueries(conversionWindow), [conversionWindow]);
  const { data, isError } = campaignConversionQuery.useQuery(queries, { staleTime: 0 });
  const { hasSalesTracking, isLoading } = useSalesTracking();
  // An error goes before the missing data, or a failed first request would look pending forever.
  if (isError) return { status: "error" };
  // Waits for the tracking setting as well, so the order count doesn't appear later than the other
  // figures.
  if (!data || isLoading) return { status: "pending" };
  const totalsByCampaignId = data[0] ? campaignTotalsById(data[0]) : {};
  return { status: "success", totalsByCampaignId, conversionWindow, hasSalesTracking };
}
