/*
 * Keeps the last bulk selection in the inbox store together with the filters it was made under,
 * and returns it only while the current filters are deeply equal to those.
 */
import { isEqual } from "es-toolkit";
import { useCallback, useEffect } from "react";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { useTicketFilters } from "../filters/use-ticket-filters";

/**
 * Shared, so an empty result keeps its identity between renders.
 */
const NO_IDS: string[] = [];

/** Lets a bulk selection survive leaving and reopening the same list. Other filters forget it. */
export function useLastTicketSelection() {
  const { filters } = useTicketFilters();
  const ids = useInboxTicketsStore((state) => state.lastSelectedTicketIds);
  const context = useInboxTicketsStore((state) => state.lastSelectionContext);
  const isSameList = isEqual(context?.filters, filters);

  // `isSameList` already hides outdated IDs during the render, before this clears them.
  useEffect(() => {
    if (context && !isSameList) useInboxTicketsStore.getState().clearLastSelectedTicketIds();
  }, [context, isSameList]);

  const setLastSelectedTicketIds = useCallback(
    (next?: string[] | null) =>
      useInboxTicketsStore.getState().setLastSelectedTicketIds(next ?? null, next ? { filters } : null),
    [filters],
  );
  return { initialSelectedTicketIds: (isSameList && ids) || NO_IDS, setLastSelectedTicketIds };
}
