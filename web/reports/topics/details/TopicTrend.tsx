/*
 * Draws a topic's chats per day as a small area chart in a collapsible card. The record of counts
 * by date becomes a single series, and the number of dates decides whether the chart has points
 * and reacts to the pointer.
 */
import { useMemo } from "react";
import { DetailsCard } from "@/design-system/details-card/DetailsCard";
import { formatNumber, plural } from "@/foundation/format/numbers";
import { LineChart } from "../../charts/LineChart";
import { ReportTooltip, ReportTooltipRow } from "../../charts/tooltips/ReportTooltip";
import { formatReportDate, ReportDateFormat } from "../../report-dates";
import styles from "./TopicDetails.module.css";

/** More points than this would touch in the narrow panel. */
const MAX_POINTS = 31;
/**
 * The panel is narrow, so the size of the screen makes no difference to the number of dates on the
 * axis.
 */
const LABEL_COUNTS = { small: 4, medium: 4, large: 4 };

const formatDay = (date: string) => formatReportDate(date, ReportDateFormat.DayMonth);

function renderTooltip({ x, y, color }: { x: string; y: number; color: string }) {
  return (
    <ReportTooltip header={formatReportDate(x, ReportDateFormat.DayMonthYear)} minWidth="140px">
      <ReportTooltipRow color={color} value={formatNumber(y)}>
        {plural(y, "chat", "chats")}
      </ReportTooltipRow>
    </ReportTooltip>
  );
}

export function TopicTrend({ counts }: { counts: Record<string, number> }) {
  // Points follow the key order of `counts`, as nothing sorts them here. The memo keeps the same
  // array until `counts` itself is replaced, so other renders don't hand the chart new data.
  const data = useMemo(() => [{ id: "trend", data: Object.entries(counts).map(([x, y]) => ({ x, y })) }], [counts]);
  // 31 dates still get points; from 32 on, both the points and the interaction are switched off.
  const hasPoints = Object.keys(counts).length <= MAX_POINTS;
  return (
    <DetailsCard defaultOpen label="Trend">
      <div className={styles.trend}>
        <LineChart
          ariaLabel="Chats per day"
          data={data}
          height={210}
          minValue={0}
          defaultAxisCount={4}
          maxBottomAxisValues={LABEL_COUNTS}
          formatBottomAxis={formatDay}
          formatLeftAxis={formatNumber}
          curve="monotoneX"
          enableArea
          enableLinePoints={hasPoints}
          isInteractive={hasPoints}
          tooltipRenderer={renderTooltip}
        />
      </div>
    </DetailsCard>
  );
}
