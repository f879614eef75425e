/*
 * Loads the page of tickets that the filters in use describe and prepares it for display. The
 * query supplies ids and totals, the tickets themselves are read from the entity cache, and drafts
 * from the inbox store are merged in. The totals also go to the page correction, which changes the
 * page filter when that page doesn't exist and so starts the query anew.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { useMemo } from "react";
import { useLocation } from "react-router";
import { HttpStatus } from "@/foundation/http/http-status";
import { useCachedEntities } from "@/foundation/query/hooks";
import { hashQueryKey } from "@/foundation/query/query-client.instance";
import { track } from "@/services/analytics/analytics.instance";
import { FernholtApiError } from "@/services/fernholt/fernholt-api.error";
import { ticketKeys } from "@/services/fernholt/tickets/tickets.keys";
import { useTicketListQuery } from "@/services/fernholt/tickets/tickets.list";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import type { TicketDraft } from "@/stores/inbox-tickets/reply-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { useResolvedPeriods } from "../../filters/named-periods";
import { useTicketFilters } from "../../filters/use-ticket-filters";
import { useTicketView } from "../../views/use-ticket-view";
import { useFirstLoadError } from "../use-first-load-error";
import { type PaginationMetadata, useTicketListPageCorrection } from "./use-ticket-list-page-correction";

export type TicketListItem = Ticket & { draftMessage?: TicketDraft };

export type TicketPagedList = ReturnType<typeof useTicketList>;

/** One numbered page of the current view and filters, kept current by pushes. */
export function useTicketList() {
  const { pathname } = useLocation();
  const { filters: chosen, setFilter } = useTicketFilters();
  const filters = useResolvedPeriods(chosen);
  const isViewLoading = useTicketView().isLoading;
  // Waits for the view to load before requesting anything. The previous data stays in place while
  // a new page loads, which keeps the totals available in the meantime.
  const query = useTicketListQuery(filters, {
    subscribeToRtmUpdates: true,
    placeholderData: keepPreviousData,
    enabled: !isViewLoading,
  });
  const { data, isPending, isPlaceholderData } = query;
  // Placeholder data belongs to the previous filters, so it doesn't count as a successful load of
  // the current ones.
  const firstLoadError = useFirstLoadError(query.error, hashQueryKey([filters]), Boolean(data) && !isPlaceholderData);
  const error = query.error ?? firstLoadError;
  const isError = error !== null;
  const tickets = useCachedEntities<Ticket>(data?.ids, ticketKeys.get);
  const drafts = useInboxTicketsStore((state) => state.draftMessages);
  // Only tickets with a draft are copied. The others stay the same objects, and the cached tickets
  // are never changed.
  const ticketListItems = useMemo<TicketListItem[]>(
    () => tickets.map((ticket) => (drafts[ticket.ID] ? { ...ticket, draftMessage: drafts[ticket.ID] } : ticket)),
    [tickets, drafts],
  );
  const paginationMetadata: PaginationMetadata | null = data
    ? {
        totalPages: data.totalPages,
        totalTickets: data.totalTickets,
        accurateResults: data.accurateResults ?? null,
        currentPage: data.currentPage ?? 1,
      }
    : null;

  // A page change shows as the previous page standing in for the new one.
  const showListLoadingState = isPending || isPlaceholderData || isError;
  // False while there is no data at all, so a list that hasn't loaded isn't taken for an empty
  // one.
  const isEmptyList = data?.ids.length === 0;
  // A background refetch counts as unsettled too, because its old totals could send the user to
  // the wrong page.
  useTicketListPageCorrection({
    isListSettled: !showListLoadingState && !query.isFetching,
    paginationMetadata,
    isEmptyPage: isEmptyList,
  });

  const status = error instanceof FernholtApiError ? error.status : undefined;
  // An error also sets showListLoadingState, so a caller that wants to show the error has to check
  // isError first.
  return {
    ticketListItems,
    paginationMetadata,
    showListLoadingState,
    isEmptyList,
    isError,
    error,
    refetch: query.refetch,
    hasNoAccessToTickets: status === HttpStatus.Forbidden,
    // Page 1 is stored as no parameter, so the first page has one URL: 3 sets the filter to 3,
    // while 1 removes it.
    onPageChange(page: number): void {
      setFilter("page", page > 1 ? page : undefined);
      track().ticketsPaginationUsed({ path: pathname });
    },
  };
}
