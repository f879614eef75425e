import {
  type InfiniteData,
  infiniteQueryOptions,
  type QueryKey,
  queryOptions,
  useInfiniteQuery,
  useQuery,
} from "@tanstack/react-query";
import { throttle, uniq } from "es-toolkit";
import { noop } from "@/foundation/async/noop";
import { unwrap } from "@/foundation/http/api-client";
import { cacheResponse, patchQueries, patchQuery, setQuery } from "@/foundation/query/cache-writes";
import { hashQueryKey, queryClient } from "@/foundation/query/query-client.instance";
import type { HookOptions } from "@/foundation/query/resource";
import { findQuery, invalidateQuery, refreshQueries } from "@/foundation/query/single-query";
import { fernholtRtm } from "../../realtime/fernholt-rtm.instance";
import { FERNHOLT_API } from "../fernholt-api.constants";
import { isAtOrAfterCursor, placeTicket, type TicketIdsPage, withoutTicket } from "./list-pages";
import { getCachedTicket, setTicket } from "./ticket-cache";
import type { TicketCursor, TicketListParams } from "./ticket-filters.types";
import { invalidateTicket, isSubscribedTicket } from "./tickets.get";
import { ticketsClient } from "./tickets.instance";
import { isTicketListKey, ticketKeys } from "./tickets.keys";
import type { Ticket } from "./tickets.types";

const PAGE_REFRESH_INTERVAL = 1000;

type TicketPages = InfiniteData<TicketIdsPage>;

interface ListOptions {
  /** Lets pushes keep the list current. The connection follows one list: the last one fetched with this option. */
  subscribeToRtmUpdates?: boolean;
}

interface FollowedList {
  key: QueryKey;
  params: TicketListParams;
  /** Pushes that name the request of the list before it are about that one. */
  previousRequestId: string | null;
}

let followedList: FollowedList | undefined;

function follow(key: QueryKey, params: TicketListParams): string | null {
  if (!followedList || hashQueryKey(followedList.key) !== hashQueryKey(key)) {
    followedList = { key, params, previousRequestId: fernholtRtm().getTicketsListRequestID() };
  }
  return fernholtRtm().getConnectionId();
}

function fetchPage(params: TicketListParams, connectionId: string | null, signal: AbortSignal): Promise<TicketIdsPage> {
  return cacheResponse(unwrap(ticketsClient().list(params, connectionId, signal)), ({ tickets, ...page }) => {
    for (const ticket of tickets) {
      setTicket(ticket, false);
      if (isSubscribedTicket(ticket.ID) && !getCachedTicket(ticket.ID)?.fullTicket) void invalidateTicket(ticket.ID);
    }
    return { ...page, ids: tickets.map(({ ID }) => ID), connectionId };
  });
}

/** One page of a list. Nothing keeps an unfollowed list current, so it is stale at once. */
export function ticketListQueryOptions(params: TicketListParams, { subscribeToRtmUpdates }: ListOptions = {}) {
  const queryKey: QueryKey = ticketKeys.page(params);
  return queryOptions({
    queryKey,
    queryFn: ({ signal }) => fetchPage(params, subscribeToRtmUpdates ? follow(queryKey, params) : null, signal),
    staleTime: 0,
    refetchOnWindowFocus: false,
  });
}

export const useTicketListQuery = (
  params: TicketListParams,
  { subscribeToRtmUpdates, ...options }: ListOptions & HookOptions<TicketIdsPage> = {},
) => useQuery({ ...ticketListQueryOptions(params, { subscribeToRtmUpdates }), ...options });

/**
 * How many pages of an endless list a refetch requests. Each needs the cursor of the one before, so they queue. Only
 * after an outage are all loaded pages requested.
 */
export const REFETCHED_PAGES = 3;

interface PagePosition {
  index: number;
  next?: TicketCursor;
}

/** During a refetch, the cached page that takes the place of a request, provided that no push has been missed. */
function getKeptPage(
  queryKey: QueryKey,
  { index, next }: PagePosition,
  order: TicketListParams["order"],
  connectionId: string | null,
) {
  const state = findQuery(queryKey)?.state;
  const pages = (state?.data as TicketPages | undefined)?.pages ?? [];
  const page = pages[index];
  if (index < REFETCHED_PAGES || state?.fetchMeta?.fetchMore || !page || !next) return undefined;
  if (pages.some((cached) => cached.connectionId !== connectionId)) return undefined;
  if (index > REFETCHED_PAGES) return page;
  // New tickets have pushed these out of the refetched pages.
  const displaced = pages
    .slice(0, index)
    .flatMap(({ ids }) => ids.filter((id) => isAtOrAfterCursor(getCachedTicket(id), next, order)));
  return { ...page, ids: [...displaced, ...page.ids] };
}

