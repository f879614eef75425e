import { queryOptions, useQuery } from "@tanstack/react-query";
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { DescribedApiError } from "@/foundation/http/described-api-error";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createMutationHook, type HookOptions } from "@/foundation/query/resource";
import { invalidateQuery } from "@/foundation/query/single-query";
import { createServiceClient } from "../auth/create-service-client";
import { tokenStorage } from "../auth/token-storage.instance";
import {
  ExternalPlatformGatewayPlatform,
  forExternalAccount,
  GATEWAY_KEY,
} from "../store-orders/external-platform-api-gateway.types";

export interface WebflowSite {
  customDomains: { id: string }[];
  lastPublished: string | null;
}

interface Publication {
  /** Domain ids. */
  customDomains: string[];
  publishToWebflowSubdomain: boolean;
}

export class WebflowError extends DescribedApiError {
  override name = "WebflowError";
}

const webflowClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.externalPlatformGateway,
    prefix: ExternalPlatformGatewayPlatform.WEBFLOW,
    getRegion: () => tokenStorage().getRegion(),
    ErrorClass: WebflowError,
    // A refusal here is about the Webflow account, not about the agent's session.
    suppressAuthEvents: true,
  });
  const getPath = (siteId: string) => `v2/sites/${encodeURIComponent(siteId)}`;
  return {
    getSite: (siteId: string, account: string) => client.get<WebflowSite>(getPath(siteId), forExternalAccount(account)),
    publishSite: (siteId: string, json: Publication, account: string) =>
      client.post(`${getPath(siteId)}/publish`, { json, ...forExternalAccount(account) }),
  };
});

export const webflowSiteQuery = (siteId: string, externalAccountId: string, options?: HookOptions<WebflowSite>) =>
  queryOptions({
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
    const getSite = () => queryClient().fetchQuery(webflowSiteQuery(siteId, externalAccountId));
    const customDomains = chosen.customDomains ?? (await getSite()).customDomains.map(({ id }) => id);
    return unwrap(webflowClient().publishSite(siteId, { customDomains, publishToWebflowSubdomain }, externalAccountId));
  },
  onSuccess: (_, { siteId, externalAccountId }) =>
    void invalidateQuery(webflowSiteQuery(siteId, externalAccountId).queryKey),
});
