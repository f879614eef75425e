/*
 * Shows how many rows are selected, next to the caller's message, actions and a button to clear.
 * It mounts when a selection begins, and its one effect does its work on unmount, handing the
 * focus back to the table's header.
 */
import { type ReactNode, useLayoutEffect, useRef } from "react";
import { Button } from "../button/Button";
import { classNames } from "../class-names";
import { isFocusFree } from "../focus/focus-return";
import { Text } from "../text/Text";
import styles from "./Table.module.css";
import type { TableProps } from "./table.types";

interface TableSelectionSummaryProps extends Pick<TableProps<unknown>, "headerSize"> {
  count: number;
  message: ReactNode;
  actions: ReactNode;
  onClear: () => void;
}

/** Replaces the headers while rows are selected. */
export function TableSelectionSummary({ headerSize, count, message, actions, onClear }: TableSelectionSummaryProps) {
  const ref = useRef<HTMLDivElement>(null);
  // Whatever has ended the selection leaves with it. The checkbox is where the next one begins.
  useLayoutEffect(() => {
    // Kept in a variable because React empties the ref on unmount. It has to be a layout effect: a
    // passive cleanup runs after the element is detached, when it has no parent to search and no
    // longer contains the focus.
    const summary = ref.current;
    return () => {
      // Focus that has already moved elsewhere on the page stays there.
      if (!isFocusFree() && !summary?.contains(document.activeElement)) return;
      const selectAll = summary?.parentElement?.querySelector<HTMLElement>("thead input[type=checkbox]");
      selectAll?.focus({ preventScroll: true });
    };
  }, []);
  return (
    <div ref={ref} className={styles["table__selection-anchor"]}>
      <div className={classNames(styles.table__selection, headerSize && styles[`table__selection--${headerSize}`])}>
        <Text size="sm" bold role="status">
          {count} selected
        </Text>
        {message}
        {actions}
        <Button kind="text" size="xs" className={styles["table__selection-clear"]} onClick={onClear}>
          Clear
        </Button>
      </div>
    </div>
  );
}
