/*
 * Draws the campaign conversion page from one query, which covers the current range and, if there
 * is one, the comparison range. The filters, timezone and currency go into the query's requests.
 * Its results are added up by date for the chart card, while the breakdown card gets them as they
 * came. Both count the interaction types of the loaded results.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { useMemo } from "react";
import { campaignConversionQuery } from "@/services/reports/campaign-conversion.get";
import { useHasSalesTracking } from "@/services/store-orders/use-sales-tracking";
import { MetricCardsSkeleton } from "../../cards/metrics/SubMetric";
import { ReportBody } from "../../cards/ReportBody";
import { ReportSkeletonLoader } from "../../cards/ReportGrid";
import { useCampaignConversionFilters } from "../../filters/report-filters-hooks";
import { usePrimaryCurrency, useReportTimezone } from "../../filters/report-preferences";
import { CampaignBreakdownCard } from "./CampaignBreakdownCard";
import { CampaignChartCard } from "./CampaignChartCard";
import { buildCampaignConversionQueries, campaignConversionByDate, getChosenTypes } from "./campaign-figures";

export function CampaignConversionReport() {
  const [filters] = useCampaignConversionFilters();
  const [timezone] = useReportTimezone();
  const { primaryCurrency } = usePrimaryCurrency();
  const showSales = useHasSalesTracking();
  const query = campaignConversionQuery.useQuery(buildCampaignConversionQueries(filters, timezone, primaryCurrency), {
    placeholderData: keepPreviousData,
  });
  const { data: results, isFetching } = query;
  // The types that the figures on screen were counted for; the URL is ahead of them while new ones load.
  const types = useMemo(() => getChosenTypes(results?.[0]?.request.filters.interactions?.values), [results]);
  // One series for each result and in the same order, or an empty list before anything has loaded.
  const series = useMemo(() => results?.map((one) => campaignConversionByDate(one, types)) ?? [], [results, types]);
  // The loaded currency goes first, so that amounts kept on screen during a refetch aren't
  // labelled with the newly chosen one.
  const currency = results?.[0]?.currency ?? primaryCurrency;

  // Pending holds only until the first data. After that a filter change keeps the old figures as
  // placeholder and just sets isFetching.
  if (query.isPending) {
    return <ReportSkeletonLoader figures={<MetricCardsSkeleton widths={showSales ? [1, 2, 1] : [1, 2]} />} />;
  }
  return (
    <ReportBody queries={[query]}>
      <CampaignChartCard results={series} {...{ currency, showSales, isFetching }} />
      <CampaignBreakdownCard {...{ results, types, currency, showSales }} />
    </ReportBody>
  );
}
