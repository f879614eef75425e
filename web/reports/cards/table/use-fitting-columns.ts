import { sumBy } from "es-toolkit";
import { useMemo } from "react";
import { getColumnSize } from "@/design-system/table/column-layout";
import type { TableColumn } from "@/design-system/table/table.types";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import styles from "./figure-columns.module.css";

/** What a window has beside the table in a report's card, with a scroll bar. */
const WIDTH_BESIDE = 420;
/** What the names and all figures get where there is little room, and the least for one figure. */
const NARROW = { name: 200, figures: 400, figure: 100 };

/**
 * The columns of a name and its figures. Where they are wider than the card, they take less and their headers wrap, so
 * that the last figures stay in view.
 */
export function useFittingColumns<Row>(columns: TableColumn<Row>[]) {
  const isNarrow = useMediaQuery(`(width < ${sumBy(columns, getColumnSize) + WIDTH_BESIDE}px)`);
  const fitting = useMemo(() => {
    if (!isNarrow) return columns;
    const figureSize = Math.max(NARROW.figure, NARROW.figures / (columns.length - 1));
    return columns.map((column, index) => ({
      ...column,
      size: Math.min(getColumnSize(column), index === 0 ? NARROW.name : figureSize),
    }));
  }, [columns, isNarrow]);
  return { columns: fitting, className: isNarrow ? styles.narrow : undefined };
}
