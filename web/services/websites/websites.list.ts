/*
 * Offers the websites in two cached forms: single pages, each under its page id and filter, and
 * the endless list defined with `websitesListQuery`. The forms have separate cache entries, so
 * changing one leaves the other as it was. `useWebsitesInfinite` flattens the endless list for
 * display, and `setListedWebsiteStatus` changes a website in that list alone.
 */
import {
  queryOptions,
  useInfiniteQuery,
  useQuery,
  useSuspenseInfiniteQuery,
  useSuspenseQuery,
} from "@tanstack/react-query";
import { useMemo } from "react";
import { unwrap } from "@/foundation/http/api-client";
import { FRESHNESS } from "@/foundation/query/freshness";
import { queryClient } from "@/foundation/query/query-client.instance";
import { readEntityData } from "@/foundation/query/read-entity-data";
import type { HookOptions } from "@/foundation/query/resource";
import { useNextPage } from "@/foundation/query/use-next-page";
import { mergeListedWebsites, websitesListQuery } from "./websites.get";
import { websitesClient } from "./websites.instance";
import { websitesKeys } from "./websites.keys";
import type { WebsiteStatus, WebsitesFilter, WebsitesPage } from "./websites.types";

/**
 * The key writes a missing page id as "0", while the request gets the id as it was passed, so
 * leaving it out asks for the first page. The key also holds the filter, which keeps the pages of
 * different external accounts apart.
 */
export const websitesPageQuery = (pageId?: string, filter?: WebsitesFilter, options?: HookOptions<WebsitesPage>) =>
  queryOptions({
    ...FRESHNESS.minute,
    ...options,
    queryKey: websitesKeys.get(pageId, filter),
    queryFn: () => unwrap(websitesClient().get(pageId, filter)),
  });

type PageArguments = Parameters<typeof websitesPageQuery>;

export const useWebsitesPage = (...page: PageArguments) => useQuery(websitesPageQuery(...page));
/** @public */
export const useSuspenseWebsitesPage = (...page: PageArguments) => useSuspenseQuery(websitesPageQuery(...page));
/** @public */
export const ensureFirstWebsitesPage = () => queryClient().fetchQuery(websitesPageQuery());
/**
 * Looks only at pages fetched without a filter, because a filter is part of the key.
 */
export const getCachedWebsitesPage = (pageId?: string) =>
  readEntityData<WebsitesPage>(queryClient(), websitesKeys.get(pageId));

export const useWebsitesList = (options?: { enabled?: boolean }) =>
  useInfiniteQuery({ ...websitesListQuery, ...options });
/** @public */
export const useSuspenseWebsitesList = () => useSuspenseInfiniteQuery(websitesListQuery);
/** @public */
export const prefetchWebsitesList = () => queryClient().prefetchInfiniteQuery(websitesListQuery);

/** The websites of every loaded page, with the state of the paging. */
export function useWebsitesInfinite() {
  const query = useWebsitesList();
  const { data, hasNextPage, isFetchingNextPage, isFetching, isError, isFetchNextPageError, isLoading, refetch } =
    query;
  // Memoized on `data`, so the array keeps its identity across renders until the pages change. Two
  // pages of 20 and 5 websites give one array of 25, and before the first page arrives it is
  // empty.
  const websites = useMemo(() => data?.pages.flatMap((page) => page.websites.results) ?? [], [data]);
  return {
    websites,
    fetchNextPage: useNextPage(query, websites.length),
    hasNextPage,
    isFetchingNextPage,
    isFetching,
    isError,
    isFetchNextPageError,
    isLoading,
    refetch,
  };
}

/**
 * Shows a new status without waiting for the service. The date comes from this device's clock and
 * stands until the list is fetched again. A uuid that is on no loaded page changes nothing.
 */
export function setListedWebsiteStatus(uuid: string, status: WebsiteStatus): void {
  mergeListedWebsites((website) => website.uuid === uuid, { status, first_activity_date: new Date().toISOString() });
}
