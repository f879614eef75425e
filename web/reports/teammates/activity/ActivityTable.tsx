/*
 * Lays out one row per teammate and one column per day beside a pinned column of names. A single
 * day gets a wide timeline with hour labels in its header, while several days get narrow columns
 * with the two totals each. Both kinds of column read the row's `breakdown` under the day's key.
 */
import { useMemo } from "react";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { usePinnedColumn } from "@/design-system/table/use-pinned-column";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { formatReportDate, ReportDateFormat } from "../../report-dates";
import styles from "./Activity.module.css";
import { StatusTotals } from "./AvailabilityStatus";
import type { ActivityDay, ActivityRow } from "./activity-days";
import { DayTimeline, HourLabels } from "./DayTimeline";

const TEAMMATE_COLUMN: TableColumn<ActivityRow> = {
  key: "teammate",
  header: "Teammate",
  size: 300,
  renderCell: (row) => (
    <div className={styles.teammate}>
      <Avatar size="sm" type={row.avatar ? "image" : "text"} src={row.avatar} text={row.name} />
      <div>
        <Text as="div" bold>
          <OverflowTooltipText text={row.name} />
        </Text>
        <StatusTotals totals={row} />
      </div>
    </div>
  ),
};

/**
 * The header and the cells get the same `day` and `timezone`, so that hour labels and bars share
 * one scale. A teammate without an entry for the day gets an empty timeline.
 */
const toTimelineColumn = (day: ActivityDay, timezone: string): TableColumn<ActivityRow> => ({
  key: day.key,
  header: <HourLabels {...{ day, timezone }} />,
  size: 396,
  fullWidth: true,
  renderCell: ({ breakdown }) => <DayTimeline activity={breakdown[day.key]?.activity ?? []} {...{ day, timezone }} />,
});

/**
 * The date is formatted in the report's timezone, because the start of a day there can fall on the
 * neighbouring date elsewhere.
 */
const toDayColumn = ({ key, start }: ActivityDay, timezone: string): TableColumn<ActivityRow> => ({
  key,
  header: formatReportDate(start, ReportDateFormat.DayMonthYear, timezone),
  size: 134,
  renderCell({ breakdown }) {
    // A dash marks a day without an entry and so differs from a day whose totals are zero.
    const totals = breakdown[key];
    return totals ? <StatusTotals stacked totals={totals} /> : <span className={styles.none}>-</span>;
  },
});

const getRowId = ({ id }: ActivityRow) => id;

export function ActivityTable({
  rows,
  days,
  timezone,
}: {
  rows: ActivityRow[];
  days: ActivityDay[];
  timezone: string;
}) {
  // Names the `key` of `TEAMMATE_COLUMN`, so the two have to change together.
  const pinnedColumns = usePinnedColumn("teammate");
  const isOneDay = days.length === 1;
  const isNarrow = useMediaQuery("(width < 1240px)");
  // One day gives two columns and seven days give eight. The headers and cells close over the
  // timezone, so it has to be among the dependencies. The narrow layout copies the teammate column
  // instead of changing the shared constant.
  const columns = useMemo(
    () => [
      isNarrow ? { ...TEAMMATE_COLUMN, size: 224 } : TEAMMATE_COLUMN,
      ...days.map((day) => (isOneDay ? toTimelineColumn : toDayColumn)(day, timezone)),
    ],
    [days, isOneDay, isNarrow, timezone],
  );
  return (
    <Table
      {...{ columns, getRowId, pinnedColumns }}
      data={rows}
      size="large"
      stripped={isOneDay ? undefined : "columns"}
    />
  );
}
