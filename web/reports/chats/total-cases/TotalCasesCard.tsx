/*
 * Shows cases, chats and tickets as tabs above a single chart. The parent owns the selection:
 * selectedMetric decides the charted metric, its title, its target and the tooltip's colour, and
 * choosing a tab reports back through onSelectMetric. The breakdown keeps all the case metrics
 * whichever tab is selected.
 */
import { useMemo } from "react";
import type { TotalCasesResult } from "@/services/reports/chat-reports.types";
import { MetricTabs } from "../../cards/MetricTabs";
import { SubMetric } from "../../cards/metrics/SubMetric";
import { TimeSeriesCard } from "../../cards/time-series/TimeSeriesCard";
import { isHourly } from "../../charts/record-dates";
import { useVisibleReportLink } from "../../links/use-report-link-builder";
import { ReportName } from "../../report-names";
import { CASE_METRICS, type CaseMetricKey, type CaseTotals } from "./case-figures";
import { TotalCasesTooltipBody } from "./TotalCasesTooltipBody";

/**
 * Follows CASE_METRICS as a whole, so a metric added there gets a breakdown row by itself, while
 * its tab has to be added to the list below.
 */
const ROWS = Object.values(CASE_METRICS);

interface TotalCasesCardProps {
  data: TotalCasesResult[];
  totals: CaseTotals;
  deltas: CaseTotals;
  selectedMetric: CaseMetricKey;
  onSelectMetric: (metric: CaseMetricKey) => void;
  isLoading: boolean;
}

export function TotalCasesCard({
  data,
  totals,
  deltas,
  selectedMetric,
  onSelectMetric,
  isLoading,
}: TotalCasesCardProps) {
  const metric = CASE_METRICS[selectedMetric];
  // A plain [metric] would be a new array on each render; this one stays the same until another
  // tab is chosen.
  const metrics = useMemo(() => [metric], [metric]);
  // Without a result the distribution falls back to "day", so the check still has a value. For
  // hourly data the tooltip body gets no bucket and the chart is told that there are no links.
  const hasLinks = !isHourly(data[0]?.request.distribution ?? "day");
  const chatsLink = useVisibleReportLink(ReportName.TotalChats);
  const ticketsLink = useVisibleReportLink(ReportName.NewTickets);
  // The cases tab passes no target and so has no link. The other two lose theirs as well when
  // useVisibleReportLink returns nothing.
  const toTab = (key: CaseMetricKey, to?: string, label = "") => ({
    key,
    content: <SubMetric label={CASE_METRICS[key].label} value={totals[key]} difference={deltas[key]} />,
    link: to ? { to, label } : undefined,
  });
  const tabs = [
    toTab("cases"),
    toTab("chats", chatsLink, "Open the total chats report"),
    toTab("tickets", ticketsLink, "Open the new tickets report"),
  ];

  return (
    <TimeSeriesCard<TotalCasesResult>
      title="Total cases"
      tooltip="A case is a chat or a ticket. The changes compare with the period of the same length before."
      reportName={ReportName.TotalCases}
      results={data}
      isFetching={isLoading}
      metrics={metrics}
      target={metric.target}
      isEmpty={data.every(({ total }) => total === 0)}
      emptyVariant="totalCases"
      headerMargin={false}
      legend={false}
      aboveChart={<MetricTabs tabs={tabs} selected={selectedMetric} onSelect={onSelectMetric} />}
      chart={{ title: metric.title, forceLine: true, hasTooltipLinks: hasLinks }}
      breakdown={{ rows: ROWS }}
      renderTooltipRows={({ record, result: { request }, at }, _rows, anomaly) => (
        <TotalCasesTooltipBody
          {...{ record, anomaly }}
          color={metric.color}
          anomalyMetric={selectedMetric}
          bucket={hasLinks ? { request, at } : undefined}
        />
      )}
    />
  );
}
