/*
 * Renders a table that compares several periods at one position of a chart, with a row for each
 * figure and a column for each period. The periods are first reduced to a date and a record, from
 * which both the header and the cells are built.
 */
import { Text } from "@/design-system/text/Text";
import type { ReportResult } from "@/services/reports/reports.types";
import { type BreakdownRow, formatFigure, readRecord } from "../../cards/breakdown/breakdown-rows";
import { formatRecordDate, getRecordKeys } from "../record-dates";
import styles from "./PeriodsTooltip.module.css";
import { ReportTooltipRow } from "./ReportTooltip";

interface PeriodsTooltipProps<Result extends ReportResult<unknown>, Row> {
  results: readonly Result[];
  /**
   * Their `exportLabel` has to be unique, as it is the React key.
   */
  rows: Row[];
  /**
   * Counts from 0 in the chronological keys of each result.
   */
  recordIndex: number;
  /** Undefined for a row that has no series in the chart. */
  getColor: (row: Row, resultIndex: number) => string | undefined;
}

/** The records at one position, in a column for each period. A period that has ended by then shows dashes. */
export function PeriodsTooltip<Result extends ReportResult<unknown>, Row extends BreakdownRow<Result>>({
  results,
  rows,
  recordIndex,
  getColor,
}: PeriodsTooltipProps<Result, Row>) {
  // Periods are matched by position, not by date: index 2 is the third record of each, such as 3
  // Mar beside 3 Feb.
  const periods = results.map((result, index) => {
    const at = getRecordKeys(result)[recordIndex];
    // Without a record the column stays, so that the cells still line up with the header, and each
    // figure is formatted from undefined.
    if (!at) return { index, date: "–" };
    const date = formatRecordDate(at, result.request.distribution, { withYear: true });
    return { index, date, record: readRecord(result, at) };
  });
  return (
    <Text as="table" className={styles.table}>
      <thead>
        <tr>
          <td />
          {periods.map(({ index, date }) => (
            <th key={index} scope="col">
              {date}
            </th>
          ))}
        </tr>
      </thead>
      <tbody>
        {rows.map((row) => (
          <tr key={row.exportLabel}>
            <th scope="row">{row.label}</th>
            {periods.map(({ index, record }) => (
              <td key={index}>
                <ReportTooltipRow
                  color={getColor(row, index)}
                  value={formatFigure(record ? row.getValue(record) : undefined, row)}
                />
              </td>
            ))}
          </tr>
        ))}
      </tbody>
    </Text>
  );
}
