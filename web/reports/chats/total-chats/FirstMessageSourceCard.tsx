/*
 * Charts how customers started their chats, with one line per source. SOURCES lists the keys with
 * their texts, METRICS turns them into chart metrics, and the card hands those to TimeSeriesCard.
 * In the tooltip, a row with the record's total comes before the rows of the sources.
 */
import { formatNumber } from "@/foundation/format/numbers";
import type { FirstMessageSource, FirstMessageSourceResult } from "@/services/reports/reports.types";
import { TimeSeriesCard } from "../../cards/time-series/TimeSeriesCard";
import type { ChartMetric } from "../../cards/time-series/time-series.types";
import { ReportTooltipRow } from "../../charts/tooltips/ReportTooltip";
import { ReportName } from "../../report-names";

const SOURCES: [key: FirstMessageSource, label: string, description: string][] = [
  ["message_box", "Message box", "The customer typed a message of their own."],
  ["quick_reply", "Quick reply", "The customer chose one of the suggested replies."],
  ["campaign", "Campaign", "The customer responded to a campaign."],
  ["form", "Form", "The customer filled in a form."],
];

/**
 * Built once outside the component, so the card passes the same array on every render.
 */
const METRICS = SOURCES.map(
  ([key, label, description]): ChartMetric<FirstMessageSourceResult> => ({
    label,
    description,
    exportLabel: key,
    statsKey: key,
    // A source missing from a record counts as 0.
    getValue: (record) => record[key] ?? 0,
    // The total is read from the result's summary, not added up from the records, so the first two
    // arguments go unused.
    total: (_records, _row, { summary }) => summary[key] ?? 0,
  }),
);

export function FirstMessageSourceCard({
  data,
  isFetching,
}: {
  data: FirstMessageSourceResult[];
  isFetching: boolean;
}) {
  return (
    <TimeSeriesCard
      title="First message source"
      tooltip="Shows where in the chat widget customers started their chats."
      reportName={ReportName.TotalChats}
      results={data}
      isFetching={isFetching}
      metrics={METRICS}
      emptyVariant="chatBased"
      chart={{ forceLine: true }}
      breakdown={{ exportFilenamePrefix: "first_message_source", seriesColumnSize: 260 }}
      renderTooltipRows={({ record }, sourceRows) => (
        <>
          <ReportTooltipRow value={formatNumber(record.total)}>Total</ReportTooltipRow>
          {sourceRows}
        </>
      )}
    />
  );
}
