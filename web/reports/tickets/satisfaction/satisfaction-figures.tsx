/*
 * Supplies the satisfaction report with its data, its three chart metrics and its table per team
 * and per teammate. Chart and table both read records with a good, a neutral and a bad count. The
 * table completes each record with zeros first, so its columns can add and divide without checking
 * for gaps. The share of good ratings isn't part of the figures: the table works it out from a row
 * whenever it sorts or draws one.
 */
import { SortDirection } from "@/design-system/table/table.types";
import { formatPercentage } from "@/foundation/format/format-percentage";
import { ThumbDown } from "@/icons/lib/ThumbDown";
import { ThumbUp } from "@/icons/lib/ThumbUp";
import { TicketReportsApi } from "@/services/reports/ticket-reports.get";
import type { AssigneeResult, TicketRatings, TicketSatisfactionResult } from "@/services/reports/ticket-reports.types";
import { sumTotal } from "../../cards/breakdown/breakdown-rows";
import { countColumn, figureColumn, NO_VALUE } from "../../cards/table/figure-columns";
import type { ChartMetric } from "../../cards/time-series/time-series.types";
import { getRoleColor } from "../../charts/chart-colors";
import { RatingHeader } from "../../charts/legend/RatingsLegend";
import { ReportName } from "../../report-names";
import type { AssigneeTable } from "../tables/AssigneeCards";
import { readWithDefaults } from "../tables/assignee-rows";
import { createSplitReportData } from "../ticket-report-data";

export const satisfactionData = createSplitReportData(TicketReportsApi.satisfaction);

const LABELS = { good: "Rated good", neutral: "Rated neutral", bad: "Rated bad" };

/**
 * `as const` keeps the three names literal, so each can index both `LABELS` and the record.
 */
export const RATING_METRICS = (["good", "neutral", "bad"] as const).map(
  (type): ChartMetric<TicketSatisfactionResult> => ({
    label: LABELS[type],
    exportLabel: `rated_${type}`,
    color: getRoleColor(LABELS[type]),
    statsKey: type,
    invertedTrend: type === "bad",
    getValue: (record) => record[type],
    total: sumTotal,
  }),
);

/** The share of good ratings; there is none without ratings. */
function getSatisfaction({ good, neutral, bad }: TicketRatings): number | undefined {
  // With 2 good and 1 bad rating the share is 2 / 3. Without the check, a row without ratings
  // would give 0 / 0, which is NaN.
  const total = good + neutral + bad;
  return total > 0 ? good / total : undefined;
}

export const SATISFACTION_TABLE: AssigneeTable<AssigneeResult<TicketRatings>[], TicketRatings> = {
  reportName: ReportName.TicketsSatisfaction,
  getFigures: readWithDefaults({ good: 0, neutral: 0, bad: 0 }),
  initialSort: { key: "total", direction: SortDirection.Descending },
  getColumns: (kind) => [
    {
      ...figureColumn("total", "Satisfaction", 150),
      // A row without ratings ranks below a real 0%, so it comes last in the initial descending
      // order.
      sortValue: (row) => getSatisfaction(row) ?? Number.NEGATIVE_INFINITY,
      renderCell: (row) => formatPercentage(getSatisfaction(row), NO_VALUE),
    },
    countColumn("good", <RatingHeader title={LABELS.good} icon={ThumbUp} />, 160, ({ good }) => good),
    countColumn("neutral", LABELS.neutral, 150, ({ neutral }) => neutral),
    countColumn(
      "bad",
      <RatingHeader title={LABELS.bad} icon={ThumbDown} />,
      kind === "team" ? 150 : 160,
      ({ bad }) => bad,
    ),
  ],
};
