/*
 * Defines the AI Agent sales page: its report body and the route that prefetches the body's data.
 * Both sides build their request with the same function from a context of filters, so the body can
 * pick up what the prefetch stored in the query cache. The body hands the current and the
 * comparison result to the shared sales chart and the current one to the list of top orders.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { queryClient } from "@/foundation/query/query-client.instance";
import { aiAgentSalesQuery } from "@/services/reports/ai-agent-sales.get";
import { ReportBody } from "../cards/ReportBody";
import { ReportCurrencySelect } from "../cards/sales/ReportCurrencySelect";
import { TopOrders } from "../cards/sales/TopOrders";
import { getCompareRange } from "../filters/date-ranges";
import { SaleTimingWithAllFilter } from "../filters/definitions/choice-filters";
import { useAiAgentSalesFilters } from "../filters/report-filters-hooks";
import { createReportRoute } from "../frame/create-report-route";
import { ReportName } from "../report-names";
import { SalesChartCard } from "./SalesChartCard";
import { buildAiAgentSalesQueries } from "./sales-queries";
import { useSalesContext } from "./use-sales-context";

function AiAgentSalesReport() {
  // The route gets this same hook as useFilters. With a different one here, the body could ask for
  // other data than was prefetched.
  const context = useSalesContext(useAiAgentSalesFilters);
  const query = aiAgentSalesQuery.useQuery(buildAiAgentSalesQueries(context), context.filters, {
    placeholderData: keepPreviousData,
  });
  const [data, compareData] = query.data?.responses ?? [];
  // A truthy data already implies query.data, but TypeScript can't conclude that from the
  // destructured value, and associatedData is read from it below. The AiAgentSales name makes the
  // chart card use the AI targets.
  return (
    <ReportBody queries={[query]}>
      {data && query.data && (
        <>
          <SalesChartCard
            title="Sales after AI Agent chats"
            tooltip="Orders placed during or after a chat that an AI Agent took part in. Trends compare them with the period before."
            reportName={ReportName.AiAgentSales}
            isComparing={Boolean(getCompareRange(query.data.associatedData))}
            isFetching={query.isFetching}
            {...{ data, compareData }}
          />
          <TopOrders result={data} />
        </>
      )}
    </ReportBody>
  );
}

const route = createReportRoute({
  name: ReportName.AiAgentSales,
  title: "AI Agent sales",
  description: "See what your AI Agents sell.",
  useFilters: useAiAgentSalesFilters,
  errorKind: "sales",
  availableFilters: [SaleTimingWithAllFilter],
  staticFiltersRight: <ReportCurrencySelect reportName={ReportName.AiAgentSales} />,
  dateCompareEnabled: true,
  prefetch: (context) =>
    queryClient().prefetchQuery(aiAgentSalesQuery.getOptions(buildAiAgentSalesQueries(context), context.filters)),
  Body: AiAgentSalesReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
