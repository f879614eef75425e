/*
 * Renders report results as one wide table that scrolls sideways, with a group of rows for each
 * result and a column for each record. Keys and totals are computed once per set of data and rows.
 * The scroll position then selects a window of columns, which all groups share, and spacers stand
 * in for the columns left out. Totals of the first result also show their change from the second.
 */
import { range } from "es-toolkit";
import { type ReactNode, useMemo, useState } from "react";
import { Text } from "@/design-system/text/Text";
import { isFiniteNumber } from "@/foundation/format/numbers";
import type { ReportResult } from "@/services/reports/reports.types";
import { formatRecordDate, getRecordKeys, isHourly } from "../../charts/record-dates";
import { Trend } from "../../targets/Trend";
import { FigureLink } from "../FigureLink";
import { SeriesFilters } from "../SeriesFilters";
import styles from "./Breakdown.module.css";
import {
  type BreakdownRow,
  type Figure,
  formatFigure,
  getRowTotals,
  getTotalLabel,
  readRecord,
} from "./breakdown-rows";

export interface BreakdownTableProps<Result extends ReportResult<unknown>> {
  /** The current range, then its comparisons. */
  data: readonly Result[];
  /**
   * `exportLabel` is the React key of a table row, so it must be unique among the rows. A new
   * array on each render makes the totals be computed again.
   */
  rows: BreakdownRow<Result>[];
  /** By default it follows from the rows. */
  totalLabel?: string;
  /**
   * In pixels, and an upper limit: a narrow card gives the column less.
   */
  seriesColumnSize?: number;
  /** Shows the dates once for all results. By default, whenever they are the same. */
  compactCompare?: boolean;
}

/**
 * In pixels. The scroll handler divides by the column width and the table's width is a multiple of
 * it, so a column must really be this wide for the window to match the scroll position.
 */
const COLUMN_WIDTH = 96;
const HOUR_COLUMN_WIDTH = 124;
const TOTAL_WIDTH = 120;
/** In a narrow card, the labels take this percentage of its width and the totals the rest. */
const SERIES_SHARE = 55;
/**
 * Applies once there is a comparison, when a total may share its cell with a change.
 */
const COMPARED_TOTAL_WIDTH = 200;
/** A year of hours has thousands of columns, so only those around the scroll position are rendered. */
const RENDERED_COLUMNS = 48;
/**
 * The scroll position is rounded down to this many columns, so scrolling within a step sets the
 * same state again and renders no new window. It is also the number of columns kept to the left of
 * that position.
 */
const SCROLL_STEP = 8;

/**
 * The difference between two totals, not their quotient, so a `before` of 0 needs no special case.
 */
function Change<Result extends ReportResult<unknown>>(props: {
  row: BreakdownRow<Result>;
  now: Figure;
  before: Figure;
}) {
  const { row, now, before } = props;
  // Without a comparison `before` is undefined, and there is no change to show.
  if (!isFiniteNumber(now) || !isFiniteNumber(before)) return null;
  // Ratios become percentage points: 0.75 after 0.5 gives 0.25 × 100 = 25. Units of "percent", and
  // "percentage" with `isRatio: false`, are on that scale already.
  const isRatio = row.units === "percentage" && row.percentageOptions?.isRatio !== false;
  return (
    <span className={styles.table__change}>
      <Trend
        filled
        value={(now - before) * (isRatio ? 100 : 1)}
        unit={row.units === "percent" ? "percentage" : row.units}
        currency={row.currency}
        invertedTrend={row.invertedTrend}
      />
    </span>
  );
}

/**
 * `at` must be a key of this result's records, as `readRecord` does not check that the record
 * exists.
 */
function RecordFigure<Result extends ReportResult<unknown>>(props: {
  row: BreakdownRow<Result>;
  result: Result;
  at: string;
}) {
  const { row, result, at } = props;
  const value = row.getValue(readRecord(result, at));
  const text = formatFigure(value, row);
  // A figure of 0 is shown without a link, as is a missing one.
  return value && row.getLink ? <FigureLink to={row.getLink(at, result)}>{text}</FigureLink> : text;
}

