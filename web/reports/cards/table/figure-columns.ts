/*
 * Builds columns for tables of counts and durations from a key, a header, a width and a function
 * that reads the row. The builders share one base for layout and sorting, then add how a value is
 * sorted and shown.
 */
import type { ReactNode } from "react";
import type { TableColumn } from "@/design-system/table/table.types";
import { formatAverageDuration } from "@/foundation/format/format-duration";
import { formatNumber } from "@/foundation/format/numbers";
import styles from "./figure-columns.module.css";

export const NO_VALUE = "-";

/** A sortable, right-aligned column that is at least `size` pixels wide. */
export const figureColumn = (key: string, header: ReactNode, size: number) => ({
  key,
  header,
  size,
  resizeMinSize: size,
  sortable: true as const,
  rightAlignHeader: true,
  cellClassName: styles.figure,
});

export const countColumn = <Row>(
  key: string,
  header: ReactNode,
  size: number,
  getCount: (row: Row) => number,
): TableColumn<Row> => ({
  ...figureColumn(key, header, size),
  sortValue: getCount,
  // Only the cell is formatted. Sorting uses the number itself, so 1000 comes after 999.
  renderCell: (row) => formatNumber(getCount(row)),
});

/** `getSeconds` returns false for a row without tickets, which sorts as the slowest. */
export const durationColumn = <Row>(
  key: string,
  header: ReactNode,
  size: number,
  getSeconds: (row: Row) => number | false,
): TableColumn<Row> => {
  // Turns false into infinity, which places the row after all real durations in ascending order
  // and makes the cell show `NO_VALUE`. A real duration of 0 stays 0 and is formatted as such.
  function read(row: Row): number {
    const seconds = getSeconds(row);
    return seconds === false ? Number.POSITIVE_INFINITY : seconds;
  }
  return {
    ...figureColumn(key, header, size),
    sortValue: read,
    renderCell: (row) => (Number.isFinite(read(row)) ? formatAverageDuration(read(row)) : NO_VALUE),
  };
};
