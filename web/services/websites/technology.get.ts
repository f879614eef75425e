/*
 * Looks up the technologies of a website's host, either through query options for components or
 * through a direct fetch for other code. Both use the same key, so a result loaded one way is
 * available to the other.
 */
import { queryOptions } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { FRESHNESS } from "@/foundation/query/freshness";
import { queryClient } from "@/foundation/query/query-client.instance";
import type { HookOptions } from "@/foundation/query/resource";
import { websitesClient } from "./websites.instance";
import { websitesKeys } from "./websites.keys";
import type { WebsiteTechnologies } from "./websites.types";

/** What a host is built with. */
export const technologyQuery = (hostname: string, options?: HookOptions<WebsiteTechnologies>) =>
  queryOptions({
    ...FRESHNESS.fixed,
    ...options,
    queryKey: websitesKeys.technology(hostname),
    // Placed after the spread options together with the key, so a caller's options can't replace
    // either of them.
    queryFn: () => unwrap(websitesClient().getTechnology(hostname)),
  });

/**
 * Rejects when the request fails, so the caller has to handle the error itself.
 */
export const fetchTechnology = (hostname: string) => queryClient().fetchQuery(technologyQuery(hostname));
