import { omit } from "es-toolkit";
import { useEffect, useMemo } from "react";
import { hashQueryKey } from "@/foundation/query/query-client.instance";
import { useNextPage } from "@/foundation/query/use-next-page";
import { useRowsAtRest } from "@/foundation/react/use-rows-at-rest";
import type { TicketListParams } from "@/services/fernholt/tickets/ticket-filters.types";
import {
  getListedTicketIds,
  trimInfiniteList,
  useTicketInfiniteListQuery,
} from "@/services/fernholt/tickets/tickets.list";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { useResolvedPeriods } from "../filters/named-periods";
import { useTicketFilters } from "../filters/use-ticket-filters";
import { useFirstLoadError } from "./use-first-load-error";

const PAGE_SIZE = 40;

export type TicketInfiniteList = ReturnType<typeof useTicketInfiniteList>;

/** The endless list of the current view and filters, kept current by pushes. Mount it once per screen. */
export function useTicketInfiniteList() {
  const filters = useResolvedPeriods(useTicketFilters().filters);
  const listKey = hashQueryKey([omit(filters, ["page"])]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: equal filters are the same list, whichever URL gave them.
  const params = useMemo<TicketListParams>(() => ({ ...omit(filters, ["page"]), pageSize: PAGE_SIZE }), [listKey]);
  const query = useTicketInfiniteListQuery(params, { subscribeToRtmUpdates: true });
  const { data, hasNextPage, isFetchingNextPage } = query;
  const newestIds = useMemo(() => (data ? getListedTicketIds(data) : []), [data]);
  const ids = useRowsAtRest(newestIds);

  const error = useFirstLoadError(query.error, listKey, data !== undefined);

  useEffect(
    () => () => {
      const { pinnedDelistedTicketId, setPinnedDelistedTicketId } = useInboxTicketsStore.getState();
      trimInfiniteList(params, pinnedDelistedTicketId);
      setPinnedDelistedTicketId(null);
    },
    [params],
  );

  return {
    /** Changes with the view's filters and sorting. */
    listKey,
    ids,
    pageCount: data?.pages.length ?? 0,
    totalTicketsCount: data?.pages[0]?.totalTickets ?? ids.length,
    accurateResults: data?.pages[0]?.accurateResults,
    displayLoadingState: !data && !error,
    /** Of the first load only; rows stay when a refetch fails. */
    error,
    refetch: query.refetch,
    hasNextPage,
    isFetchingNextPage,
    isNextPageError: query.isFetchNextPageError,
    fetchNextPage: useNextPage(query, ids.length),
  };
}
