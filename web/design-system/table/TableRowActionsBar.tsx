/*
 * Shows the floating actions anchored to the active row's element. The row is identified by the
 * data-row-id that the body row puts on its element, and getActions looks up the actions by that
 * id. The last active row is remembered, so the content outlives the moment activeRow turns null.
 */
import { Fragment, type RefObject, useState } from "react";
import { FloatingActions } from "../floating-actions/FloatingActions";
import { getActionSize } from "./row-actions";
import styles from "./Table.module.css";
import type { RowActions, TableSize } from "./table.types";
import type { ActiveRow } from "./use-active-table-row";

interface TableRowActionsBarProps {
  activeRow: ActiveRow | null;
  barRef: RefObject<HTMLDivElement | null>;
  getActions: (rowId: string) => RowActions | undefined;
  /** Whether the row has the colour of a selected one. */
  isMarked: (rowId: string) => boolean;
  label: string;
  size: TableSize | undefined;
  boundary: Element | null;
  portalRoot: HTMLElement | null;
  onDismiss: () => void;
  onPointerExit: (target: Element | null) => void;
}

/** The actions of the active row, for a table whose end is out of sight. */
export function TableRowActionsBar({
  activeRow,
  barRef,
  getActions,
  isMarked,
  label,
  size,
  boundary,
  portalRoot,
  onDismiss,
  onPointerExit,
}: TableRowActionsBarProps) {
  // Its actions still show while the bar fades out.
  const [lastRow, setLastRow] = useState(activeRow);
  // Setting state while rendering makes React render again at once with the new row. The
  // comparison ends the loop, and null never overwrites the remembered row.
  if (activeRow && activeRow !== lastRow) setLastRow(activeRow);
  const rowId = lastRow?.element.dataset.rowId;
  const actions = rowId === undefined ? undefined : getActions(rowId);
  // Nothing to show before a first row is active, or when the remembered row no longer has
  // actions.
  if (rowId === undefined || !actions) return null;

  // Custom content is keyed by row, so moving from one row to another remounts it and no state,
  // such as an open menu, carries over.
  return (
    <FloatingActions
      ref={barRef}
      anchor={activeRow?.element}
      label={label}
      boundary={boundary}
      barPortalRoot={portalRoot}
      edgeSpacing={size === "xcompact" ? "spacing-1" : "spacing-2"}
      animation="fade"
      className={styles["table__actions-bar"]}
      style={
        isMarked(rowId) ? { "--floating-actions-mask-color": "var(--surface-accent-emphasis-low-info)" } : undefined
      }
      size={getActionSize(size)}
      onDismiss={onDismiss}
      onPointerExit={onPointerExit}
      {...(Array.isArray(actions) ? { actions } : { children: <Fragment key={rowId}>{actions}</Fragment> })}
    />
  );
}
