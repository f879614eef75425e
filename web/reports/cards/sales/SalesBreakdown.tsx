/*
 * Lists the sales figures of a report by date, with a second result beside the first when a
 * comparison is given. The row definitions read each record for the cells and the result's summary
 * for the totals, and the component passes both to the shared breakdown table.
 */
import { useMemo } from "react";
import type { SalesResult } from "@/services/reports/reports.types";
import type { ReportName } from "../../report-names";
import { BreakdownTableV2 } from "../breakdown/BreakdownTableV2";
import type { BreakdownRow } from "../breakdown/breakdown-rows";

export const getSalesRows = (currency: string): BreakdownRow<SalesResult>[] => [
  {
    label: "Total value",
    exportLabel: "total_value",
    getValue: ({ value }) => value,
    // Totals are taken from the summary, not added up from the records. A missing total counts as
    // 0.
    total: (_records, _row, { summary }) => summary.total ?? 0,
    units: "money",
    currency,
  },
  {
    label: "Total orders",
    exportLabel: "total_orders",
    getValue: ({ count }) => count,
    total: (_records, _row, { summary }) => summary.count ?? 0,
  },
  {
    label: "Avg. time to order",
    exportLabel: "avg_time_to_order_sec",
    // Without orders there is no average. Returning undefined keeps a record with a `count` of 0
    // from looking as if its orders came instantly.
    getValue: ({ count, average_time_to_order }) => (count ? average_time_to_order : undefined),
    total: (_records, _row, { summary }) => (summary.count ? summary.average_time_to_order : undefined),
    totalLabel: "Average",
    units: "duration",
    invertedTrend: true,
  },
];

interface SalesBreakdownProps {
  reportName: ReportName;
  data: SalesResult;
  compareData?: SalesResult;
}

export function SalesBreakdown({ reportName, data, compareData }: SalesBreakdownProps) {
  // Memoized so that the table gets the same array until a result changes. The current result goes
  // first and its currency is used for both.
  const results = useMemo(() => (compareData ? [data, compareData] : [data]), [data, compareData]);
  const currency = data.currencies.primary_currency;
  const rows = useMemo(() => getSalesRows(currency), [currency]);
  return <BreakdownTableV2 data={results} rows={rows} reportName={reportName} seriesColumnSize={180} />;
}
