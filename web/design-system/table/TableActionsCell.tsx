/*
 * Renders the last cell of a row, which holds the row's actions. An array goes to
 * FloatingActionsItems, and other content is rendered as it is. The first render leaves the cell
 * empty and a deferred one fills it in. Clicks and double clicks stop here, so using an action
 * doesn't also trigger the row's own handlers.
 */
import { useDeferredValue, useState } from "react";
import { FloatingActionsItems } from "../floating-actions/FloatingActionsItems";
import { getActionSize } from "./row-actions";
import styles from "./Table.module.css";
import type { RowActions, TableSize } from "./table.types";

interface TableActionsCellProps {
  actions: RowActions | undefined;
  isHidden: boolean;
  size: TableSize | undefined;
}

export function TableActionsCell({ actions, isHidden, size }: TableActionsCellProps) {
  // Buttons are the most expensive part of a row, so they are deferred while scrolling.
  const isRendered = useDeferredValue(true, false);
  // Kept by the cell, so each row opens and closes its overflow independently.
  const [isOverflowOpen, setIsOverflowOpen] = useState(false);
  return (
    <td
      aria-hidden={isHidden || undefined}
      className={styles["table__actions-cell"]}
      onClick={(event) => event.stopPropagation()}
      onDoubleClick={(event) => event.stopPropagation()}
    >
      {actions && isRendered && (
        <div className={styles.table__actions}>
          {Array.isArray(actions) ? (
            <FloatingActionsItems
              actions={actions}
              size={getActionSize(size)}
              isOverflowOpen={isOverflowOpen}
              onOverflowOpenChange={setIsOverflowOpen}
            />
          ) : (
            actions
          )}
        </div>
      )}
    </td>
  );
}