/** The endless list. It pages by cursor, so that a list that moves neither skips nor repeats tickets. */
export function ticketInfiniteListQueryOptions(params: TicketListParams, { subscribeToRtmUpdates }: ListOptions = {}) {
  const queryKey: QueryKey = ticketKeys.pages(params);
  return infiniteQueryOptions({
    queryKey,
    queryFn({ pageParam, signal }) {
      const connectionId = subscribeToRtmUpdates ? follow(queryKey, params) : null;
      return (
        getKeptPage(queryKey, pageParam, params.order, connectionId) ??
        fetchPage({ ...params, next: pageParam.next }, connectionId, signal)
      );
    },
    initialPageParam: { index: 0 } as PagePosition,
    getNextPageParam: ({ next }, pages): PagePosition | null => (next ? { index: pages.length, next } : null),
    staleTime: 0,
    refetchOnWindowFocus: false,
  });
}

/**
 * Drops the pages that a refetch wouldn't request, and the ticket that stayed listed only while it was open. Call it on
 * leaving a list, when pushes stop keeping it current.
 */
export function trimInfiniteList(params: TicketListParams, delistedId: string | null): void {
  const key = ticketKeys.pages(params);
  if (delistedId) patchQuery(key, removeFromPages(delistedId));
  const data = queryClient().getQueryData<TicketPages>(key);
  if (!data || data.pages.length <= REFETCHED_PAGES) return;
  setQuery(key, { pages: data.pages.slice(0, REFETCHED_PAGES), pageParams: data.pageParams.slice(0, REFETCHED_PAGES) });
}

export const useTicketInfiniteListQuery = (
  params: TicketListParams,
  { enabled, ...options }: ListOptions & { enabled?: boolean } = {},
) => useInfiniteQuery({ ...ticketInfiniteListQueryOptions(params, options), enabled });

export const getListedTicketIds = ({ pages }: TicketPages): string[] => uniq(pages.flatMap((page) => page.ids));

/** Refetches the lists on screen, but no single ticket. A failure shows in each list's own state. */
export const refreshTicketLists = (): Promise<void> =>
  refreshQueries({ queryKey: [FERNHOLT_API], predicate: ({ queryKey }) => isTicketListKey(queryKey) }).catch(noop);

const isInfinite = (key: QueryKey) => key[1] === ticketKeys.listInfinite[1];

const removeFromPages = (id: string) => (data: TicketPages) => {
  const pages = withoutTicket(data.pages, id);
  return pages === data.pages ? data : { ...data, pages };
};

export function removeTicketFromInfiniteLists(id: string): void {
  patchQueries(ticketKeys.listInfinite, removeFromPages(id));
}

export function removeTicketFromLists(id: string): void {
  removeTicketFromInfiniteLists(id);
  patchQueries<TicketIdsPage>(ticketKeys.list, (page) => withoutTicket([page], id)[0] ?? page, isTicketListKey);
}

/**
 * Takes out tickets that have probably left the endless lists, ahead of a refetch that brings back those that haven't.
 * Pages that a refetch doesn't request are left to the pushes.
 */
export function removeTicketsUntilRefetch(ids: string[]): void {
  const removed = new Set(ids);
  patchQueries<TicketPages>(ticketKeys.listInfinite, (data) => ({
    ...data,
    pages: data.pages.map((page, index) =>
      index < REFETCHED_PAGES ? { ...page, ids: page.ids.filter((id) => !removed.has(id)) } : page,
    ),
  }));
}

/** Whether a push that names these list requests is about the followed list. */
export function concernsFollowedList(requestIds: string[] = []): boolean {
  const requestId = fernholtRtm().getTicketsListRequestID();
  return requestId !== null && requestId !== followedList?.previousRequestId && requestIds.includes(requestId);
}

/** Only the server knows what moves onto a numbered page when another ticket enters or leaves the list. */
export const refreshFollowedPage = throttle(() => {
  if (followedList && !isInfinite(followedList.key)) void invalidateQuery(followedList.key);
}, PAGE_REFRESH_INTERVAL);

/** Puts a ticket that matches the followed list at its place in it. `previous` is the copy from before the change. */
export function placeInFollowedList(ticket: Ticket, previous: Ticket | undefined, isNew: boolean): void {
  if (!followedList) return;
  const { key, params } = followedList;
  if (isInfinite(key)) {
    const placement = { order: params.order, isNew, getTicket: getCachedTicket };
    patchQuery<TicketPages>(key, (data) => ({ ...data, pages: placeTicket(data.pages, ticket, placement) }));
    return;
  }
  const isOnPage = queryClient().getQueryData<TicketIdsPage>(key)?.ids.includes(ticket.ID);
  if (!isOnPage || previous?.lastMessageAt !== ticket.lastMessageAt) refreshFollowedPage();
}
