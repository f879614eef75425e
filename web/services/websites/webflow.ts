/*
 * Reads and publishes Webflow sites through the external platform gateway, on behalf of an
 * external account. The site is a cached query with both the site and the account in its key. The
 * publish mutation uses the same query to learn the site's domains and, once it has succeeded,
 * invalidates it, so that `lastPublished` is read anew.
 */
import { queryOptions, useQuery } from "@tanstack/react-query";
import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { DescribedApiError } from "@/foundation/http/described-api-error";
import { FRESHNESS } from "@/foundation/query/freshness";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createMutationHook, type HookOptions } from "@/foundation/query/resource";
import { invalidateQuery } from "@/foundation/query/single-query";
import {
  ExternalPlatformGatewayPlatform,
  forExternalAccount,
  GATEWAY_KEY,
} from "../store-orders/external-platform-api-gateway.types";
import { createGatewayClient } from "./create-gateway-client";
import type { WebflowSite } from "./websites.types";

interface Publication {
  /** Domain ids. */
  customDomains: string[];
  publishToWebflowSubdomain: boolean;
}

export class WebflowError extends DescribedApiError {
  override name = "WebflowError";
}

const webflowClient = singleton(() => {
  const client = createGatewayClient(ExternalPlatformGatewayPlatform.WEBFLOW, WebflowError);
  const getPath = (siteId: string) => `v2/sites/${encodeURIComponent(siteId)}`;
  return {
    getSite: (siteId: string, account: string) => client.get<WebflowSite>(getPath(siteId), forExternalAccount(account)),
    publishSite: (siteId: string, json: Publication, account: string) =>
      client.post(`${getPath(siteId)}/publish`, { json, ...forExternalAccount(account) }),
  };
});

/**
 * The caller's options come before the key and the fetch, so they can change the freshness or
 * `enabled`, but not what is fetched or where it is cached.
 */
export const webflowSiteQuery = (siteId: string, externalAccountId: string, options?: HookOptions<WebflowSite>) =>
  queryOptions({
    ...FRESHNESS.minute,
    ...options,
    queryKey: [GATEWAY_KEY, ExternalPlatformGatewayPlatform.WEBFLOW, "get-site", siteId, externalAccountId],
    queryFn: () => unwrap(webflowClient().getSite(siteId, externalAccountId)),
  });

export const useWebflowSite = (...site: Parameters<typeof webflowSiteQuery>) => useQuery(webflowSiteQuery(...site));

interface PublishVariables extends Partial<Publication> {
  siteId: string;
  externalAccountId: string;
}

/** Publishes to all of the site's domains, unless the caller names some. */
export const usePublishWebflowSite = createMutationHook({
  async mutationFn({ siteId, externalAccountId, publishToWebflowSubdomain = true, ...chosen }: PublishVariables) {
    // Goes through the query cache, so a site that is still fresh there needs no request. If the
    // fetch fails, nothing is published.
    const getSite = () => queryClient().fetchQuery(webflowSiteQuery(siteId, externalAccountId));
    // Site domains `[{ id: "a" }, { id: "b" }]` give `["a", "b"]`. An empty array from the caller
    // counts as a choice and is sent as it is, because `??` falls through only on null and
    // undefined.
    const customDomains = chosen.customDomains ?? (await getSite()).customDomains.map(({ id }) => id);
    return unwrap(webflowClient().publishSite(siteId, { customDomains, publishToWebflowSubdomain }, externalAccountId));
  },
  // The promise is dropped, so nothing here waits for the site to be fetched again.
  onSuccess: (_, { siteId, externalAccountId }) =>
    void invalidateQuery(webflowSiteQuery(siteId, externalAccountId).queryKey),
});
