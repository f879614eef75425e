/*
 * Fetches one website by its uuid and gives access to its cache entry. The query, its hooks and
 * the helpers for reading and writing share the key from `getByUuid`, so what `setCachedWebsite`
 * writes is what `useWebsite` shows for that uuid. The search by hostname looks through the
 * records already cached and sends no request.
 */
import { queryOptions, useQuery, useSuspenseQuery } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { setQuery } from "@/foundation/query/cache-writes";
import { FRESHNESS } from "@/foundation/query/freshness";
import { queryClient } from "@/foundation/query/query-client.instance";
import { readEntityData } from "@/foundation/query/read-entity-data";
import type { HookOptions } from "@/foundation/query/resource";
import { websitesClient } from "./websites.instance";
import { websitesKeys } from "./websites.keys";
import type { Website } from "./websites.types";

type WebsiteOptions = HookOptions<Website> & { dontRetry?: boolean };

/**
 * `dontRetry` is split off because the HTTP client takes it, not the query. It isn't part of the
 * key, so calls with and without it share one entry.
 */
export const websiteQuery = (uuid: string, { dontRetry, ...options }: WebsiteOptions = {}) =>
  queryOptions({
    ...FRESHNESS.minute,
    ...options,
    queryKey: websitesKeys.getByUuid(uuid),
    queryFn: () => unwrap(websitesClient().getByUuid(uuid, { dontRetry })),
  });

export const useWebsite = (uuid: string, options?: WebsiteOptions) => useQuery(websiteQuery(uuid, options));

export const useSuspenseWebsite = (uuid: string, options?: WebsiteOptions) =>
  useSuspenseQuery(websiteQuery(uuid, options));

export const setCachedWebsite = (website: Website, uuid: string): void =>
  setQuery(websitesKeys.getByUuid(uuid), website);

/** @public */
export const getCachedWebsite = (uuid: string) => readEntityData<Website>(queryClient(), websitesKeys.getByUuid(uuid));

/** @public */
export const findCachedWebsiteByHostname = (hostname: string): Website | undefined =>
  queryClient()
    .getQueriesData<Website>({ queryKey: websitesKeys.records })
    .find(([, website]) => website?.hostname === hostname)?.[1];
