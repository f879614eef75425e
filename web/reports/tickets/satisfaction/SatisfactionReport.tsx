/*
 * Shows how customers rate tickets, as stacked ratings by date and as assignee tables from the
 * same split data. The legend's figures are summed here from the chart's own records.
 */
import { sumBy } from "es-toolkit";
import { sumTotal } from "../../cards/breakdown/breakdown-rows";
import { ReportBody } from "../../cards/ReportBody";
import { RatingsLegend } from "../../charts/legend/RatingsLegend";
import { useTicketsSatisfactionFilters } from "../../filters/report-filters-hooks";
import { ReportName } from "../../report-names";
import { TicketChartCard } from "../TicketChartCard";
import { AssigneeCards } from "../tables/AssigneeCards";
import { RATING_METRICS, SATISFACTION_TABLE, satisfactionData } from "./satisfaction-figures";

export function SatisfactionReport() {
  const [filters] = useTicketsSatisfactionFilters();
  const { queries, byDate, ...tables } = satisfactionData.useData(filters);
  // Only the first result is summed. Until it arrives the list is empty, and the good ratings add
  // up to 0.
  const records = Object.values(byDate?.[0]?.records ?? {});
  // The legend is built from the chart's metrics, so both list the same ratings in the same order.
  const ratings = RATING_METRICS.map((metric) => ({ title: metric.label, value: sumTotal(records, metric) }));
  return (
    <ReportBody queries={queries}>
      <TicketChartCard
        title="Tickets satisfaction"
        tooltip="This report shows you how your customers rate your ticket responses."
        reportName={ReportName.TicketsSatisfaction}
        results={byDate}
        isFetching={tables.isFetching}
        metrics={RATING_METRICS}
        stacked
        tooltipMetrics="hovered-bar"
        legend={<RatingsLegend ratings={ratings} good={sumBy(records, ({ good }) => good)} />}
      />
      <AssigneeCards table={SATISFACTION_TABLE} {...tables} />
    </ReportBody>
  );
}
