import { useCallback, useRef } from "react";
import { useLatest } from "@/foundation/react/use-latest";

interface RangeRowSelectionOptions {
  /** All rows in the order in which they show. */
  rowIds: readonly string[];
  selectedRows: ReadonlySet<string>;
  isDisabled: (rowId: string) => boolean;
  onSelectionChange: (selectedRows: Set<string>) => void;
}

/** With Shift held, a click sets every row from the last clicked one to this one. */
export function useRangeRowSelection(options: RangeRowSelectionOptions) {
  const latest = useLatest(options);
  /** The row clicked last, and where the range that it ended began. */
  const lastClick = useRef<{ rowId: string; rangeStart: string | undefined }>(undefined);

  const toggleRow = useCallback(
    (rowId: string, isShiftHeld: boolean) => {
      const { rowIds, selectedRows, isDisabled, onSelectionChange } = latest.current;
      const at = rowIds.indexOf(rowId);
      if (at < 0 || isDisabled(rowId)) return;

      // Clicking the end of a range again refers to the same range.
      const rangeStart = lastClick.current?.rowId === rowId ? lastClick.current.rangeStart : lastClick.current?.rowId;
      const start = isShiftHeld && rangeStart !== undefined ? rowIds.indexOf(rangeStart) : -1;
      const range =
        start < 0
          ? [rowId]
          : rowIds.slice(Math.min(start, at), Math.max(start, at) + 1).filter((id) => !isDisabled(id));

      const willSelect = !selectedRows.has(rowId);
      const next = new Set(selectedRows);
      for (const id of range) {
        if (willSelect) next.add(id);
        else next.delete(id);
      }
      lastClick.current = { rowId, rangeStart: start < 0 ? undefined : rangeStart };
      onSelectionChange(next);
    },
    [latest],
  );

  const toggleAll = useCallback(() => {
    const { rowIds, selectedRows, isDisabled, onSelectionChange } = latest.current;
    const selectable = rowIds.filter((id) => !isDisabled(id));
    const areAllSelected = selectable.every((id) => selectedRows.has(id));
    lastClick.current = undefined;
    onSelectionChange(new Set(areAllSelected ? [] : [...selectedRows, ...selectable]));
  }, [latest]);

  const clear = useCallback(() => {
    lastClick.current = undefined;
    latest.current.onSelectionChange(new Set());
  }, [latest]);

  return { toggleRow, toggleAll, clear };
}
