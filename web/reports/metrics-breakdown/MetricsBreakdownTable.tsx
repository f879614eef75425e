/*
 * Turns prepared rows and period keys into a table with one label column and one column for each
 * period. The figures were formatted when the rows were built, so a cell looks its text up by
 * period key and wraps it in a link if the row's metric has a report. A label's link names no
 * dates, while a figure's link is narrowed to the days its period has counted so far.
 */
import { Link } from "react-router";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { useReportTimezone } from "../filters/report-preferences";
import { useReportLinkBuilder } from "../links/use-report-link-builder";
import styles from "./MetricsBreakdown.module.css";
import {
  formatBreakdownPeriodLabel,
  getCountedRange,
  getRowReportLink,
  type MetricsBreakdownRow,
  type MetricsBreakdownTableData,
} from "./metrics-breakdown-table";

/**
 * Keyed by period, because a week's header can hold two full dates, as in "29 Dec 2025 – 4 Jan
 * 2026", while a month's is as short as "Mar 2025".
 */
const COLUMN_WIDTHS = { day: 116, week: 184, month: 104 };
const PINNED = ["label"];

function MetricsBreakdownRowLabel({ row: { labelType, label }, link }: { row: MetricsBreakdownRow; link?: string }) {
  if (labelType === "header") return <Text bold>{label}</Text>;
  if (labelType === "subheader") {
    return (
      <Text size="sm" bold className={styles.subheader}>
        {label}
      </Text>
    );
  }
  return (
    <Text as="div" className={styles.label}>
      <OverflowTooltipText text={label}>
        {link && (
          <Link to={link} className={styles.link}>
            {label}
          </Link>
        )}
      </OverflowTooltipText>
    </Text>
  );
}

export function MetricsBreakdownTable({ period, periodKeys, rows }: MetricsBreakdownTableData) {
  const buildLink = useReportLinkBuilder();
  const [timezone] = useReportTimezone();
  // Taken in the report timezone rather than the browser's, since this day decides where a period
  // that is still running ends.
  const today = Temporal.Now.plainDateISO(timezone);
  // On a phone one column of figures must fit beside the pinned labels, and a week's is too wide for that.
  const isNarrow = useMediaQuery("(width <= 600px)");
  const labelColumn: TableColumn<MetricsBreakdownRow> = {
    key: "label",
    header: "Metric",
    size: isNarrow ? 156 : 192,
    renderCell: (row) => <MetricsBreakdownRowLabel row={row} link={buildLink(getRowReportLink(row))} />,
  };
  const periodColumns = periodKeys.map((key): TableColumn<MetricsBreakdownRow> => {
    const range = getCountedRange(key, period, today);
    return {
      key,
      header: formatBreakdownPeriodLabel(key, period),
      size: COLUMN_WIDTHS[period],
      rightAlignHeader: true,
      renderCell(row) {
        const link = buildLink(getRowReportLink(row, range));
        // Headers and subheaders carry no values, so their cells stay blank under each period.
        const value = row.values?.[key];
        return (
          <div className={styles.figure}>
            {link ? (
              // Hundreds of tab stops would bury the rest of the page; the row's label opens the same report.
              <Link to={link} tabIndex={-1} className={styles.link}>
                {value}
              </Link>
            ) : (
              value
            )}
          </div>
        );
      },
    };
  });
  return (
    <div className={styles.table}>
      <Table
        size="small"
        data={rows}
        columns={[labelColumn, ...periodColumns]}
        getRowId={({ id }) => id}
        getRowClassName={({ labelType }) => (labelType === "header" ? styles.header : undefined)}
        tableHeight="100%"
        pinnedHeader
        pinnedColumns={isNarrow && period === "week" ? undefined : PINNED}
      />
    </div>
  );
}
