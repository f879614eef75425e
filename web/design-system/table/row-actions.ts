/*
 * Decides which actions a row offers and which button size suits the table's size.
 */
import type { ButtonSize } from "../button/button.types";
import type { RowActions, RowId, RowOptions, TableSize } from "./table.types";

/** Returns nothing for a row without actions. */
export function getRowActions<Item>(
  { renderRowActions, hideRowActions }: RowOptions<Item>,
  item: Item,
  rowId: RowId,
): RowActions | undefined {
  // Hiding skips the callback altogether. An empty array counts as no actions, so callers need to
  // check only for undefined.
  const actions = hideRowActions ? undefined : renderRowActions?.(item, rowId);
  if (!actions || (Array.isArray(actions) && actions.length === 0)) return undefined;
  return actions;
}

export const getActionSize = (size: TableSize | undefined): ButtonSize => (size === "xcompact" ? "xs" : "sm");
