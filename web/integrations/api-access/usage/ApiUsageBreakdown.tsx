/*
 * Shows the usage report in a foldable section, as one of two tables, and exports the chosen one
 * as CSV. The aggregated view pivots the report into a row per group value and a column per
 * period, while the raw view flattens it into a row per record. Switching the view changes the
 * query parameters, and the table and the export both read the report that comes back. The pivot
 * and the raw rows are derived from that same report, so they are either both there or both
 * missing.
 */
import { type ReactNode, useId, useMemo, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { PageNavigator } from "@/design-system/page-navigator/PageNavigator";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { Tabs } from "@/design-system/tabs/Tabs";
import { Tag } from "@/design-system/tag/Tag";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { buildCsv, csvBlob, csvFromMatrix } from "@/foundation/files/csv";
import { downloadBlob } from "@/foundation/files/download";
import { currentTimeZone } from "@/foundation/format/date.convert";
import { formatNumber } from "@/foundation/format/numbers";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ChevronRight } from "@/icons/lib/ChevronRight";
import { FileDownload } from "@/icons/lib/FileDownload";
import { usageReportQuery } from "@/services/platform-dashboard/api-usage.get";
import {
  type UsageRecord,
  type UsageReport,
  UsageStatus,
} from "@/services/platform-dashboard/platform-dashboard.types";
import { formatPeriod } from "./format-period";
import styles from "./Usage.module.css";
import { toReportParams, type UsageFilters } from "./usage-filters";
import {
  findName,
  GROUP_OPTIONS,
  getValueName,
  RAW_GROUPS,
  SERVICE_OPTIONS,
  STATUS_OPTIONS,
  type UsageOption,
} from "./usage-options";
import { pivotUsage, type UsagePivot, type UsageRow } from "./usage-pivot";

type View = "aggregated" | "raw";
/**
 * The report keeps its records under a date key, so a flattened row has to carry the date itself.
 */
type RawRow = UsageRecord & { date: string };

const PAGE_SIZE = 25;
const NAME_WIDTH = 220;
const DATE_WIDTH = 88;

const VIEWS: { key: View; label: string }[] = [
  { key: "aggregated", label: "Aggregated data" },
  { key: "raw", label: "Raw data" },
];

interface BreakdownProps {
  filters: UsageFilters;
  sources: UsageOption[];
  /**
   * The periods of the chosen range, from which the pivot can give a day without requests its
   * column.
   */
  periods: readonly string[];
  /** Replaces a table without rows. */
  emptyState: ReactNode;
  /** Replaces a table that couldn't be loaded. */
  failure: ReactNode;
}

function AggregatedTable({
  pivot: { dates, rows },
  filters,
  sources,
}: { pivot: UsagePivot } & Pick<BreakdownProps, "filters" | "sources">) {
  const columns: TableColumn<UsageRow>[] = [
    {
      key: "name",
      header: findName(GROUP_OPTIONS, filters.group),
      size: NAME_WIDTH,
      renderCell: ({ name }) => <OverflowTooltipText text={getValueName(filters.group, name, sources)} />,
    },
    ...dates.map((date) => ({
      key: date,
      header: formatPeriod(date),
      size: DATE_WIDTH,
      rightAlignHeader: true,
      cellClassName: styles.number,
      // A row may have no entry for a period, which shows as 0 instead of a blank cell.
      renderCell: ({ byDate }: UsageRow) => formatNumber(byDate[date] ?? 0),
    })),
  ];
  return (
    <Table
      size="xcompact"
      stripped="columns"
      pinnedColumns={["name"]}
      data={rows}
      columns={columns}
      getRowId={({ name }) => name}
    />
  );
}

/**
 * A record without a status counts as unknown. Unknown is neither good nor bad, so it stays plain
 * text, while a failed request gets the error tag and the rest get the success tag.
 */
