/*
 * Holds the bulk selection of the column list in a context, so the toolbar and the rows work on
 * the same one. The provider derives the tickets that may not be selected from the user's rights,
 * passes them to `useTicketBulkSelection`, and adds the rule for which rows have a checkbox. It
 * also reports the first start of bulk mode to analytics.
 */
import { createContext, type ReactNode, useCallback, useContext, useEffect, useMemo, useRef } from "react";
import { useLocation } from "react-router";
import { getLocationFromPathname } from "@/foundation/paths/location-name";
import { useFilteredEntityIds } from "@/foundation/query/hooks";
import { track } from "@/services/analytics/analytics.instance";
import { ticketKeys } from "@/services/fernholt/tickets/tickets.keys";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { useTicketRights } from "../properties/use-ticket-permissions";
import { type TicketBulkSelection, useTicketBulkSelection } from "./use-ticket-bulk-selection";

interface ColumnBulkSelection extends TicketBulkSelection {
  hasCheckbox: (ticket: Ticket) => boolean;
}

const SelectionContext = createContext<ColumnBulkSelection | null>(null);

export function useColumnBulkSelection(): ColumnBulkSelection {
  const selection = useContext(SelectionContext);
  // The context has no usable default, so a component outside the provider fails at once.
  if (!selection) throw new Error("useColumnBulkSelection must be used within a ColumnBulkSelectionProvider");
  return selection;
}

/**
 * One constant array keeps the same identity on each render while the list loads.
 */
const NO_IDS: string[] = [];

/** Shares the selection with the column list's toolbar and rows. `ids` is undefined while the list loads. */
export function ColumnBulkSelectionProvider({ ids, children }: { ids: string[] | undefined; children: ReactNode }) {
  const getRights = useTicketRights();
  const isDisabled = useCallback((ticket: Ticket) => !getRights(ticket).canManageTicket, [getRights]);
  // Yields the IDs of tickets the user may not manage.
  const disabled = useFilteredEntityIds(ids ?? NO_IDS, ticketKeys.get, isDisabled);
  const disabledIds = useMemo(() => new Set(disabled), [disabled]);
  // `ids` is passed on undefined, so the hook can tell a loading list from an empty one.
  const selection = useTicketBulkSelection({ allIds: ids, disabledIds });

  const { pathname: path } = useLocation();
  const isTracked = useRef(false);
  useEffect(() => {
    // Reports once per mounted provider: leaving bulk mode and entering it again sends nothing
    // more, nor does a change of path.
    if (!selection.bulkModeActive || isTracked.current) return;
    isTracked.current = true;
    track().bulkModeInitiated({ conversation_type: "ticket", location: getLocationFromPathname(path), path });
  }, [selection.bulkModeActive, path]);

  // Memoized so that the rows re-render only when the selection or the rights change.
  const value = useMemo(
    () => ({ ...selection, hasCheckbox: (ticket: Ticket) => !getRights(ticket).hideBulkCheckbox }),
    [selection, getRights],
  );
  return <SelectionContext value={value}>{children}</SelectionContext>;
}
