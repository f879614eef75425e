/*
 * Renders the header cell whose checkbox selects all rows.
 */
import { Checkbox } from "../checkbox/Checkbox";
import { classNames } from "../class-names";
import styles from "./Table.module.css";

export interface TableSelectAllCellProps {
  areAllSelected: boolean;
  areSomeSelected: boolean;
  onToggleAll: () => void;
}

export function TableSelectAllCell({
  areAllSelected,
  areSomeSelected,
  isPinned,
  onToggleAll,
}: TableSelectAllCellProps & { isPinned: boolean }) {
  // The cell and the checkbox both call onToggleAll, which widens the click target. A checkbox
  // click must not bubble to the cell, or it would toggle twice.
  return (
    <th
      scope="col"
      className={classNames(styles["table__select-all-cell"], isPinned && styles["table__select-cell--pinned"])}
      onClick={onToggleAll}
    >
      <Checkbox
        preventEventPropagation
        checked={areAllSelected}
        indeterminate={areSomeSelected && !areAllSelected}
        aria-label="Select all rows"
        onChange={onToggleAll}
      />
    </th>
  );
}