function StatusCell({ responseStatus = UsageStatus.UNKNOWN }: UsageRecord) {
  if (responseStatus === UsageStatus.UNKNOWN) return responseStatus;
  return (
    <Tag size="sm" kind={responseStatus === UsageStatus.FAILED ? "error" : "success"}>
      {findName(STATUS_OPTIONS, responseStatus)}
    </Tag>
  );
}

function RawTable({ rows, sources }: { rows: RawRow[]; sources: UsageOption[] }) {
  // Counted from 1: page 2 slices the indexes 25 to 49, which the navigator calls 26–50.
  const [page, setPage] = useState(1);
  // The rows that the page number belongs to. When other rows come in, the state is set during
  // rendering instead of in an effect, so React starts over before it paints and an old page
  // number is never shown with new rows. Rows are compared by identity: a caller that builds a new
  // array on each render would send the user back to page 1 each time.
  const [pagedRows, setPagedRows] = useState(rows);
  if (rows !== pagedRows) {
    setPagedRows(rows);
    setPage(1);
  }
  const columns: TableColumn<RawRow>[] = [
    { key: "date", header: "Date", size: 110, renderCell: ({ date }) => (date ? formatPeriod(date) : "-") },
    { key: "service", header: "API", size: 150, renderCell: ({ service }) => findName(SERVICE_OPTIONS, service) },
    {
      key: "action",
      header: "Method",
      size: 200,
      fullWidth: true,
      // The default covers a record without a method, which shows a dash.
      renderCell: ({ action = "-" }) => <OverflowTooltipText text={action} />,
    },
    { key: "status", header: "Response status", size: 140, renderCell: (row) => <StatusCell {...row} /> },
    {
      key: "source",
      header: "Source",
      size: 180,
      renderCell: ({ source }) => <OverflowTooltipText text={findName(sources, source)} />,
    },
    {
      key: "usage",
      header: "Requests",
      size: 100,
      rightAlignHeader: true,
      cellClassName: styles.number,
      renderCell: ({ usage }) => formatNumber(usage),
    },
  ];
  return (
    <>
      <Table
        size="small"
        data={rows.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE)}
        columns={columns}
        getRowId={({ date, service, source, action, responseStatus }) =>
          [date, service, source, action, responseStatus].join("-")
        }
      />
      {rows.length > PAGE_SIZE && (
        <PageNavigator
          showRangeLabel
          currentPage={page}
          totalRecords={rows.length}
          recordsPerPage={PAGE_SIZE}
          onPageChange={setPage}
        />
      )}
    </>
  );
}

/**
 * Mirrors the aggregated table and adds a total column that the table doesn't have. Figures are
 * written with `String` instead of `formatNumber`, so 1234 stays plain digits that a spreadsheet
 * can read. The header and the lines both follow the order of `dates`, which keeps the columns
 * aligned.
 */
function getAggregatedCsv({ dates, rows }: UsagePivot, { group }: UsageFilters, sources: UsageOption[]): string {
  const header = [findName(GROUP_OPTIONS, group), ...dates.map(formatPeriod), "Total"];
  const lines = rows.map(({ name, byDate, total }) => [
    getValueName(group, name, sources),
    ...dates.map((date) => String(byDate[date] ?? 0)),
    String(total),
  ]);
  return csvFromMatrix([header, ...lines]);
}

/**
 * Writes the names that the user sees instead of the internal keys. The properties of the mapped
 * row must match the `key` values in the column list below, which also sets the order of the
 * columns.
 */
const getRawCsv = (rows: RawRow[], sources: UsageOption[]): string =>
  buildCsv(
    rows.map(({ date, responseStatus, service, action, source, usage }) => ({
      time: formatPeriod(date),
      status: findName(STATUS_OPTIONS, responseStatus),
      service: findName(SERVICE_OPTIONS, service),
      action,
      source: findName(sources, source),
      usage,
    })),
    [
      { key: "time", plainHeader: "Time" },
      { key: "status", plainHeader: "Status" },
      { key: "service", plainHeader: "API" },
      { key: "action", plainHeader: "Method" },
      { key: "source", plainHeader: "Source" },
      { key: "usage", plainHeader: "Requests" },
    ],
  );

