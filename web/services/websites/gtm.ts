/*
 * Queries for a connected account's tag manager accounts, their containers and a single container
 * looked up by its public id. All of them are built by one helper, which turns the same path
 * segments into both the request address and the cache key, so the two can't drift apart. Requests
 * go through the gateway client, with the external account passed along as request options.
 */
import { queryOptions } from "@tanstack/react-query";
import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { DescribedApiError } from "@/foundation/http/described-api-error";
import { pathSegment } from "@/foundation/http/join-url";
import { FRESHNESS } from "@/foundation/query/freshness";
import {
  ExternalPlatformGatewayPlatform,
  forExternalAccount,
  GATEWAY_KEY,
} from "../store-orders/external-platform-api-gateway.types";
import { createGatewayClient } from "./create-gateway-client";
import type { GtmAccount, GtmContainer } from "./gtm.types";

class GtmError extends DescribedApiError {
  override name = "GtmError";
}

const gtmClient = singleton(() => createGatewayClient(ExternalPlatformGatewayPlatform.GTM, GtmError));

/** Containers and access to them are changed in the tag manager, so every visit reads them again. */
const gtmQuery = <Data>(externalAccount: string, ...path: string[]) =>
  queryOptions({
    ...FRESHNESS.fixed,
    queryKey: [GATEWAY_KEY, ExternalPlatformGatewayPlatform.GTM, externalAccount, ...path],
    // The segments "accounts", "42" and "containers" become `accounts/42/containers`. Each is
    // converted separately before joining, so the slashes between them stay separators. The
    // external account isn't in this path, but it is in the key, which keeps the answers for two
    // connected accounts apart.
    queryFn: () => unwrap(gtmClient().get<Data>(path.map(pathSegment).join("/"), forExternalAccount(externalAccount))),
    gcTime: 0,
  });

/**
 * `account` is optional in the answer, so callers have to handle its absence as well as an empty
 * list.
 */
export const gtmAccountsQuery = (externalAccount: string) =>
  gtmQuery<{ account?: GtmAccount[] }>(externalAccount, "accounts");

export const gtmContainersQuery = (externalAccount: string, accountId: string) =>
  gtmQuery<{ container?: GtmContainer[] }>(externalAccount, "accounts", accountId, "containers");

/** Fails with a 404 when the connected account may not see the container. */
export const gtmContainerLookupQuery = (externalAccount: string, publicId: string) =>
  gtmQuery<Omit<GtmContainer, "publicId">>(externalAccount, "containers", publicId);
