import type { KeyboardEvent } from "react";
import { KeyboardKeys } from "@/foundation/keyboard/keyboard-keys";
import { ArrowDownward } from "@/icons/lib/ArrowDownward";
import { ArrowsSort } from "@/icons/lib/ArrowsSort";
import { ArrowUpward } from "@/icons/lib/ArrowUpward";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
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
  onSort: () => void;
  onResize: (size: number) => void;
}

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

export function TableHeaderCell<Item>({
  layout,
  size,
  direction,
  isScrolledHorizontally,
  onSort,
  onResize,
}: TableHeaderCellProps<Item>) {
  const { column, width } = layout;
  const { header, sortable = false, rightAlignHeader = false, resizeMinSize, resizeMaxSize } = column;
  const sorting = sortable && {
    tabIndex: 0,
    "aria-sort": ARIA_SORT[direction],
    onClick: onSort,
    onKeyDown(event: KeyboardEvent) {
      if (event.key !== KeyboardKeys.Enter || event.target !== event.currentTarget) return;
      event.preventDefault();
      onSort();
    },
  };
  return (
    <th
      {...sorting}
      scope="col"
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
      {size !== undefined && (
        <ColumnResizer
          size={size}
          minSize={resizeMinSize}
          maxSize={resizeMaxSize}
          onResize={onResize}
          onReset={() => onResize(getColumnSize(column))}
        />
      )}
    </th>
  );
}