/**
 * Sorts the dates by their keys and leaves the records of one date in the order of the report.
 * With records b and c under "2024-05-01" and a under "2024-05-02", the rows are b, c, a, however
 * the keys were ordered.
 */
const toRawRows = (report: UsageReport): RawRow[] =>
  Object.entries(report)
    .sort(([a], [b]) => a.localeCompare(b))
    .flatMap(([date, records]) => records.map((record) => ({ ...record, date })));

/**
 * The group is part of the name for aggregated data only, as the raw rows don't depend on it. A
 * raw export is "api-usage-raw-" followed by the first and last date.
 */
const getFileName = (view: View, { range, group }: UsageFilters): string =>
  ["api-usage", view, ...(view === "aggregated" ? [group] : []), range.from, range.to].join("-");

/** The report's figures in full, by the group or one by one. */
export function ApiUsageBreakdown({ filters, sources, periods, emptyState, failure }: BreakdownProps) {
  // Folding hides the content but keeps it mounted, so the raw table comes back on the page where
  // it was left.
  const [isOpen, setIsOpen] = useState(true);
  const [view, setView] = useState<View>("aggregated");
  const contentId = useId();
  const isRaw = view === "raw";
  // The raw view asks for its own fixed groups in place of the chosen one. That makes it a query
  // of its own, with its own loading and failure.
  const params = toReportParams(filters, currentTimeZone(), isRaw ? RAW_GROUPS : undefined);
  const { data: report, isError } = usageReportQuery.useQuery(params);
  // Built anew on each render, which does no harm here: the aggregated table holds no state that
  // depends on the identity of its rows.
  const pivot = report && pivotUsage(report, filters.group, periods);
  // New rows start on the first page, so they may only be new when the report is.
  const rawRows = useMemo(() => report && toRawRows(report), [report]);
  // Also 0 while there is no report, which keeps the export button disabled until there are rows
  // to write.
  const count = (isRaw ? rawRows : pivot?.rows)?.length ?? 0;

  function exportCsv(): void {
    if (!pivot || !rawRows) return;
    const csv = isRaw ? getRawCsv(rawRows, sources) : getAggregatedCsv(pivot, filters, sources);
    downloadBlob(csvBlob(csv), `${getFileName(view, filters)}.csv`);
  }

  // The missing report must be handled before the count, because the count is 0 in that case too
  // and the empty state would show during loading. An error matters only without a report, so a
  // table that is already there stays when a later request fails.
  function renderTable() {
    if (!pivot || !rawRows) return isError ? failure : <TableSkeleton rows={5} columns={6} />;
    if (count === 0) return emptyState;
    return isRaw ? <RawTable {...{ sources }} rows={rawRows} /> : <AggregatedTable {...{ pivot, filters, sources }} />;
  }

  return (
    <section className={styles.breakdown}>
      <div className={styles.breakdown__header}>
        <button
          type="button"
          aria-expanded={isOpen}
          aria-controls={contentId}
          className={styles.fold}
          onClick={() => setIsOpen(!isOpen)}
        >
          <Icon source={isOpen ? ChevronDown : ChevronRight} size="small" />
          <Heading as="h2" size="xs">
            Breakdown
          </Heading>
        </button>
        {isOpen && (
          <Button size="sm" icon={FileDownload} disabled={count === 0} onClick={exportCsv}>
            Export CSV
          </Button>
        )}
      </div>
      <div id={contentId} hidden={!isOpen}>
        <Tabs
          aria-label="Breakdown"
          items={VIEWS.map(({ key, label }) => ({ key, label, selected: key === view, onClick: () => setView(key) }))}
        />
        {renderTable()}
      </div>
    </section>
  );
}
