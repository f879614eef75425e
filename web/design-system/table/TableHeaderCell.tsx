/*
 * Renders one column header with its label, sort icon and resize handle, and handles the pointer
 * and keyboard for them. Enter sorts, a plain arrow key moves focus to a neighbouring header, and
 * the same key with Shift changes the width. Keyboard and handle resizing both go through one
 * clamping function before they reach onResize. The cell holds no state: size, sort direction and
 * tab stop come from the header row.
 */
import { clamp } from "es-toolkit";
import type { KeyboardEvent } from "react";
import { KeyboardKeys } from "@/foundation/keyboard/keyboard-keys";
import { ArrowDownward } from "@/icons/lib/ArrowDownward";
import { ArrowsSort } from "@/icons/lib/ArrowsSort";
import { ArrowUpward } from "@/icons/lib/ArrowUpward";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import { RESIZE_STEPS } from "../interaction/resize-steps";
import { Text } from "../text/Text";
import { OverflowTooltipText } from "../tooltip/OverflowTooltipText";
import { ColumnResizer } from "./ColumnResizer";
import { type ColumnLayout, getColumnSize } from "./column-layout";
import { getPinnedColumnStyle } from "./pinned-column-style";
import styles from "./Table.module.css";
import { SortDirection } from "./table.types";

interface TableHeaderCellProps<Item> {
  layout: ColumnLayout<Item>;
  /** Pixels, where the user can change them. */
  size: number | undefined;
  direction: SortDirection;
  isScrolledHorizontally: boolean;
  /** Tab leads to this cell, and the arrow keys from there to the others. */
  isTabStop: boolean;
  onFocus: () => void;
  onSort: () => void;
  onResize: (size: number) => void;
}

/** Room for the padding and a few letters. */
const SMALLEST = 48;

const SORT_ICONS = {
  [SortDirection.Ascending]: ArrowUpward,
  [SortDirection.Descending]: ArrowDownward,
  [SortDirection.None]: ArrowsSort,
};

const ARIA_SORT = {
  [SortDirection.Ascending]: "ascending",
  [SortDirection.Descending]: "descending",
  [SortDirection.None]: "none",
} as const;

/**
 * Stops at the end of the row without wrapping around, and then focus stays where it is.
 */
function focusSibling(cell: Element, key: string): void {
  const direction = key === KeyboardKeys.ArrowLeft ? "previousElementSibling" : "nextElementSibling";
  let sibling = cell[direction];
  // Checks for the attribute and not its value, because every interactive header except the tab
  // stop has tabindex -1 and must still be reachable. Headers that can't be sorted or resized have
  // no such attribute and are skipped.
  while (sibling && !sibling.hasAttribute("tabindex")) sibling = sibling[direction];
  if (sibling instanceof HTMLElement) sibling.focus();
}

export function TableHeaderCell<Item>({
  layout,
  size,
  direction,
  isScrolledHorizontally,
  isTabStop,
  onFocus,
  onSort,
  onResize,
}: TableHeaderCellProps<Item>) {
  const { column, width } = layout;
  const { header, sortable = false, rightAlignHeader = false, resizeMinSize = SMALLEST, resizeMaxSize } = column;
  // Compared with undefined, so that a size of 0 would still count as resizable.
  const canResize = size !== undefined;
  // Without limits on the column, a wanted width of 30 becomes 48, and there is no upper bound.
  const resize = (wanted: number) => onResize(clamp(wanted, resizeMinSize, resizeMaxSize ?? Number.POSITIVE_INFINITY));

  function handleKeyDown(event: KeyboardEvent): void {
    const { key, shiftKey, target, currentTarget } = event;
    // Keys from controls inside the cell bubble up here and are left to them.
    if (target !== currentTarget) return;
    // Undefined for keys that don't resize, which then fall through to the return below.
    const step = RESIZE_STEPS[key];
    // The order matters: without Shift, a step key moves focus even where the column can be
    // resized, so resizing needs Shift. A step of -10 at size 50 would ask for 40, which resize
    // raises to 48.
    if (key === KeyboardKeys.Enter && sortable) onSort();
    else if (step && !shiftKey) focusSibling(currentTarget, key);
    else if (step && canResize) resize(size + step);
    else return;
    // Reached only for handled keys. Others returned above and keep their default, so Tab still
    // leaves the cell.
    event.preventDefault();
  }
  return (
    <th
      {...(sortable && { "aria-sort": ARIA_SORT[direction], onClick: onSort })}
      {...((sortable || canResize) && { tabIndex: isTabStop ? 0 : -1, onKeyDown: handleKeyDown })}
      aria-keyshortcuts={canResize ? "Shift+ArrowLeft Shift+ArrowRight" : undefined}
      scope="col"
      onFocus={onFocus}
      className={classNames(
        styles["table__header-cell"],
        sortable && styles["table__header-cell--sortable"],
        rightAlignHeader && styles["table__header-cell--right"],
      )}
      style={{ width, ...getPinnedColumnStyle(layout, isScrolledHorizontally) }}
    >
      <Text as="div" size="sm" bold className={styles["table__header-text"]}>
        {typeof header === "string" || typeof header === "number" ? (
          <OverflowTooltipText text={String(header)} />
        ) : (
          header
        )}
        {sortable && (
          <Icon
            source={SORT_ICONS[direction]}
            size="small"
            className={classNames(
              styles["table__sort-icon"],
              direction !== SortDirection.None && styles["table__sort-icon--active"],
            )}
          />
        )}
      </Text>
      {canResize && <ColumnResizer size={size} onResize={resize} onReset={() => onResize(getColumnSize(column))} />}
    </th>
  );
}
