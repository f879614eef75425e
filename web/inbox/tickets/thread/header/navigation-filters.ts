/*
 * Rebuilds the filters of a ticket list from its path and query string, so that its neighbours can
 * be requested without the list on screen. The path names the view, which brings its sorting and
 * default filters, and the query string overrides both.
 */
import { matchPath } from "react-router";
import { TICKETS_PATH } from "@/foundation/paths/ticket-paths";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import type { TicketFilters } from "@/services/fernholt/tickets/ticket-filters.types";
import {
  getTicketsViewDefaultFilters,
  getTicketViewType,
  TicketViewType,
} from "@/services/fernholt/views/system-views";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { resolvePeriods } from "../../filters/named-periods";
import { parseTicketFilters } from "../../filters/parse-ticket-filters";
import { defaultTicketSorting } from "../../filters/ticket-filter-keys";

/**
 * The Record type makes the compiler demand a view for each silo.
 */
const SILO_VIEWS: Record<TicketSilo, TicketViewType> = {
  [TicketSilo.Tickets]: TicketViewType.All,
  [TicketSilo.Archive]: TicketViewType.Archive,
  [TicketSilo.Spam]: TicketViewType.Spam,
  [TicketSilo.Trash]: TicketViewType.Trash,
};

/** The search path comes first: the list's pattern would take "search" for a view. */
const LIST_PATTERNS = [`${TICKETS_PATH}/search/:view/*`, `${TICKETS_PATH}/:view/*`];

/** The filters of the list that previous and next walk: the last one opened, or else that of the ticket's silo. */
export function getTicketNavigationFilters(
  lastListPath: string | null,
  silo: TicketSilo | undefined,
  agentId: string,
): TicketFilters {
  // A relative path can't be parsed without a base. Only the pathname and the query are read, so
  // the host has no effect.
  const url = lastListPath ? new URL(lastListPath, "https://placeholder.invalid") : undefined;
  const listView = LIST_PATTERNS.map((pattern) => matchPath(pattern, url?.pathname ?? "")?.params.view).find(Boolean);
  const view = listView ?? SILO_VIEWS[silo ?? TicketSilo.Tickets];
  // The page is dropped because neighbours are found from a cursor, not from a page number.
  const { page: _, ...parsed } = parseTicketFilters(new URLSearchParams(url?.search));
  // Later spreads win, so an order of "asc" in the query beats the view's stored "desc".
  return resolvePeriods({
    silo: TicketSilo.Tickets,
    ...(useInboxTicketsStore.getState().ticketViewSorting[view] ?? defaultTicketSorting),
    ...getTicketsViewDefaultFilters(agentId)[getTicketViewType(view)],
    ...parsed,
  });
}
