/*
 * Defines the all-sales page by joining its filters, header controls and prefetching to the report
 * body. The prefetch starts the same two requests that the body makes, with the same builders, so
 * that the body finds them in the query cache.
 */
import { GroupFilter } from "@/design-system/group-filter/GroupFilter";
import { TeammateFilter } from "@/design-system/teammate-filter/TeammateFilter";
import { queryClient } from "@/foundation/query/query-client.instance";
import { campaignConversionQuery } from "@/services/reports/campaign-conversion.get";
import { totalSalesQuery } from "@/services/reports/total-sales.get";
import { ReportCurrencySelect } from "../cards/sales/ReportCurrencySelect";
import { SaleTimingFilter } from "../filters/definitions/choice-filters";
import { useTotalSalesFilters } from "../filters/report-filters-hooks";
import { createReportRoute } from "../frame/create-report-route";
import { ReportName } from "../report-names";
import { AllSalesReport } from "./AllSalesReport";
import { SalesGroupingSelect } from "./SalesGroupingSelect";
import { buildSalesQueries, buildTopCampaignsQueries } from "./sales-queries";

const route = createReportRoute({
  name: ReportName.EarnedSales,
  title: "All sales",
  description: "See the orders that followed your chats.",
  useFilters: useTotalSalesFilters,
  errorKind: "sales",
  availableFilters: [TeammateFilter, GroupFilter, SaleTimingFilter],
  distributionSwitch: "daily-hourly-switched",
  staticFiltersRight: (
    <>
      <ReportCurrencySelect reportName={ReportName.EarnedSales} />
      <SalesGroupingSelect />
    </>
  ),
  dateCompareEnabled: true,
  // Both promises are dropped with void, so this returns at once and neither request waits for the
  // other. A change to the arguments here has to be made in AllSalesReport too, or the data is
  // fetched under one key and looked up under another.
  prefetch(context) {
    void queryClient().prefetchQuery(totalSalesQuery.getOptions(buildSalesQueries(context), context.filters));
    void campaignConversionQuery.prefetch(buildTopCampaignsQueries(context));
  },
  Body: AllSalesReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
