/*
 * Shows the total of cases beside its chats and tickets, above a chart of both over time. The
 * figures come ready in the props, while the chart turns the daily records into one line per
 * series. Chats and tickets are written to the markup twice, as blocks and as strip rows, so a
 * change to one layout usually needs the same in the other.
 */
import { useMemo } from "react";
import { formatNumber } from "@/foundation/format/numbers";
import { NoDataEmptyState } from "../../cards/empty/NoDataEmptyState";
import { getRoleColor } from "../../charts/chart-colors";
import { LineChart } from "../../charts/LineChart";
import { SeriesColorSquare } from "../../charts/legend/SeriesColorSquare";
import { formatRecordDate } from "../../charts/record-dates";
import { ReportTooltip, ReportTooltipRow } from "../../charts/tooltips/ReportTooltip";
import { ReportName } from "../../report-names";
import type { TotalCasesTileProps } from "../catalogue/tile.types";
import { BreakdownItem } from "./BreakdownItem";
import { OverviewMetric } from "./OverviewMetric";
import styles from "./OverviewTotalCasesTile.module.css";
import { TileLink, WidgetBox } from "./WidgetBox";

/**
 * The order counts: lines and `COLORS` are both built from this list and are matched by position.
 * The tooltip shows it reversed, with chats first.
 */
const SERIES = [
  { field: "tickets", label: "Tickets" },
  { field: "chats", label: "Chats" },
] as const;
const COLORS = SERIES.map(({ label }) => getRoleColor(label));
/**
 * Leaves space above the highest point: a peak of 10 gives 11.5, rounded up to an axis maximum of
 * 12.
 */
const HEADROOM = 1.15;
const DATE_LABELS = { small: 4, medium: 7, large: 7 };

function CasesChart({ records }: Pick<TotalCasesTileProps, "records">) {
  const { dates, lines } = useMemo(() => {
    // Keys are sorted as text, which is chronological as long as the dates are written year first
    // with padded parts.
    const sorted = Object.keys(records).sort();
    // A date that lacks a field counts as 0, so both lines have a point for each date and stay
    // aligned with `dates`.
    const toLine = ({ field, label }: (typeof SERIES)[number]) => ({
      id: label,
      data: sorted.map((date) => ({ x: formatRecordDate(date, "day"), y: records[date]?.[field] ?? 0 })),
    });
    return { dates: sorted, lines: SERIES.map(toLine) };
  }, [records]);

  // `recordIndex` is a position in `dates`, which is why the points must keep that order. The
  // count is read from `records` again.
  function renderTooltip({ recordIndex }: { recordIndex: number }) {
    const date = dates[recordIndex] ?? "";
    return (
      <ReportTooltip header={formatRecordDate(date, "day", { withYear: true })} minWidth="180px">
        {SERIES.toReversed().map(({ field, label }) => (
          <ReportTooltipRow key={field} color={getRoleColor(label)} value={formatNumber(records[date]?.[field] ?? 0)}>
            {label}
          </ReportTooltipRow>
        ))}
      </ReportTooltip>
    );
  }
  // The key joins the first date, the last date and the number of dates, so a changed range mounts
  // a new chart, while new values for the same dates update the current one. Points are switched
  // on for a single date, since one point makes no line.
  return (
    <LineChart
      key={[dates[0], dates.at(-1), dates.length].join()}
      ariaLabel="Total cases over time"
      data={lines}
      colors={COLORS}
      height="100%"
      defaultMargin={{ left: 36, right: 24 }}
      maxValue={Math.ceil(Math.max(0, ...lines.flatMap(({ data }) => data.map(({ y }) => y))) * HEADROOM)}
      maxBottomAxisValues={DATE_LABELS}
      defaultAxisCount={4}
      enableLinePoints={dates.length <= 1}
      enableArea
      areaFillStyle="gradient"
      curve="monotoneX"
      tooltipRenderer={renderTooltip}
    />
  );
}

/** Chats and tickets, together and apart. A narrow tile lists the two as rows instead of blocks. */
export function OverviewTotalCasesTile({ total, chats, tickets, records }: TotalCasesTileProps) {
  // The box itself gets no report link; the blocks and rows each carry their own. `reportLink` and
  // `reportName` are split off for the link, and the rest goes to the figure. A total of 0 or NaN
  // fails the `> 0` test and gives the empty state instead of a chart.
  return (
    <WidgetBox className={styles.tile}>
      <div className={styles.header}>
        <TileLink reportLink={total.reportLink} reportName={total.reportName} className={styles.block}>
          <OverviewMetric {...total} />
        </TileLink>
        <div className={styles.parts}>
          {[chats, tickets].map(({ reportLink, reportName, ...figures }) => (
            <TileLink key={figures.title} {...{ reportLink, reportName }} className={styles.block}>
              <OverviewMetric {...figures} titleLeft={<SeriesColorSquare color={getRoleColor(figures.title)} />} />
            </TileLink>
          ))}
        </div>
      </div>
      <div className={styles.strip}>
        {[chats, tickets].map(({ reportLink, reportName, ...figures }) => (
          <TileLink key={figures.title} {...{ reportLink, reportName }} className={styles.strip__row}>
            <BreakdownItem {...figures} value={figures.currentPeriodValue} />
          </TileLink>
        ))}
      </div>
      {total.currentPeriodValue > 0 ? (
        <div className={styles.chart}>
          <div className={styles.chart__area}>
            <CasesChart records={records} />
          </div>
        </div>
      ) : (
        <NoDataEmptyState variant="totalCases" reportName={ReportName.TotalCases} />
      )}
    </WidgetBox>
  );
}
