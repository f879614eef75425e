/*
 * Keeps the websites as one endless list in the cache, with helpers that refetch it, search it and
 * change it in place. Searches and merges see only the pages loaded so far and send no request.
 * Both merges end in `mergeListedWebsites`, which differs from a refetch in that the change shows
 * at once.
 */
import { type InfiniteData, infiniteQueryOptions } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { patchQuery } from "@/foundation/query/cache-writes";
import { queryClient } from "@/foundation/query/query-client.instance";
import { readEntityData } from "@/foundation/query/read-entity-data";
import { websitesClient } from "./websites.instance";
import { websitesKeys } from "./websites.keys";
import type { Website, WebsitesPage } from "./websites.types";

export const websitesListQuery = infiniteQueryOptions({
  queryKey: websitesKeys.infinite,
  // The first page has the empty string as its parameter, which becomes undefined here, so that no
  // page id is sent.
  queryFn: ({ pageParam }) => unwrap(websitesClient().get(pageParam || undefined)),
  initialPageParam: "",
  // A null or empty id becomes undefined, by which React Query knows that there is no further
  // page.
  getNextPageParam: ({ websites }) => websites.metadata.next_page_id || undefined,
  getPreviousPageParam: ({ websites }) => websites.metadata.previous_page_id || undefined,
  staleTime: 0,
});

type WebsitesList = InfiniteData<WebsitesPage, string>;

const readList = () => readEntityData<WebsitesList>(queryClient(), websitesKeys.infinite);

/**
 * React Query swallows refetch failures by default. With `throwOnError` the promise rejects, so
 * the caller learns of them.
 */
export const refetchWebsitesList = (): Promise<void> =>
  queryClient().refetchQueries({ queryKey: websitesKeys.infinite }, { throwOnError: true });

export const findListedWebsiteByHostname = (hostname: string): Website | undefined =>
  readList()
    ?.pages.flatMap((page) => page.websites.results)
    .find((website) => website.hostname === hostname);

/** Changes a website on every loaded page that has it. */
export function mergeListedWebsites(matches: (website: Website) => boolean, change: Partial<Website>): void {
  // Builds new objects down to the changed website instead of writing into cached ones, since
  // React Query's readers detect changes by identity. Websites that don't match are passed on as
  // the same objects.
  patchQuery<WebsitesList>(websitesKeys.infinite, (list) => ({
    ...list,
    pages: list.pages.map(({ websites }) => ({
      websites: {
        ...websites,
        results: websites.results.map((website) => (matches(website) ? { ...website, ...change } : website)),
      },
    })),
  }));
}

export const mergeListedWebsiteByHostname = (
  hostname: string,
  change: Pick<Website, "uuid" | "status" | "last_activity_date" | "first_activity_date">,
): void => mergeListedWebsites((website) => website.hostname === hostname, change);
