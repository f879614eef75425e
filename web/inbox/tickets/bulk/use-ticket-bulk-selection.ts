/*
 * Holds the IDs of the ticked tickets and keeps them in step with the list. During render, a
 * change of filters empties the selection, and tickets that are gone or disabled drop out of it.
 * After each change an effect stores the selection, which is where the next mount starts from.
 */
import { difference, isEqual, xor } from "es-toolkit";
import { useEffect, useEffectEvent, useMemo, useState } from "react";
import { useTicketFilters } from "../filters/use-ticket-filters";
import { useLastTicketSelection } from "../list/use-last-ticket-selection";

export const NOT_IN_TEAM_TEXT = "You can't edit a ticket not from your team";

interface SelectionOptions {
  /** Undefined while the list loads, so that a remembered selection waits for it. */
  allIds: readonly string[] | undefined;
  /**
   * Both memos below depend on its identity, so a new set on each render would rebuild them each
   * time.
   */
  disabledIds: ReadonlySet<string>;
}

export type TicketBulkSelection = ReturnType<typeof useTicketBulkSelection>;

/** The selected tickets of the list on screen. Other filters clear it; coming back to the same ones restores it. */
export function useTicketBulkSelection({ allIds, disabledIds }: SelectionOptions) {
  const { filters } = useTicketFilters();
  const { initialSelectedTicketIds, setLastSelectedTicketIds } = useLastTicketSelection();
  const [selectedIds, setSelectedIds] = useState(initialSelectedTicketIds);
  const [selectionFilters, setSelectionFilters] = useState(filters);
  // Empty while the list loads, which is why the pruning below checks `allIds` first.
  const availableIds = useMemo(() => new Set(allIds?.filter((id) => !disabledIds.has(id))), [allIds, disabledIds]);

  // Setting state during render makes React render again at once, so the old selection never shows
  // under new filters. Each branch makes its own condition false, which ends the loop.
  if (!isEqual(filters, selectionFilters)) {
    setSelectionFilters(filters);
    setSelectedIds([]);
  } else if (allIds && selectedIds.some((id) => !availableIds.has(id))) {
    setSelectedIds(selectedIds.filter((id) => availableIds.has(id)));
  }

  // Lets the effect run for a changed selection only, not for a new setter.
  const remember = useEffectEvent(setLastSelectedTicketIds);
  useEffect(() => remember(selectedIds.length > 0 ? selectedIds : null), [selectedIds]);

  return useMemo(() => {
    const selectedRows: ReadonlySet<string> = new Set(selectedIds);
    return {
      selectedIds,
      selectedRows,
      availableCount: availableIds.size,
      bulkModeActive: selectedIds.length > 0 && availableIds.size > 0,
      isSelected: (id: string) => selectedRows.has(id),
      isDisabled: (id: string) => disabledIds.has(id),
      // With a and b selected, toggling b leaves a, and toggling c adds it at the end.
      toggleSelection: (id: string) => setSelectedIds((ids) => xor(ids, [id])),
      setSelection: (ids: Iterable<string>) => setSelectedIds([...ids]),
      selectAll: () => setSelectedIds([...availableIds]),
      clearSelection: () => setSelectedIds([]),
      /** Keeps whatever was selected while an action on these tickets ran. */
      deselect: (doneIds: string[]) => setSelectedIds((ids) => difference(ids, doneIds)),
    };
  }, [selectedIds, availableIds, disabledIds]);
}
