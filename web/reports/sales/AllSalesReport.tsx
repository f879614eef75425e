/*
 * Draws the body of the all-sales report from two requests, one for sales figures and one for
 * campaign conversion, both built from the same sales context. The sales result feeds the chart,
 * the optional grouped table and the top orders, while the campaign result feeds the list beside
 * those orders. The chart appears as soon as there is a sales result, but the cards below it also
 * need at least one order.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { campaignConversionQuery } from "@/services/reports/campaign-conversion.get";
import { totalSalesQuery } from "@/services/reports/total-sales.get";
import { ReportBody } from "../cards/ReportBody";
import { ResponsiveTilesGrid } from "../cards/sales/ResponsiveTilesGrid";
import { TopOrders } from "../cards/sales/TopOrders";
import { getCompareRange } from "../filters/date-ranges";
import { useTotalSalesFilters } from "../filters/report-filters-hooks";
import { ReportName } from "../report-names";
import { SalesChartCard } from "./SalesChartCard";
import { SalesGroupsCard } from "./SalesGroupsCard";
import { buildSalesQueries, buildTopCampaignsQueries } from "./sales-queries";
import { TopSellingCampaigns } from "./TopSellingCampaigns";
import { useSalesContext } from "./use-sales-context";

export function AllSalesReport() {
  const context = useSalesContext(useTotalSalesFilters);
  const sales = totalSalesQuery.useQuery(buildSalesQueries(context), context.filters, {
    placeholderData: keepPreviousData,
  });
  const campaigns = campaignConversionQuery.useQuery(buildTopCampaignsQueries(context), {
    placeholderData: keepPreviousData,
  });
  // The filters come out of the same object as the figures. After a filter change keepPreviousData
  // leaves the old result on screen, and reading the current filters instead could label those old
  // figures with the new grouping or comparison. Before the first result the defaults leave all
  // three names undefined, so no card is drawn.
  const { responses: [data, compareData] = [], associatedData: usedFilters } = sales.data ?? {};
  const groupBy = usedFilters?.groupBy?.value;

  return (
    <ReportBody queries={[sales]} secondaryQueries={[campaigns]}>
      {data && usedFilters && (
        <SalesChartCard
          title="Sales after chats"
          tooltip="Orders placed during or after a chat with a teammate or an AI Agent. Trends compare them with the period before."
          reportName={ReportName.EarnedSales}
          isComparing={Boolean(getCompareRange(usedFilters))}
          isFetching={sales.isFetching}
          {...{ data, compareData }}
        />
      )}
      {data && data.summary.count > 0 && (
        <>
          {groupBy && <SalesGroupsCard result={data} groupBy={groupBy} />}
          <ResponsiveTilesGrid>
            <TopOrders result={data} />
            <TopSellingCampaigns results={campaigns.data} />
          </ResponsiveTilesGrid>
        </>
      )}
    </ReportBody>
  );
}
