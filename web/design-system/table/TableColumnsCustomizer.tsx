/*
 * Turns each column into an entry of a sortable list inside a popover: a checkbox that shows or
 * hides the column, and a drag button. It keeps no state of its own. Order and visibility come in
 * as props, and every change goes out through a callback as a complete new value, so the owner
 * must store it and pass it back for the change to show.
 */
import type { Placement } from "@floating-ui/react";
import type { ReactNode } from "react";
import { Checkbox } from "../checkbox/Checkbox";
import { Popover } from "../popover/Popover";
import { SortableDragAndDrop } from "../sortable-drag-and-drop/SortableDragAndDrop";
import type { SortableItemContent } from "../sortable-drag-and-drop/SortableItem";
import { Tooltip } from "../tooltip/Tooltip";
import styles from "./TableColumnsCustomizer.module.css";

/** Above the popover that the column is dragged in. */
const DRAGGED_LAYER = 2100;

export interface CustomizerColumn {
  key: string;
  header?: ReactNode;
  enableHiding?: boolean;
  enableOrdering?: boolean;
  /** Says why the column can't be hidden. */
  disabledToggleTooltip?: string;
}

interface TableColumnsCustomizerProps {
  columns: readonly CustomizerColumn[];
  /** Names every column. */
  columnOrder: string[];
  /**
   * A key with no entry counts as visible. With { a: false }, a is unchecked and b is checked, and
   * unchecking b reports { a: false, b: false }.
   */
  columnVisibility: Record<string, boolean>;
  onColumnOrderChange: (order: string[]) => void;
  onColumnVisibilityChange: (visibility: Record<string, boolean>) => void;
  onOpenChange?: (isOpen: boolean) => void;
  placement?: Placement;
  triggerRenderer: ReactNode;
}

/** A popover in which the user hides a table's columns and drags them into order. */
export function TableColumnsCustomizer({
  columns,
  columnOrder,
  columnVisibility,
  onColumnOrderChange,
  onColumnVisibilityChange,
  onOpenChange,
  ...popover
}: TableColumnsCustomizerProps) {
  // Keyed by column key, the same ids that columnOrder lists, which is how the list pairs a
  // position with its content.
  const items: Record<string, SortableItemContent> = {};
  // Both flags default to true, so a column has to opt out of hiding or ordering explicitly.
  for (const { key, header, enableHiding = true, enableOrdering = true, disabledToggleTooltip } of columns) {
    const toggle = (
      <Checkbox
        checked={columnVisibility[key] !== false}
        disabled={!enableHiding}
        onChange={({ target }) => onColumnVisibilityChange({ ...columnVisibility, [key]: target.checked })}
      >
        {header}
      </Checkbox>
    );
    // A function, because the list supplies the drag button when it renders the entry. A column
    // with ordering off leaves the button out and so offers no handle.
    items[key] = ({ draggableButton }) => (
      <div className={styles.column}>
        {disabledToggleTooltip ? (
          <Tooltip kind="invert" placement="left" portal triggerRenderer={toggle}>
            {disabledToggleTooltip}
          </Tooltip>
        ) : (
          toggle
        )}
        {enableOrdering && draggableButton}
      </div>
    );
  }
  return (
    <Popover
      {...popover}
      portal
      ariaLabel="Columns"
      maxHeight={440}
      onOpen={() => onOpenChange?.(true)}
      onClose={() => onOpenChange?.(false)}
    >
      <div className={styles.columns}>
        <SortableDragAndDrop
          items={items}
          itemsIdOrder={columnOrder}
          onItemsChange={onColumnOrderChange}
          dragOverlayClassName={styles.dragged}
          overlayZIndex={DRAGGED_LAYER}
        />
      </div>
    </Popover>
  );
}
