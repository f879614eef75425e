/*
 * Compares how often visits end in a sale with an AI Agent chat, with a teammate's chat and
 * without a chat. One query supplies the totals chart, the cards beside it and the timeline. The
 * highlighted dataset is held here because the cards set it and the totals chart reads it.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { useState } from "react";
import { salesConversionQuery } from "@/services/reports/sales-conversion.get";
import { useHasSalesTracking } from "@/services/store-orders/use-sales-tracking";
import { ChartCard } from "../../cards/ChartCard";
import { NoDataEmptyState } from "../../cards/empty/NoDataEmptyState";
import { ReportBody } from "../../cards/ReportBody";
import { ReportRangeLimitNote } from "../../cards/ReportRangeLimitNote";
import {
  getSales,
  SALES_CONVERSION_DATASETS,
  type SalesConversionDataset,
} from "../../charts/sales-conversion-datasets";
import { useSalesConversionFilters } from "../../filters/report-filters-hooks";
import { useReportTimezone } from "../../filters/report-preferences";
import { buildRangeQueries } from "../../query/chat-report-queries";
import { ReportName } from "../../report-names";
import styles from "./SalesConversion.module.css";
import { SalesConversionCard } from "./SalesConversionCard";
import { SalesConversionTimelineChart, SalesConversionTotalsChart } from "./SalesConversionCharts";

const TOTALS_TITLE = "Conversion by visit type";

export function SalesConversionReport() {
  const [filters] = useSalesConversionFilters();
  const [timezone] = useReportTimezone();
  // The route's prefetch builds its request from the same filters and timezone. Both have to stay
  // alike for the prefetched result to be used here.
  const query = salesConversionQuery.useQuery(buildRangeQueries(filters, timezone), {
    placeholderData: keepPreviousData,
  });
  const [highlighted, setHighlighted] = useState<SalesConversionDataset>();
  // The hook runs on each render and just its result is tested, so the order of hooks stays fixed.
  const emptyVariant = useHasSalesTracking() ? "campaignSelling" : "salesPlatform";
  const { data: results = [], isFetching } = query;
  // Emptiness goes by sales, not visits: 500 visits without a sale still count as empty, and the
  // cards go on showing those visits. An empty list passes every(), so this is also true before
  // the first result.
  const isEmpty = results
    .flatMap(({ records }) => Object.values(records))
    .every((record) => SALES_CONVERSION_DATASETS.every((dataset) => getSales(dataset, record) === 0));

  return (
    <ReportBody queries={[query]}>
      <ChartCard
        title={TOTALS_TITLE}
        tooltip="See the impact of AI Agents and human agents on sales conversion when compared to sales without chats."
        subtitle={<ReportRangeLimitNote reportName={TOTALS_TITLE} constraint={useSalesConversionFilters.dateConfig} />}
        loading={isFetching}
        chart={
          <div className={styles.totals}>
            <div className={styles.totals__chart}>
              {isEmpty ? (
                <NoDataEmptyState variant={emptyVariant} reportName={ReportName.SalesConversion} />
              ) : (
                <SalesConversionTotalsChart {...{ results, highlighted }} />
              )}
            </div>
            <div className={styles.totals__cards}>
              {SALES_CONVERSION_DATASETS.map((dataset) => (
                <SalesConversionCard
                  key={dataset.id}
                  dataset={dataset}
                  summary={results[0]?.summary}
                  onHighlight={(isActive) => setHighlighted(isActive ? dataset : undefined)}
                />
              ))}
            </div>
          </div>
        }
      />
      <SalesConversionTimelineChart {...{ results, isFetching, isEmpty, emptyVariant }} />
    </ReportBody>
  );
}