/** One column per record and one row per metric, in a group for each result. */
export function BreakdownTable<Result extends ReportResult<unknown>>(props: BreakdownTableProps<Result>) {
  const { data, rows, totalLabel = getTotalLabel(rows), seriesColumnSize = 180 } = props;
  // Scrolling renders this component again, so the keys and totals are kept until the data or rows
  // change.
  const keys = useMemo(() => data.map(getRecordKeys), [data]);
  // Indexed by result, then by row, in the order of `data` and `rows`. The cells below rely on
  // both.
  const totals = useMemo(() => data.map((result) => getRowTotals(rows, result)), [data, rows]);
  const [scrolledColumns, setScrolledColumns] = useState(0);

  // By default the dates count as the same when the first key and the number of records agree. A
  // single result is compared with itself and is compact.
  const isCompact =
    props.compactCompare ?? keys.every((ats) => ats[0] === keys[0]?.[0] && ats.length === keys[0]?.length);
  // The first result's distribution sets the column width and date format for all groups.
  const distribution = data[0]?.request.distribution ?? "day";
  const columnWidth = isHourly(distribution) ? HOUR_COLUMN_WIDTH : COLUMN_WIDTH;
  const totalColumnSize = data.length > 1 ? COMPARED_TOTAL_WIDTH : TOTAL_WIDTH;
  // The smaller of the two wins: 45cqw is less than 120px once the container is narrower than
  // about 267px.
  const totalWidth = `min(${totalColumnSize}px, ${100 - SERIES_SHARE}cqw)`;
  // The longest result decides. The 0 keeps the count at 0 when there are no results, where
  // `Math.max` would give -Infinity.
  const count = Math.max(0, ...keys.map((ats) => ats.length));
  // With 365 days of 96px, a scroll of 2000px is rounded to column 16, so the window starts at 8
  // and ends before 56. Near the end the start stays at 365 - 48 = 317, so the window remains
  // full. With fewer than 48 columns it is 0.
  const start = Math.max(0, Math.min(scrolledColumns - SCROLL_STEP, count - RENDERED_COLUMNS));
  const columns = range(start, Math.min(count, start + RENDERED_COLUMNS));
  // The columns left out on either side. Their widths go to the spacers, so the rendered columns
  // keep their place.
  const [before, after] = [start, count - start - columns.length];

  // Header and figure rows must both use this, as their cells have to match the `colgroup`,
  // spacers included.
  const renderCells = (Cell: "td" | "th", ats: string[], render: (at: string) => ReactNode) => (
    <>
      {before > 0 && <td aria-hidden className={styles.table__spacer} />}
      {columns.map((index) => {
        // Undefined where this result has fewer records than the longest one. The cell stays, but
        // empty.
        const at = ats[index];
        return (
          <Cell key={index} scope={Cell === "th" ? "col" : undefined}>
            {at !== undefined && render(at)}
          </Cell>
        );
      })}
      {after > 0 && <td aria-hidden className={styles.table__spacer} />}
    </>
  );

  // The width counts all columns, rendered or not, so the scrollbar spans the whole range: 365
  // days add 365 × 96 = 35,040px to the two leading columns.
  return (
    <div className={styles.frame}>
      <section
        aria-label="Breakdown"
        // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard must be able to scroll the table.
        tabIndex={0}
        className={styles.scroller}
        // What gets the focus is scrolled out from under the pinned columns.
        style={{ scrollPaddingLeft: `min(${seriesColumnSize + totalColumnSize}px, 70%)` }}
        onScroll={({ currentTarget }) =>
          setScrolledColumns(Math.floor(currentTarget.scrollLeft / columnWidth / SCROLL_STEP) * SCROLL_STEP)
        }
      >
        <Text
          as="table"
          className={styles.table}
          style={{
            width: `calc(var(--series-width) + ${totalWidth} + ${count * columnWidth}px)`,
            "--series-width": `min(${seriesColumnSize}px, ${SERIES_SHARE}cqw)`,
          }}
        >
          <colgroup>
            <col style={{ width: "var(--series-width)" }} />
            <col style={{ width: totalWidth }} />
            {before > 0 && <col style={{ width: before * columnWidth }} />}
            {columns.length > 0 && <col span={columns.length} />}
            {after > 0 && <col style={{ width: after * columnWidth }} />}
          </colgroup>
          {data.map((result, index) => {
            const ats = keys[index] ?? [];
            // In the compact form, later groups keep their header cells but leave the dates and
            // the total's label empty.
            const hasDates = index === 0 || !isCompact;
            return (
              // biome-ignore lint/suspicious/noArrayIndexKey: a result is identified by its position.
              <tbody key={index}>
                <tr className={styles.table__dates}>
                  <th scope="col" className={styles.table__series}>
                    {data.length > 1 ? <SeriesFilters results={data} index={index} /> : "Series"}
                  </th>
                  <th scope="col" className={styles.table__total}>
                    {hasDates && totalLabel}
                  </th>
                  {renderCells("th", ats, (at) => hasDates && formatRecordDate(at, distribution))}
                </tr>
                {rows.map((row, rowIndex) => (
                  <tr key={row.exportLabel}>
                    <th scope="row" className={styles.table__series}>
                      {row.heading ?? row.label}
                    </th>
                    <td className={styles.table__total}>
                      {index === 0 && <Change row={row} now={totals[0]?.[rowIndex]} before={totals[1]?.[rowIndex]} />}
                      {formatFigure(totals[index]?.[rowIndex], row)}
                    </td>
                    {renderCells("td", ats, (at) => (
                      <RecordFigure {...{ row, result, at }} />
                    ))}
                  </tr>
                ))}
              </tbody>
            );
          })}
        </Text>
      </section>
    </div>
  );
}
