/*
 * Renders a row's selection checkbox in a cell that is itself a click target. Clicks on the cell
 * and on the checkbox both report the row id and whether Shift was held, and the owner decides
 * what that selects.
 */
import { Checkbox } from "../checkbox/Checkbox";
import { classNames } from "../class-names";
import styles from "./Table.module.css";
import type { RowId } from "./table.types";

interface TableSelectCellProps {
  rowId: RowId;
  label?: string;
  isSelected: boolean;
  isDisabled: boolean;
  disabledTooltip: string | undefined;
  isPinned: boolean;
  onToggle: (rowId: string, isShiftHeld: boolean) => void;
}

/**
 * Without a label, row 7 is announced as "Select row 7".
 */
export function TableSelectCell({
  rowId,
  label = `row ${rowId}`,
  isSelected,
  isDisabled,
  disabledTooltip,
  isPinned,
  onToggle,
}: TableSelectCellProps) {
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the checkbox takes the keys.
    <td
      className={classNames(styles["table__select-cell"], isPinned && styles["table__select-cell--pinned"])}
      // With Shift the browser would select the text between the two clicks.
      onMouseDown={(event) => event.shiftKey && event.preventDefault()}
      onClick={(event) => {
        // Keeps the click from the row's own handler, so selecting a row doesn't also open it,
        // even if the checkbox is disabled.
        event.stopPropagation();
        // Ids are reported as strings, so 7 arrives as "7".
        if (!isDisabled) onToggle(String(rowId), event.shiftKey);
      }}
      onDoubleClick={(event) => event.stopPropagation()}
    >
      <Checkbox
        preventEventPropagation
        checked={isSelected}
        disabled={isDisabled}
        disabledTooltip={disabledTooltip}
        disabledTooltipProps={{ portal: true }}
        aria-label={`Select ${label}`}
        onClick={(event) => onToggle(String(rowId), event.shiftKey)}
      />
    </td>
  );
}
